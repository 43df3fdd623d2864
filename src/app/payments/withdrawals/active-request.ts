import { WithdrawalLocation, WithdrawalRequest } from './withdrawal-records';

/** A request that reserves nothing is none. */
export const isOpen = ({ amount }: WithdrawalRequest): boolean => Number(amount) > 0;

/** Where the partner pays out; null for any other request. */
export function partnerLocation({
  depositAccount,
  additionalInfo,
}: WithdrawalRequest): WithdrawalLocation | null {
  if (depositAccount !== 'ACKRILA' || !additionalInfo) return null;
  try {
    const { location } = JSON.parse(additionalInfo) as { location?: WithdrawalLocation | null };
    return location ?? null;
  } catch {
    return null; // Such a request can still be cancelled at the platform.
  }
}

export const nameOfLocation = ({ name, address, city }: WithdrawalLocation): string =>
  [name, address, city].filter(Boolean).join(', ');
