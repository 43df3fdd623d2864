/** What has become of a deposit. The platform may know further numbers, which are no better than refused. */
export const PaymentStatus = { PAID: 0, OPEN: 1, REFUSED: 2 } as const;

/** A deposit that the player has asked for, as the platform lists it. */
export interface CardPaymentRequest {
  uuid: string;
  amount: number;
  /** A `PaymentStatus`. */
  status: number;
  /** Milliseconds since 1970. */
  requestDate: number;
  currency?: { ccy: string } | null;
  /** The firm's word on it; "Approved" when it was paid. */
  additionalInfo?: string | null;
  /** What the firm has told of the order: "?key=value,key=value", or JSON. */
  orderDetails?: string | null;
}
