import { ElementRef, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { merge, NEVER, Observable, timer } from 'rxjs';

const STAYS = 5000;

/**
 * Closes the modal around a component after a while, or once something else is to take its place: this one
 * only, whatever lies over it by then. Call it where the component is created.
 */
export function closeItself(replaced: Observable<unknown> = NEVER): () => void {
  const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  const close = (): void => void host.closest('ion-modal')?.dismiss();
  merge(timer(STAYS), replaced).pipe(takeUntilDestroyed()).subscribe(close);
  return close;
}
