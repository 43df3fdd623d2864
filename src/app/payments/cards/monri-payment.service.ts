/*
 * Turns a deposit order into the fields of Monri's form, and also lists card requests and removes
 * saved cards. `pay` sends the order through `payinDeposit`, shapes the reply with `formOf` and
 * gives the result to the caller's `handOver`, so showing the form is the caller's part. When that
 * fails, `refusalOf` looks for the platform's own words, and `limitsButton` adds a way to the
 * limits page if there is one.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslateService } from '@ngx-translate/core';
import { map, Observable } from 'rxjs';
import { AppConfig } from '../../core/config/app-config';
import { PlatformApi } from '../../core/http/platform-api';
import { submitOnce } from '../../core/http/submit-once';
import { RoutePath } from '../../core/navigation/route-path';
import { RouteTable } from '../../core/navigation/route-table.service';
import { webAddress } from '../../core/outside/web-address';
import { Overlays } from '../../core/overlays/overlays.service';
import { texts } from '../../core/texts/texts';
import { CardPaymentRequest } from '../deposit-records';
import { MONRI_FIELDS, MonriFormData } from './card-records';
import { orderOnce, OrderOutcome } from '../order-once';
import { withStatus } from '../with-status';

export interface MonriOrder {
  amount: number;
  useSavedCard: boolean;
  promoCode: string;
}

/** What Monri calls languages, where it isn't what the client does. */
const LANGUAGES: Partial<Record<string, string>> = { sr_ME: 'me', ba: 'bs' };

/** Card payments at Monri: the platform makes the order, and the firm's own form takes the card. */
@Injectable({ providedIn: 'root' })
export class MonriPaymentService {
  private readonly api = inject(PlatformApi);
  private readonly nav = inject(NavController);
  private readonly overlays = inject(Overlays);
  private readonly routes = inject(RouteTable);
  private readonly text = texts();
  private readonly translate = inject(TranslateService);

  /** Hands the signed form over, all fields of it in Monri's order. */
  readonly pay = orderOnce({
    run: async (send, requestUuid, order: MonriOrder, handOver: (form: MonriFormData) => void) => {
      // Comes before `send`, so that no order is made at the platform when there is no form
      // address to take it to.
      if (webAddress(AppConfig.icParams.monriFormUrl) === null) {
        return { message: this.text('global.error'), isFailedDeposit: true };
      }
      const { monriTokenizeCards = '' } = AppConfig.icParams;
      const reply = await send(
        this.payinDeposit(order.amount, order.useSavedCard, monriTokenizeCards, order.promoCode, requestUuid),
      );
      // Reached only once the platform has replied, since the form is built from that reply.
      handOver(this.formOf(reply));
      return {};
    },
    failed: (error): OrderOutcome => {
      const reason = refusalOf(error);
      // An empty reason counts as none, so the player gets the general text and not a blank
      // message.
      if (!reason) return { message: this.text('global.error'), isFailedDeposit: true };
      return { message: reason, buttons: this.limitsButton(), isFailedDeposit: true };
    },
  });

  /** Monri forgets the cards that the player has saved there. */
  readonly removeSaved = submitOnce({
    run: async (send) =>
      this.text(
        (await send(this.removeCards()))
          ? 'monri.cards.removed.successfull'
          : 'monri.cards.removed.unsuccessfull',
      ),
    failed: () => this.text('global.error'),
    tell: (message: string) => this.overlays.tellOutcome(message, ''),
  });

  /** Newest first. */
  getAll(): Observable<CardPaymentRequest[]> {
    // Nothing is sorted here: `map` keeps the order of the reply, so newest first rests on the
    // platform.
    return this.api
      .get<CardPaymentRequest[]>('/bank/requests/all.json')
      .pipe(map((requests) => requests.map(withStatus)));
  }

  payinDeposit(
    amount: number,
    useSavedCard: boolean,
    tokenizeParams: string,
    promoCode: string,
    requestUuid: string,
  ): Observable<MonriFormData> {
    const values = { amount, useSavedCard, promoCode, requestUuid };
    return this.api.post('/bank/payin.json', {}, values, { tokenizeParams });
  }

  /** Whether the player's saved cards are gone. */
  removeCards(): Observable<boolean> {
    // An empty reply, such as null, becomes false, and `removeSaved` then shows the unsuccessful
    // text.
    return this.api.find('/bank/removeSaved.json').pipe(map(Boolean));
  }

  private formOf(reply: MonriFormData): MonriFormData {
    const current = this.translate.getCurrentLang() ?? '';
    // The client's language comes after the spread, so it replaces one in the reply. With `sr_ME`
    // the form gets `me`, while a language missing from the table, such as `en`, goes out
    // unchanged.
    const form = { ...reply, language: LANGUAGES[current] ?? current };
    // Keeps only the names in `MONRI_FIELDS`, in that order; further fields of the reply are
    // dropped.
    return Object.fromEntries(MONRI_FIELDS.map((name) => [name, form[name]]));
  }

  private limitsButton(): OrderOutcome['buttons'] {
    // Without a limits page the message comes with no button, not with one that leads nowhere.
    if (!this.routes.has(RoutePath.USER_LIMITS)) return [];
    const handler = (): void => void this.nav.navigateForward(RoutePath.USER_LIMITS);
    return [{ text: this.text('profile_menu.limits'), handler }];
  }
}

/** The platform's words, such as those about a limit that the player has set. */
function refusalOf(error: unknown): string | null {
  // Only a reply with status 500 can carry a reason. A lost connection has status 0 and ends in
  // the general text.
  if (!(error instanceof HttpErrorResponse) || error.status !== 500) return null;
  return (error.error as { order_info?: string | null } | null)?.order_info ?? null;
}
