import { computed, ElementRef, inject, Signal, signal } from '@angular/core';
import { PlatformTime } from '../../core/platform-time';
import { whenPageMetAgain } from '../../core/view/while-shown';
import { EsMatch } from '../es-match';

/**
 * The matches without those that had kicked off when the user came back to the top of their page. Any others keep
 * their place, with locked odds, so that nothing in view moves. Call it where a component is created.
 */
export function withoutStarted(matches: Signal<EsMatch[]>): Signal<EsMatch[]> {
  const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  const time = inject(PlatformTime);
  const cameBackAt = signal(-Infinity);
  const comeBack = async (): Promise<void> => {
    const content = host.closest('ion-content') ?? host.querySelector('ion-content');
    const scroller = await content?.getScrollElement();
    if (scroller && scroller.scrollTop <= 0) cameBackAt.set(time.now());
  };
  whenPageMetAgain(() => void comeBack());
  return computed(() => {
    const open = matches().filter(({ kickOffTime }) => !(kickOffTime <= cameBackAt()));
    // An empty page would say less than matches that are locked.
    return open.length > 0 && open.length < matches().length ? open : matches();
  });
}
