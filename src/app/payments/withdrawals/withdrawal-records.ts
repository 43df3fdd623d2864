/** A partner's place where cash can be taken. The chosen one goes back to the platform as it came. */
export interface WithdrawalLocation {
  id: number | string;
  name: string;
  address: string;
  city: string;
}

/** A betting shop where cash can be taken. */
export interface BetLocation {
  betLocationCode: string;
  place?: string | null;
  address: string;
}

/** What the player has asked to be paid out. There is one at a time, wherever it was asked for. */
export interface WithdrawalRequest {
  amount?: number | string | null;
  /** Empty when it was asked for at the platform, else whose it is: "ACKRILA" is the partner with places for cash. */
  depositAccount?: string | null;
  /** JSON. At the partner, `location` is a `WithdrawalLocation`. */
  additionalInfo?: string | null;
  uuid: string;
}

/** Of an account that isn't verified, at every way to withdraw. */
export const NOT_VERIFIED = 10567;

export interface WithdrawalReply {
  /** "ERROR" is a refusal; anything else is none. */
  status?: string | null;
  /** Why it was refused; or else what the player shows in the betting shop. */
  code?: number | string | null;
  msg?: string | null;
  /** Stands below the code. */
  delayMsg?: string | null;
}

/** `data` of an accepted request at the partner. */
export interface PartnerRequest {
  location?: WithdrawalLocation | null;
  ref_ext_tx_id?: string | null;
}
