/*
 * Shows what came of a payment, from inputs alone. `load` goes into `wz-load-state`, which is
 * given a waiting template and, as its content, the message and the receipt. The message joins the
 * reason, a text picked by `status` and the amount; a reason or an amount that is empty is left
 * out. The close button stands outside `wz-load-state`, so a failed check can be closed too.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { TranslatePipe } from '@ngx-translate/core';
import { Load, LoadStateComponent } from '../core/ui/load-state.component';
import { ReceiptComponent, ReceiptSection } from './receipt.component';

/** Takes the place of the form for a player who comes back from a payment firm, until it is closed. */
@Component({
  selector: 'wz-payment-outcome',
  imports: [IonButton, IonSpinner, LoadStateComponent, ReceiptComponent, TranslatePipe],
  template: `
    <wz-load-state
      failedHeading="payment.outcome_unknown"
      failedText="payment.outcome_unknown_text"
      [reply]="load()"
    >
      <ng-template #loading>
        <div class="waiting" role="status">
          <ion-spinner name="crescent" />
          {{ 'payment.processing_request' | translate }}
        </div>
      </ng-template>
      <p role="status">
        @if (reason(); as reason) {
          {{ reason }}
        }
        {{ 'payment.profile.payment_done_' + status() + '_mess' | translate }}
        @if (amount(); as amount) {
          <b>{{ amount }}.</b>
        }
      </p>
      <wz-receipt [sections]="sections()" />
    </wz-load-state>
    @if (load().status() !== 'loading') {
      <ion-button color="light" expand="block" (click)="closed.emit()">
        {{ 'global.close' | translate }}
      </ion-button>
    }
  `,
  styles: `
    .waiting {
      display: grid;
      gap: var(--vx-space-4);
      place-items: center;
      min-height: 240px;
      align-content: center;
    }

    p {
      margin: 0;
      font: var(--vx-weight-text) var(--vx-type-heading) var(--vx-font);
    }

    wz-receipt {
      margin-inline: calc(-1 * var(--vx-space-4));
    }

    ion-button {
      margin: var(--vx-space-2) 0 0;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PaymentOutcomeComponent {
  /**
   * Read twice: by `wz-load-state`, and for the button, which is there at each status but
   * 'loading'.
   */
  readonly load = input.required<Load>();
  /** A `PaymentStatus`. */
  readonly status = input<number>();
  /** What has been paid, with its currency. */
  readonly amount = input('');
  /** Why not, in the firm's words. */
  readonly reason = input<string | null>();
  /**
   * Headings have to differ from one another, as do the labels within a section: the receipt
   * tracks its loops by them.
   */
  readonly sections = input.required<readonly ReceiptSection[]>();
  /**
   * Nothing is hidden here on a tap: the parent has to take the component away.
   */
  readonly closed = output();
}
