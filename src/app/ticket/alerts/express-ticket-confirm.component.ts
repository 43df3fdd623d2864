/*
 * A dialog that receives its texts and the ticket's code as inputs and displays them without
 * changing the ticket. Only the message is rendered as HTML, by way of `markup`; the other inputs
 * are plain interpolations, where tags would appear as text.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Overlays } from '../../core/overlays/overlays.service';
import { formatted } from './markup';

/** Shows the code of an express ticket, large enough to be read out at the counter. */
@Component({
  selector: 'wz-express-ticket-confirm',
  imports: [TranslatePipe],
  template: `
    <h2>{{ title() }}</h2>
    <div class="message">
      <div [innerHTML]="markup()"></div>
      <p>
        {{ confirmCode() }} <strong>{{ ticketCode() }}</strong>
      </p>
      <div>{{ confirmInfo() }}</div>
    </div>
    <div class="buttons">
      <button type="button" (click)="close()">{{ 'global.ok' | translate }}</button>
    </div>
  `,
  styleUrl: './ticket-alert.component.css',
  styles: `
    p {
      display: grid;
      gap: var(--vx-space-1);
      margin: var(--vx-space-2) 0;
      font: var(--vx-weight-text) var(--vx-type-label) var(--vx-font);
    }
    strong {
      font: var(--vx-weight-strong) var(--vx-type-total) var(--vx-font);
      color: var(--vx-text);
      user-select: all;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ExpressTicketConfirmComponent {
  /**
   * Required, like the inputs below: whoever opens the dialog has to pass them all, as reading one
   * that is unset throws.
   */
  readonly title = input.required<string>();
  /** May hold the platform's markup. */
  readonly confirmMessage = input.required<string>();
  readonly confirmCode = input.required<string>();
  /**
   * The style selects the whole code at one click, so it can be copied without missing a
   * character.
   */
  readonly ticketCode = input.required<string>();
  readonly confirmInfo = input.required<string>();

  private readonly overlays = inject(Overlays);
  /**
   * Computed, so the message is formatted again only when it changes.
   */
  protected readonly markup = computed(() => formatted(this.confirmMessage()));

  protected close(): void {
    // Closes the dialog through the overlays that show it; nothing here waits for the end of that.
    void this.overlays.dismissModal();
  }
}
