import { ChangeDetectionStrategy, Component, input } from '@angular/core';

/** The special value beside the odds that it belongs to, such as the 2.5 of under and over. */
@Component({
  selector: 'wz-special-value-column',
  template: `{{ specialValue() }}`,
  styles: `
    :host {
      display: grid;
      place-items: center;
      min-width: 0;
      min-height: var(--vx-odd-height);
      font: var(--vx-weight-strong) var(--vx-type-body) var(--vx-font);
      color: var(--vx-odd-special-text);
      overflow-wrap: anywhere;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SpecialValueColumnComponent {
  readonly specialValue = input.required<string | null>();
}
