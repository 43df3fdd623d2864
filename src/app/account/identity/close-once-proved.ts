import { effect, ElementRef, inject } from '@angular/core';
import { closeWithSession } from '../../core/overlays/close-with-session';
import { SignedInUser } from '../../core/session/signed-in-user';

/** The role by which a dialog about a proof closes once the proof is confirmed. */
export const PROVED = 'proved';

/** Closes the dialog around a component once the player's identity is proved, wherever that has happened. */
export function closeOnceProved(): void {
  closeWithSession();
  const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  const user = inject(SignedInUser);
  let wasProved: boolean | undefined;
  effect(() => {
    const info = user.info();
    if (!info) return;
    const isProved = Number(info.identificationStatus) === 2;
    if (isProved && wasProved === false) void host.closest('ion-modal')?.dismiss(undefined, PROVED);
    wasProved = isProved;
  });
}
