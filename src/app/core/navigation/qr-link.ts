/** What an address brings that is worth money. */
export interface QrLink {
  qrtkn: string;
  amount: string;
}

/** The link that waits for the sign-in: the state of the history holds it, where no address shows it. */
export const heldQrLink = (state: unknown): QrLink | null =>
  (state as { qrLink?: QrLink } | null)?.qrLink ?? null;
