import type { UserForm } from '../../../core/session/user-info';

const TEXTS = ['personalNumber', 'street', 'streetNumber', 'city', 'zip', 'idNumber'] as const;

export type VerifiedData = Partial<
  Record<(typeof TEXTS)[number] | 'country' | 'phoneNumber' | 'dateOfBirth', string>
>;

const twoDigits = (value: number): string => String(value).padStart(2, '0');

/** What the provider of the proof of identity has told the platform, as the form shows it. Nobody can change it. */
export function verifiedData(form: UserForm): VerifiedData {
  const { birthYear, birthMonth, birthDay, country, phoneNumber } = form;
  const isBornKnown = birthYear && birthMonth && birthDay;
  const data: Record<string, string | undefined> = {
    // First, because the others depend on it.
    country,
    ...Object.fromEntries(TEXTS.map((name) => [name, form[name]])),
    phoneNumber: phoneNumber?.replace(/^\+/, ''),
    dateOfBirth: isBornKnown
      ? `${String(birthYear)}-${twoDigits(birthMonth)}-${twoDigits(birthDay)}`
      : undefined,
  };
  return Object.fromEntries(Object.entries(data).filter(([, value]) => value));
}
