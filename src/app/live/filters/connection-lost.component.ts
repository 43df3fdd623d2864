import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

/** Says above live odds that they stand still. */
@Component({
  selector: 'wz-connection-lost',
  imports: [TranslatePipe],
  template: `
    @if (text(); as key) {
      <p>{{ key | translate }}</p>
    }
  `,
  styles: `
    p {
      padding: var(--vx-space-2) var(--vx-space-3);
      margin: 0;
      font: var(--vx-weight-text) var(--vx-type-label) var(--vx-font);
      color: var(--vx-on-warning-soft);
      text-align: center;
      background: var(--vx-warning-soft);
    }
  `,
  host: { role: 'status' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ConnectionLostComponent {
  /** A text key; null while all is well. */
  readonly text = input.required<string | null>();
}
