import { ChangeDetectionStrategy, Component, input } from '@angular/core';

/** Stands before a value that the trader may have changed, and tells what it was. */
@Component({
  selector: 'wz-value-before',
  template: `
    @if (before() && before() !== now()) {
      <del>{{ before() }}</del>&ngsp;
    }
  `,
  styles: `
    :host {
      display: contents;
    }

    del {
      font-weight: var(--vx-weight-text);
      color: var(--vx-text-3);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ValueBeforeComponent {
  readonly before = input.required<string | null | undefined>();
  readonly now = input.required<string>();
}
