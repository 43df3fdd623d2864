/*
 * Offers the player a cash-out on a played ticket, or marks that one was taken. The computed
 * `offer` gathers the ticket, the parent's permission and the platform's settings, and leaves the
 * decision to `cashOutOffer`; the template switches on its answer and stays empty for null. Both
 * kinds of button lead to the same request, which the shared service carries out and whose
 * progress disables them.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import cash from 'icons/cash-outline.svg';
import { ParameterHelper } from '../../core/config/parameter-helper';
import { MoneyComponent } from '../../core/ui/money.component';
import { IconComponent } from '../../core/ui/icon.component';
import { PrepayoutHelperService } from '../../ticket/cash-out/prepayout-helper.service';
import { cashOutOffer } from './cash-out-offer';
import { ITicket } from '../played-ticket';

/** The way to be paid before the matches are over, or the mark that it was taken. */
@Component({
  selector: 'wz-played-cash-out',
  imports: [IconComponent, IonButton, MoneyComponent, TranslatePipe],
  template: `
    @switch (offer()) {
      @case ('amount') {
        <div class="played-ticket--cashout-proposed-wrapper">
          <wz-icon [svg]="icon" />
          <wz-money [amount]="ticket().proposedCashout ?? 0" />
          <ion-button color="secondary" [disabled]="isRunning()" (click)="submitPrePayoutRequest()">{{
            'ticket.prepayout.take' | translate
          }}</ion-button>
        </div>
      }
      @case ('button') {
        <div class="played-ticket--cashout-wrapper">
          <ion-button color="secondary" [disabled]="isRunning()" (click)="submitPrePayoutRequest()">
            <wz-icon [svg]="icon" /> Cashout
          </ion-button>
        </div>
      }
      @case ('done') {
        <p class="played-tickets--cashout-info cashout-info"><wz-icon [svg]="icon" /> Cashout</p>
      }
    }
  `,
  styles: `
    div,
    p {
      display: flex;
      gap: var(--vx-space-3);
      align-items: center;
      margin: var(--vx-space-2) 0 0;
      padding: var(--vx-space-3);
    }

    div {
      background: var(--vx-surface-card);
      border-radius: var(--vx-radius-3);
    }

    wz-icon {
      font-size: 1.25rem;
    }

    ion-button {
      flex: 1;
      margin: 0;
    }

    ion-button wz-icon {
      margin-inline-end: var(--vx-space-2);
    }

    /* A remark below the ticket, and nothing to press. */
    p {
      gap: var(--vx-space-2);
      padding-block: var(--vx-space-1);
      font: var(--vx-weight-text) var(--vx-type-label) var(--vx-font);
      color: var(--vx-text-2);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PlayedCashOutComponent {
  readonly ticket = input.required<ITicket>();
  /** Whether the player may decide about the ticket here. */
  readonly isOffered = input.required<boolean>();

  private readonly cashOuts = inject(PrepayoutHelperService);
  protected readonly icon = cash;
  /**
   * The service's own state, not a copy: the buttons are disabled for as long as the service says
   * that a request is running, whichever component started it.
   */
  protected readonly isRunning = this.cashOuts.isRunning;

  protected readonly offer = computed(() => {
    const automatic = ParameterHelper.getParameterValue('B_USE_AUTOMATIC_PREPAYMENT');
    // `isAutomatic` has to keep null apart from false. A parameter of 1 or "1" gives true and can
    // show the amount; 0 gives false and shows the button; null shows nothing unless `needsTrader`
    // is true. Converting null as well would make it 0, and the button would appear where the
    // platform has said nothing.
    return cashOutOffer(this.ticket(), {
      isOffered: this.isOffered() && this.cashOuts.showPrePayout(),
      isAutomatic: automatic === null ? null : Number(automatic) === 1,
      needsTrader: this.cashOuts.useAuthForAutoPrePayout(this.ticket().proposedCashout),
    });
  });

  /**
   * Reads the ticket at the click, so the request carries the amount and token that the input
   * holds at that moment. In the 'button' case the amount may be null, and it is passed on like
   * that.
   */
  protected submitPrePayoutRequest(): void {
    const { uuid, proposedCashout, prepaymentToken } = this.ticket();
    // The result isn't awaited here; `isRunning` is what the buttons follow.
    void this.cashOuts.submitPrePayoutAlert(uuid, proposedCashout, prepaymentToken ?? '');
  }
}
