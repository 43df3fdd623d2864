import { ChangeDetectionStrategy, Component, computed, effect, inject } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, Validators } from '@angular/forms';
import { ActivatedRoute } from '@angular/router';
import { Platform } from '@ionic/angular/platform';
import { AppConfig } from '../../../core/config/app-config';
import { UtilsService } from '../../../core/device/utils.service';
import { Choice, SelectFieldComponent } from '../../../core/forms/select-field.component';
import { KeptAnswer } from '../../../core/http/kept-answer';
import { RoutePath } from '../../../core/navigation/route-path';
import { InAppBrowserService } from '../../../core/outside/in-app-browser.service';
import { isLeaving } from '../../../core/outside/post-form';
import { SignedInUser } from '../../../core/session/signed-in-user';
import { drawnWhileShown } from '../../../core/view/while-shown';
import { PaymentPage } from '../../../frame/payment-page.component';
import { loadWithNews } from '../../../notifications/load-with-news';
import { AsoftService } from '../../../payments/cards/asoft.service';
import { CARD_BRANDS } from '../../../payments/cards/card-brands';
import { cardControls, CardFieldsComponent } from '../../../payments/cards/card-fields.component';
import { CardInfoComponent } from '../../../payments/cards/card-info.component';
import { CardPaymentRequest, PaymentStatus } from '../../../payments/deposit-records';
import { paidAmount } from '../../../payments/cards/paid-amount';
import { cardLimits, depositControls } from '../../../payments/deposit-controls';
import { DepositFormComponent } from '../../../payments/deposit-form.component';
import { FirmOpeningComponent } from '../../../payments/firm-opening.component';
import { LastPaymentsComponent } from '../../../payments/last-payments.component';
import { PaymentOutcomeComponent } from '../../../payments/payment-outcome.component';
import { returnedPayment } from '../../../payments/returned-payment';
import { asoftReceipt } from './asoft-receipt';

/** The one brand whose cards are paid with on this page. */
const PAID_HERE = 'dinacard';

/** "dinacard:DinaCard#visa:Visa" */
const brandsOf = (list = ''): Choice[] =>
  list.split('#').flatMap((brand) => {
    const [value = '', text = value] = brand.split(':');
    return value ? [{ value: value.toLowerCase(), text }] : [];
  });

/** A deposit by card through ASoft, and what came of it for whoever comes back from there. */
@Component({
  selector: 'wz-asoft-payment-page',
  imports: [
    CardFieldsComponent,
    CardInfoComponent,
    DepositFormComponent,
    FirmOpeningComponent,
    LastPaymentsComponent,
    PaymentOutcomeComponent,
    PaymentPage,
    SelectFieldComponent,
  ],
  templateUrl: './asoft-payment.page.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AsoftPaymentPage {
  private readonly browser = inject(InAppBrowserService);
  private readonly payments = inject(AsoftService);
  private readonly user = inject(SignedInUser).info;

  private readonly id = inject(ActivatedRoute).snapshot.paramMap.get('id');
  protected readonly firstPage = this.id ? RoutePath.PAYMENTS : RoutePath.USER_PROFILE;
  protected readonly returned = returnedPayment(this.id, (uuid) => this.payments.checkTransaction(uuid));
  protected readonly requests = new KeptAnswer<CardPaymentRequest[]>();
  protected readonly isInFront = drawnWhileShown();
  protected readonly isLeaving = isLeaving;
  protected readonly isSending = computed(
    () => this.payments.pay.isRunning() || this.payments.payWithCard.isRunning(),
  );

  protected readonly hasBrands = AppConfig.icParams.asoftMotoPaymentEnable === 'true';
  protected readonly brands = brandsOf(AppConfig.icParams.asoftCardBrandsForDisplayInPayin);
  protected readonly cards = [
    CARD_BRANDS.mastercard,
    CARD_BRANDS.maestro,
    CARD_BRANDS.visa,
    CARD_BRANDS.novaBanka,
  ];
  protected readonly limits = computed(cardLimits);
  protected readonly form = new FormGroup({
    ...depositControls(cardLimits, { amount: cardLimits().least }),
    brand: new FormControl('', { nonNullable: true, validators: this.hasBrands ? Validators.required : [] }),
    card: cardControls(),
  });
  private readonly brand = toSignal(this.form.controls.brand.valueChanges, { initialValue: '' });

  protected readonly amount = computed(() => {
    const { depositRequest: request, orderDetails } = this.returned.reply() ?? {};
    if (request?.status !== PaymentStatus.PAID) return '';
    return paidAmount(orderDetails?.amt ?? request.amount, request);
  });
  protected readonly reason = computed(() => {
    const { depositRequest, orderDetails } = this.returned.reply() ?? {};
    return depositRequest?.status === PaymentStatus.REFUSED ? orderDetails?.errorTranslation : null;
  });
  protected readonly sections = computed(() =>
    asoftReceipt(this.returned.reply()?.orderDetails, this.user()),
  );

  constructor() {
    const { card } = this.form.controls;
    card.disable();
    effect(() => {
      if (this.brand() === PAID_HERE) card.enable();
      else card.disable();
    });
    effect(() => {
      if (!this.isInFront()) card.reset();
    });
    loadWithNews(() => {
      this.load();
    });
    // There the firm's page opens outside the app.
    if (inject(UtilsService).isApplication()) {
      inject(Platform)
        .resume.pipe(takeUntilDestroyed())
        .subscribe(() => {
          this.load();
        });
    }
  }

  protected load(): void {
    void this.requests.ask(this.payments.getAllTransactions());
  }

  protected async pay(): Promise<void> {
    const { amount, promoCode, card } = this.form.getRawValue();
    const deposit = { amount: Number(amount), promoCode };
    if (this.form.controls.card.disabled) await this.payments.pay(deposit, this.isInFront);
    else {
      const typed = { ...card, month: Number(card.month), year: Number(card.year) };
      await this.payments.payWithCard(deposit, typed, () => {
        this.form.controls.card.reset();
      });
    }
    // The browser may have come back from the firm with this page as it was.
    this.load();
  }

  protected openHelp(): void {
    const { 'externalLinks.asoftHelpPage': page = '' } = AppConfig.icParams;
    this.browser.openOperatorPage(page, 'profile.way_of_payment_by_card_help');
  }
}
