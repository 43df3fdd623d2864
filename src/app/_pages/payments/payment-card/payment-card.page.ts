/*
 * Takes an amount for a deposit by card and hands it to the payment service, or shows what became
 * of a payment when the address names one. While `returned.load()` gives something, the outcome
 * stands where the form would be. The reply behind it feeds the computed amount and the sections
 * of the receipt. The list of earlier requests is independent of both: it is fetched on the
 * callback of `loadWithNews`, on the list's own refresh and after each payment.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { FormGroup } from '@angular/forms';
import { ActivatedRoute } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { KeptAnswer } from '../../../core/http/kept-answer';
import { RoutePath } from '../../../core/navigation/route-path';
import { isLeaving } from '../../../core/outside/post-form';
import { SignedInUser } from '../../../core/session/signed-in-user';
import { PaymentPage } from '../../../frame/payment-page.component';
import { loadWithNews } from '../../../notifications/load-with-news';
import { CARD_BRANDS } from '../../../payments/cards/card-brands';
import { CardInfoComponent } from '../../../payments/cards/card-info.component';
import { CardPaymentRequest, PaymentStatus } from '../../../payments/deposit-records';
import { customerSection } from '../../../payments/cards/customer';
import { merchantSection } from '../../../payments/cards/merchant';
import { paidAmount } from '../../../payments/cards/paid-amount';
import { PaymentCardService } from '../../../payments/cards/payment-card.service';
import { depositControls, limitsBy } from '../../../payments/deposit-controls';
import { DepositFormComponent } from '../../../payments/deposit-form.component';
import { FirmOpeningComponent } from '../../../payments/firm-opening.component';
import { LastPaymentsComponent } from '../../../payments/last-payments.component';
import { pageInFront } from '../../../payments/page-in-front';
import { PaymentOutcomeComponent } from '../../../payments/payment-outcome.component';
import { ReceiptSection } from '../../../payments/receipt.component';
import { returnedPayment } from '../../../payments/returned-payment';

/** The platform alone judges how much is too much. */
const limits = limitsBy('ZORB_MIN_EMS_REQUEST_AMOUNT');

/** A deposit by card on the page of a firm, and what came of it for whoever comes back from there. */
@Component({
  selector: 'wz-payment-card-page',
  imports: [
    CardInfoComponent,
    DepositFormComponent,
    FirmOpeningComponent,
    LastPaymentsComponent,
    PaymentOutcomeComponent,
    PaymentPage,
  ],
  template: `
    <wz-payment-page heading="profile.payin_card" [firstPage]="firstPage">
      @if (returned.load(); as load) {
        <wz-payment-outcome
          [load]="load"
          [status]="returned.reply()?.depositRequest?.status"
          [amount]="amount()"
          [sections]="sections()"
          (closed)="returned.close()"
        />
      } @else {
        <wz-deposit-form
          [group]="form"
          [limits]="limits()"
          [isSending]="payments.pay.isRunning()"
          (deposit)="pay()"
        />
      }
      <wz-card-info page-aside [brands]="brands" (help)="openHelp()" />
      @if (requests.value(); as payments) {
        <wz-last-payments page-below [payments]="payments" (refresh)="load()" />
      }
      @if (isLeaving()) {
        <wz-firm-opening firm="payment.card_page" [amount]="form.controls.amount.value ?? 0" />
      }
    </wz-payment-page>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PaymentCardPage {
  private readonly nav = inject(NavController);
  private readonly page = pageInFront();
  private readonly user = inject(SignedInUser).info;
  protected readonly payments = inject(PaymentCardService);

  /**
   * Read once, when the page is made, and null when the address has none. It has to stay above the
   * two fields below, since initializers run in the order they are written.
   */
  private readonly reqUuid = inject(ActivatedRoute).snapshot.queryParamMap.get('reqUuid');
  /**
   * Whoever comes back from a payment is led to the payments, anybody else to the profile.
   */
  protected readonly firstPage = this.reqUuid ? RoutePath.PAYMENTS : RoutePath.USER_PROFILE;
  /**
   * The lookup is handed over as a function, so that `returnedPayment` decides when to run it.
   */
  protected readonly returned = returnedPayment(this.reqUuid, (uuid) =>
    this.payments.checkDepositRequest(uuid),
  );
  /**
   * The template leaves the list out until there is a value. An empty array counts as one, so a
   * player without payments still gets the list with its refresh.
   */
  protected readonly requests = new KeptAnswer<CardPaymentRequest[]>();
  protected readonly limits = computed(limits);
  protected readonly isLeaving = isLeaving;
  /**
   * Both controls of the form come from this one call and its limits, which name a least amount
   * but no greatest.
   */
  private readonly controls = depositControls(limits);
  protected readonly form = new FormGroup({ amount: this.controls.amount, terms: this.controls.terms });
  /**
   * The first two go in whole; of the other three only the name is passed on.
   */
  protected readonly brands = [
    CARD_BRANDS.visaSecure,
    CARD_BRANDS.mastercardSecure,
    { name: CARD_BRANDS.maestro.name },
    { name: CARD_BRANDS.visa.name },
    { name: CARD_BRANDS.mastercard.name },
  ];

  /**
   * Empty unless the payment is PAID, so that an amount is never shown for money that didn't
   * arrive. The receipt below reads the same value.
   */
  protected readonly amount = computed(() => {
    const request = this.returned.reply()?.depositRequest;
    return request?.status === PaymentStatus.PAID ? paidAmount(request.amount, request) : '';
  });
  protected readonly sections = computed((): ReceiptSection[] => {
    // Before there is a reply, both names are undefined, and the empty list below is the result.
    const { depositRequest, transactionalInfo: info } = this.returned.reply() ?? {};
    if (!info) return [];
    const isPaid = depositRequest?.status === PaymentStatus.PAID;
    // What the rows hold depends on the status. A paid payment has two rows of order data and six
    // of transaction data; any other has one of each, just the two ids. The customer and the
    // merchant follow in both cases.
    return [
      {
        heading: 'payment.order_data',
        rows: [
          ['payment.orderID', depositRequest?.uuid],
          ...(isPaid ? [['global.amount', this.amount()] as const] : []),
        ],
      },
      {
        heading: 'payment.transaction_data',
        rows: [
          ['transactionId', info.transId],
          ...(isPaid
            ? ([
                ['payment.authCode', info.authCode],
                ['payment.date', info.trxDate],
                ['payment.Response', info.response],
                ['payment.mdStatus', info.mdStatus],
                ['payment.ProcReturnCode', info.procReturnCode],
              ] as const)
            : []),
        ],
      },
      customerSection(this.user()),
      merchantSection(),
    ];
  });

  constructor() {
    // Without this the page would open with no list, as nothing else fetches one before the player
    // acts.
    loadWithNews(() => {
      this.load();
    });
  }

  protected load(): void {
    void this.requests.ask(this.payments.getAllRequest());
  }

  protected async pay(): Promise<void> {
    // `isShown` is passed on without being called, so the service can ask at the moment it matters
    // whether the page is still in front. The wait puts the reload after the payment call, not
    // beside it.
    await this.payments.pay(Number(this.form.value.amount), this.page.isShown);
    // The browser may have come back from the firm with this page as it was.
    this.load();
  }

  protected openHelp(): void {
    // This help route carries no `firm` in its data, unlike the one for Monri.
    void this.nav.navigateForward('/profile-avans-help');
  }
}
