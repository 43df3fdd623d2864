/*
 * Sends a voucher deposit of the kind given by the route. That kind picks a record from the table
 * of vouchers, and the form, the notes and the waiting rule are all derived from this record.
 * Sending hands the entered values to the deposits service, whose status decides whether the form
 * is emptied and whether the button is freed before the pause runs out.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  inject,
  input,
  signal,
} from '@angular/core';
import { RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { UserSteps } from '../../../core/analytics/user-steps';
import { AppConfig } from '../../../core/config/app-config';
import { AmountFieldComponent } from '../../../core/forms/amount/amount-field.component';
import { CaptchaFieldComponent } from '../../../core/forms/captcha-field.component';
import { CheckboxFieldComponent } from '../../../core/forms/checkbox-field.component';
import { FieldComponent } from '../../../core/forms/field.component';
import { FormComponent } from '../../../core/forms/form.component';
import { RouteTable } from '../../../core/navigation/route-table.service';
import { InAppBrowserService } from '../../../core/outside/in-app-browser.service';
import { PaymentPage } from '../../../frame/payment-page.component';
import { VoucherDeposits } from '../../../payments/vouchers/voucher-deposits.service';
import { typingOf, voucherForm } from '../../../payments/vouchers/voucher-form';
import { Voucher, VoucherKind, VoucherNote, vouchers } from '../../../payments/vouchers/vouchers';

/** A deposit by a voucher, of the kind that the route names. */
@Component({
  selector: 'wz-voucher-page',
  imports: [
    AmountFieldComponent,
    CaptchaFieldComponent,
    CheckboxFieldComponent,
    FieldComponent,
    FormComponent,
    PaymentPage,
    RouterLink,
    TranslatePipe,
  ],
  templateUrl: './voucher.page.html',
  styleUrl: './voucher.page.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class VoucherPage {
  readonly kind = input.required<VoucherKind>();

  private readonly browser = inject(InAppBrowserService);
  private readonly deposits = inject(VoucherDeposits);
  private readonly routes = inject(RouteTable);
  protected readonly steps = inject(UserSteps);
  protected readonly config = AppConfig;

  protected readonly voucher = computed((): Voucher => vouchers[this.kind()]);
  protected readonly form = computed(() => voucherForm(this.voucher()));
  protected readonly typingOf = typingOf;
  /**
   * A voucher without notes gives an empty list, so the template can loop over it without a check.
   */
  protected readonly notes = computed(
    () => this.voucher().notes?.filter((note) => this.leadsSomewhere(note)) ?? [],
  );
  private readonly isPaused = signal(false);
  /**
   * Two things block the button: the running call, and a pause that can outlast it.
   */
  protected readonly isSending = computed(() => this.deposits.activate.isRunning() || this.isPaused());
  private pause?: ReturnType<typeof setTimeout>;

  constructor() {
    inject(DestroyRef).onDestroy(() => {
      clearTimeout(this.pause);
    });
  }

  protected activate(): void {
    // Held in a constant, so that the callback empties the form that was sent even if the kind has
    // changed meanwhile.
    const form = this.form();
    const { code, pin, amount, captcha } = form.getRawValue();
    // The captcha is emptied for every attempt, but only after its value has been read above.
    form.controls.captcha.reset();
    this.startPause();
    void this.deposits.activate(this.kind(), { code, pin, amount }, captcha, (status) => {
      if (status === 'OK') form.reset();
      // Only ERROR leaves the pause to its timer; with any other status the player may send again
      // at once.
      if (status !== 'ERROR') this.isPaused.set(false);
    });
  }

  protected open({ parameter = '' }: VoucherNote): void {
    this.browser.openExternalLinkInDefaultBrowser(AppConfig.icParams[parameter]);
  }

  /** Whoever is refused has to wait until the operator's time has passed. */
  private startPause(): void {
    // Not guarded means 0. A setting that is missing or not a number becomes NaN, which fails the
    // test below just like 0 does, so no pause starts. A setting of '3000' blocks the button for
    // three seconds.
    const wait = this.voucher().isGuarded ? Number(AppConfig.icParams.klikerClientTimeout) : 0;
    if (!(wait > 0)) return;
    this.isPaused.set(true);
    // An earlier timer may still be running, since a status can end the pause before it fires.
    // Left alone, it would cut the new pause short.
    clearTimeout(this.pause);
    this.pause = setTimeout(() => {
      this.isPaused.set(false);
    }, wait);
  }

  /**
   * A route, where there is one, decides alone. Otherwise the note stays if it is marked as always
   * shown or if its parameter has a value.
   */
  private leadsSomewhere({ route, parameter = '', always = false }: VoucherNote): boolean {
    return route ? this.routes.has(route) : always || !!AppConfig.icParams[parameter];
  }
}
