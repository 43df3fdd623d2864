/**
 * Keeps the id of the ticket prepayment modal as one importable constant.
 */
export const PREPAYMENT_MODAL = 'ticketPrepayment';
