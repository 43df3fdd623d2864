/*
 * Turns a player's record into labelled rows for reading. The birth date is put together from its
 * parts and the country looked up by its code; rows without a value are dropped at the end, so a
 * sparse record gives a shorter list and no blank lines.
 */
import type { Countries } from '../../../account/user-details.service';
import type { UserForm } from '../../../core/session/user-info';

interface Row {
  /** A text key. */
  label: string;
  /**
   * Entries may lack a value until the type guard of the last filter has sorted them out.
   */
  value: string;
  isWide?: boolean;
}

const twoDigits = (number: number): string => String(number).padStart(2, '0');

/**
 * Day 5, month 3 and year 1990 give 05.03.1990. If a part is missing or 0, the whole row goes.
 */
const birthDate = ({ birthYear, birthMonth, birthDay }: UserForm): string | undefined =>
  birthYear && birthMonth && birthDay
    ? `${twoDigits(birthDay)}.${twoDigits(birthMonth)}.${birthYear}`
    : undefined;

/** What there is to read of a player's data. */
export const rowsOf = (record: UserForm, countries: Countries): Row[] =>
  [
    { label: 'profile.details_name', value: record.firstname },
    { label: 'profile.details_lastname', value: record.lastname },
    { label: 'profile.details_gender', value: record.gender },
    { label: 'profile.details_birth_date', value: birthDate(record) },
    { label: 'profile.details_country', value: countries[record.country ?? ''], isWide: true },
    { label: 'profile.details_city', value: record.city },
    { label: 'profile.details_postal_code', value: record.zip },
    { label: 'profile.details_street', value: record.street },
    { label: 'profile.details_number', value: record.streetNumber },
    { label: 'profile.details_personal_id', value: record.idNumber },
    { label: 'profile.details_phone_number', value: record.phoneNumber },
    { label: 'ron_profile.details_bank_account', value: record.bankAccount, isWide: true },
  ].filter((row): row is Row => !!row.value);
