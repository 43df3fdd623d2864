/** Modals that others close as well. */
export const ModalId = {
  gifts: 'giftsModal',
  notifications: 'notificationsModal',
  prepayment: 'ticketPrepayment',
} as const;
