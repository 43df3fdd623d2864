/** Modals that others close as well. */
export const ModalId = {
  notifications: 'notificationsModal',
  prepayment: 'ticketPrepayment',
} as const;
