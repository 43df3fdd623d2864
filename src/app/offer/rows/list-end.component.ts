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
      const observer = new IntersectionObserver((entries) => {
        if (!entries.at(-1)?.isIntersecting) return;
        observer.unobserve(host);
        timer = setTimeout(() => {
          this.reached.emit();
          // Anew, or an end that is still in view after the list has grown would say nothing more.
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
