import { ElementRef, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { filter, pairwise } from 'rxjs';
import { playerChanges } from '../session/player-changes';

/** Closes the modal that shows what is the player's own once they are gone. Call it where its component is created. */
export function closeWithSession(): void {
  const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  playerChanges()
    .pipe(
      pairwise(),
      filter(([before]) => before !== null),
      takeUntilDestroyed(),
    )
    .subscribe(() => void host.closest('ion-modal')?.dismiss());
}
