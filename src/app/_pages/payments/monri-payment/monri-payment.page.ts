import { ChangeDetectionStrategy, Component, computed, DestroyRef, inject, signal } from '@angular/core';
import { FormControl, FormGroup } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { AppConfig } from '../../../core/config/app-config';
import { amountSteps } from '../../../core/forms/amount/amount-steps';
import { CheckboxFieldComponent } from '../../../core/forms/checkbox-field.component';
import { KeptAnswer } from '../../../core/http/kept-answer';
import { InAppBrowserService } from '../../../core/outside/in-app-browser.service';
import { Overlays } from '../../../core/overlays/overlays.service';
import { texts } from '../../../core/texts/texts';
import { StaleNoticeComponent } from '../../../core/ui/stale-notice.component';
import { PaymentPage } from '../../../frame/payment-page.component';
import { Listening, listenFor } from '../../../notifications/listen-for';
import { NotificationService } from '../../../notifications/notification.service';
import { CardInfoComponent } from '../../../payments/cards/card-info.component';
import { MonriFormData } from '../../../payments/cards/card-records';
import { CardPaymentRequest, PaymentStatus } from '../../../payments/deposit-records';
import { cardLimits, depositControls } from '../../../payments/deposit-controls';
import { DepositFormComponent } from '../../../payments/deposit-form.component';
import { DepositOutcomes } from '../../../payments/cards/deposit-outcomes.service';
import { FirmPageComponent } from '../../../payments/firm-page.component';
import { LastPaymentsComponent } from '../../../payments/last-payments.component';
import { MonriPaymentService } from '../../../payments/cards/monri-payment.service';
import { pageInFront } from '../../../payments/page-in-front';
import { monriCards } from './monri-cards';

/** What Monri has been asked to take. */
interface Order {
  uuid: string | null | undefined;
  amount: number;
  fields: MonriFormData;
  listening: Listening;
  /** The platform has told that the money is here. */
  isPaid: boolean;
}

/** A deposit by card through Monri, whose form fills the page until the platform has told what came of it. */
@Component({
  selector: 'wz-monri-payment-page',
  imports: [
    CardInfoComponent,
    CheckboxFieldComponent,
    DepositFormComponent,
    FirmPageComponent,
    LastPaymentsComponent,
    PaymentPage,
    StaleNoticeComponent,
    TranslatePipe,
  ],
  templateUrl: './monri-payment.page.html',
  styles: `
    wz-stale-notice {
      padding-block: var(--vx-space-2);
      margin-bottom: var(--vx-space-3);
      border-radius: var(--vx-radius-2);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MonriPaymentPage {
  private readonly browser = inject(InAppBrowserService);
  private readonly notifications = inject(NotificationService);
  private readonly outcomes = inject(DepositOutcomes);
  private readonly overlays = inject(Overlays);
  private readonly page = pageInFront();
  private readonly text = texts();
  protected readonly payments = inject(MonriPaymentService);

  protected readonly config = AppConfig;
  protected readonly limits = computed(cardLimits);
  protected readonly cards = computed(monriCards);
  protected readonly form = new FormGroup({
    ...depositControls(cardLimits, {
      amount: amountSteps('ZORB_INCREASE_DEPOSIT_PAYIN')[0] ?? null,
      terms: true,
    }),
    useSavedCard: new FormControl(true, { nonNullable: true }),
  });
  protected readonly requests = new KeptAnswer<CardPaymentRequest[]>();
  protected readonly isFirmOpen = signal(false);
  /** Also after the player has left Monri's page: the money may come all the same. */
  protected readonly order = signal<Order | null>(null);
  private loads = 0;

  constructor() {
    inject(DestroyRef).onDestroy(() => {
      this.order()?.listening.stop();
    });
    void this.load();
  }

  protected pay(): void {
    const { amount, promoCode, useSavedCard } = this.form.getRawValue();
    const order = { amount: Number(amount), promoCode, useSavedCard };
    void this.payments.pay(order, (fields) => {
      if (this.page.isShown()) this.openFirm(order.amount, fields);
    });
  }

  protected refresh(): void {
    this.form.reset({ ...this.form.getRawValue(), amount: null, terms: false, useSavedCard: false });
    void this.load();
  }

  /** Monri tells of no refusal: each step on its page may have been one. */
  protected async load(): Promise<void> {
    const load = ++this.loads;
    const isNew = await this.requests.ask(this.payments.getAll());
    if (load === this.loads) await this.look((isNew && this.requests.value()) || []);
  }

  protected leaveFirm(): void {
    this.isFirmOpen.set(false);
    void this.load();
  }

  protected openHelp(): void {
    const { 'externalLinks.monriHelpPage': page = '' } = AppConfig.icParams;
    this.browser.openOperatorPage(page, 'profile.way_of_payment_by_card_help');
  }

  protected async askToRemoveSaved(): Promise<void> {
    await this.overlays.alert({
      header: this.text('global.confirm-question'),
      buttons: [
        { text: this.text('monri_payment.cancel'), role: 'cancel' },
        { text: this.text('monri_payment.ok'), handler: () => void this.payments.removeSaved() },
      ],
    });
  }

  private openFirm(amount: number, fields: MonriFormData): void {
    this.order()?.listening.stop();
    const uuid = fields.order_number;
    const listening = listenFor(
      this.notifications,
      ({ notificationType, data }) => notificationType === 'DEPOSIT' && !!uuid && data?.depositUuid === uuid,
    );
    const order: Order = { uuid, amount, fields, listening, isPaid: false };
    this.order.set(order);
    this.isFirmOpen.set(true);
    void listening.answer().then((news) => {
      if (!news) return;
      order.isPaid = true;
      void this.load();
    });
  }

  /** Tells what came of the order, once that is known. */
  private async look(requests: CardPaymentRequest[]): Promise<void> {
    const order = this.order();
    if (!order) return;
    const request =
      requests.find(({ uuid }) => uuid === order.uuid) ?? (order.isPaid ? requests[0] : undefined);
    const status = order.isPaid ? PaymentStatus.PAID : request?.status;
    if (status === undefined || status === PaymentStatus.OPEN) return;

    order.listening.stop();
    this.order.set(null);
    this.isFirmOpen.set(false);
    if (status === PaymentStatus.PAID) this.refresh();
    if (await this.page.comesToFront()) await this.outcomes.tell(status, order.amount, request);
  }
}
