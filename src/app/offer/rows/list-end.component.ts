import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  ElementRef,
  inject,
  output,
} from '@angular/core';

const DELAY = 100;

/** Stands below a list that has more to show, and says when the user comes within 100 pixels of its end. */
@Component({
  selector: 'wz-list-end',
  template: '',
  styles: `
    :host {
      display: block;
      height: 100px;
      margin-top: -100px;
      pointer-events: none;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ListEndComponent {
  readonly reached = output();

  constructor() {
    const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    const destroyRef = inject(DestroyRef);
    afterNextRender(() => {
      let timer: ReturnType<typeof setTimeout> | undefined;
      let isInReach = false;
      const observer = new IntersectionObserver((entries) => {
        isInReach = entries.at(-1)?.isIntersecting ?? false;
        if (!isInReach) return;
        clearTimeout(timer);
        timer = setTimeout(() => {
          // Rows that were still joining the list may have moved its end away.
          if (!isInReach) return;
          this.reached.emit();
          // Anew, or an end that is still in view after the list has grown would say nothing more.
          observer.unobserve(host);
          observer.observe(host);
        }, DELAY);
      });
      observer.observe(host);
      destroyRef.onDestroy(() => {
        clearTimeout(timer);
        observer.disconnect();
      });
    });
  }
}
