import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

/** Two to five fields of a long form that belong together: a card with a heading. Stands directly in its `wz-form`. */
@Component({
  selector: 'wz-field-group',
  imports: [TranslatePipe],
  template: `
    <h2 [id]="id">{{ heading() | translate }}</h2>
    <ng-content />
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: var(--vx-space-3);
      padding: var(--vx-space-4);
      background: var(--vx-surface-card);
      border-radius: var(--vx-radius-3);
    }

    h2 {
      margin: 0;
      font: var(--vx-weight-strong) var(--vx-type-heading) var(--vx-font);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { role: 'group', '[attr.aria-labelledby]': 'id' },
})
export class FieldGroupComponent {
  /** A text key. */
  readonly heading = input.required<string>();

  protected readonly id = `field-group-${++latest}`;
}

let latest = 0;
