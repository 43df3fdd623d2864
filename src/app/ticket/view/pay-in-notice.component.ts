import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { PayInParts } from '../pay-in/pay-in-parts.service';

/** Stands by the button that pays in, and says what the bet waits for when no message can be shown. */
@Component({
  selector: 'wz-pay-in-notice',
  imports: [TranslatePipe],
  template: `
    @if (notice(); as notice) {
      <p>{{ notice | translate }}</p>
    }
  `,
  host: { role: 'status' },
  styles: `
    :host {
      display: block;
    }

    /* Nothing takes no room between its neighbours. */
    :host:not(:has(p)) {
      position: absolute;
    }

    p {
      padding: var(--vx-space-2) var(--vx-space-3);
      margin: 0;
      font: var(--vx-weight-text) var(--vx-type-label) var(--vx-font);
      color: var(--vx-on-warning-soft);
      background: var(--vx-warning-soft);
      border-radius: var(--vx-radius-2);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PayInNoticeComponent {
  protected readonly notice = inject(PayInParts).notice;
}
