import { inject } from '@angular/core';
import { Overlays } from '../core/overlays/overlays.service';
import { texts } from '../core/texts/texts';

/** Says that a ticket did not open, and offers another try: `private readonly tellFailed = ticketFailed();`. */
export function ticketFailed(): (tryAgain: () => void) => Promise<unknown> {
  const overlays = inject(Overlays);
  const text = texts();
  return (tryAgain) =>
    overlays.toast({
      message: text('ticket.open_failed'),
      duration: 10_000,
      buttons: [
        { text: text('global.try_again'), handler: tryAgain },
        { text: 'X', role: 'cancel' },
      ],
    });
}
