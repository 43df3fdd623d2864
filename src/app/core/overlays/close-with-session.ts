import { ElementRef, inject } from '@angular/core';
import { whenSessionEnds } from '../session/when-session-ends';

/** Closes the modal that shows what is the player's own once they are gone. Call it where its component is created. */
export function closeWithSession(): void {
  const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  whenSessionEnds(() => void host.closest('ion-modal')?.dismiss());
}
