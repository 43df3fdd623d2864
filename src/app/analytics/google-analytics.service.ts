import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { filter, fromEvent, map, merge, timeout } from 'rxjs';
import { LoginService } from '../account/login.service';
import type { ProductListName } from '../core/analytics/match-list';
import { ToldStep, UserSteps } from '../core/analytics/user-steps';
import { AppConfig } from '../core/config/app-config';
import { InAppBrowserService } from '../core/outside/in-app-browser.service';
import { webAddress } from '../core/outside/web-address';
import { PlatformTime } from '../core/platform-time';
import { AuthStateService } from '../core/session/auth-state.service';
import { UserService } from '../core/session/user.service';
import { texts } from '../core/texts/texts';
import { TranslationsService } from '../core/texts/translations.service';
import { NotificationService } from '../notifications/notification.service';
import { ExpressTicketService } from '../ticket/express/express-ticket.service';
import { PaidInSlips } from '../ticket/pay-in/paid-in-slips.service';
import { QrDepositService } from '../payments/qr-deposit/qr-deposit.service';
import { TicketService } from '../ticket/ticket.service';
import {
  AnalyticsAction,
  AnalyticsCategory,
  BettingOfficesEvent,
  DepositFailedEvent,
  DepositSuccessfulEvent,
  FilterAppliedEvent,
  GameEvent,
  LoginEvent,
  OutboundClickEvent,
  PhoneContactEvent,
} from './analytics-event';
import { DataLayer } from './data-layer';
import { depositLabel, readProviderMap } from './deposits';
import { EcommerceEvents } from './ecommerce-events.service';
import { esportsListEvents, esportsSelectEvent } from './esports-events';
import { GoogleAnalyticsHelperService } from './google-analytics-helper.service';
import { outboundAddress, withoutSession } from './outbound-address';
import { RegistrationStep, RegistrationStepEvent } from './tracking-event';

/** Milliseconds in which the end of the betting round is known, or not waited for. */
const ROUND_PATIENCE = 10_000;

const STEPS = {
  'form accepted': RegistrationStep.STEP_1,
  activated: RegistrationStep.STEP_2,
  complete: RegistrationStep.STEP_3,
};

/** Tells the operator's tag manager what users do. It hears of it from those who know, and nobody waits for it. */
@Injectable({ providedIn: 'root' })
export class GoogleAnalyticsService {
  private readonly authState = inject(AuthStateService);
  private readonly browser = inject(InAppBrowserService);
  private readonly dataLayer = inject(DataLayer);
  private readonly ecommerce = inject(EcommerceEvents);
  private readonly expressTickets = inject(ExpressTicketService);
  private readonly helper = inject(GoogleAnalyticsHelperService);
  private readonly login = inject(LoginService);
  private readonly notifications = inject(NotificationService);
  private readonly paidIn = inject(PaidInSlips);
  private readonly qrDeposits = inject(QrDepositService);
  private readonly steps = inject(UserSteps);
  private readonly text = texts();
  private readonly tickets = inject(TicketService);
  private readonly time = inject(PlatformTime);
  private readonly translate = inject(TranslateService);
  private readonly translations = inject(TranslationsService);
  private readonly users = inject(UserService);

  private providerNames = new Map<string, string>();

  /** Once, with the configuration of that moment. */
  initialize(): void {
    if (!this.dataLayer.open()) return;
    this.providerNames = readProviderMap(AppConfig.icParams.GA4depositProviderMap);

    this.expressTickets
      .getCurrentRound()
      .pipe(timeout(ROUND_PATIENCE))
      .subscribe({
        next: (round) => {
          this.ecommerce.keepOriginsUntil(round?.toDate);
        },
        error: () => undefined, // They are kept for some days then.
      });

    this.helper.getNewMatchesInViewAsObservable().subscribe(({ matches, category }) => {
      this.ecommerce.sendViewItemListEvent(matches, category);
    });
    this.helper.init();
    this.login.authProcessFinishedObservable().subscribe(() => {
      this.sendLoginEvent();
    });
    this.steps.told.subscribe((step) => {
      this.take(step);
    });
    this.tickets.getChangedTipInfoObservable().subscribe((change) => {
      this.ecommerce.sendChangedTip(change);
    });
    this.tickets.getTicketCopiedObservable().subscribe(() => {
      this.ecommerce.sendAddToCartBulkEvent(this.tickets.getTicket());
    });
    this.paidIn.outcomes.subscribe(({ placed, ticket }) => {
      if (placed && ticket) this.ecommerce.sendPurchaseEvent(ticket);
    });
    const deposits = merge(
      this.notifications.getDepositMessageAsObservable(),
      this.qrDeposits.getDepositMessageAsObservable(),
    );
    deposits.subscribe(({ amount, paymentChannel }) => {
      if (amount && paymentChannel) void this.sendDepositPaymentSuccessfulEvent(amount, paymentChannel);
    });
    this.followLinks();
  }

  sendLoginEvent(): void {
    this.dataLayer.dispatch(new LoginEvent());
  }

  sendOutboundLinkClickEvent(address: string): void {
    this.dataLayer.dispatch(new OutboundClickEvent(address));
  }

  sendProductListingEvent(list: ProductListName, sport: string | null): void {
    const name = sport ? this.translations.getSportNameEng(sport) : this.text('global.all').toUpperCase();
    this.dataLayer.dispatch(new FilterAppliedEvent(`${list} ${name}`));
  }

  sendBettingOfficesEvent(place: string): void {
    this.dataLayer.dispatch(new BettingOfficesEvent(place));
  }

  sendPhoneEvent(phoneNumber: string): void {
    this.dataLayer.dispatch(
      new PhoneContactEvent(phoneNumber, withoutSession(location.href, this.secrets())),
    );
  }

  sendVirtualGameEvent(event: GameEvent): void {
    this.dataLayer.dispatch(event);
  }

  sendRegistrationWithStepEvent(step: RegistrationStep): void {
    this.dataLayer.dispatch(new RegistrationStepEvent(step));
  }

  async sendDepositPaymentSuccessfulEvent(amount: number, paymentChannel: string): Promise<void> {
    const user = await this.users.getIUserInfo();
    const paid = amount > 0 ? amount : 0;
    const channel = this.providerNames.get(paymentChannel) ?? paymentChannel;
    this.dataLayer.dispatch(
      new DepositSuccessfulEvent(depositLabel(user, this.time.now()), paid.toFixed(2), channel),
    );
  }

  async sendDepositPaymentFailedEvent(): Promise<void> {
    const user = await this.users.getIUserInfo();
    this.dataLayer.dispatch(new DepositFailedEvent(depositLabel(user, this.time.now())));
  }

  private take(step: ToldStep): void {
    switch (step.kind) {
      case 'match opened':
        this.ecommerce.sendSelectItemEvent(step);
        break;
      case 'match shown':
        this.ecommerce.sendViewItemEvent(step);
        break;
      case 'sport chosen':
        this.sendProductListingEvent(step.list, step.sport);
        break;
      case 'virtual game opened':
      case 'virtual game left':
        this.sendVirtualGameEvent(gameEvent(step));
        break;
      case 'esports listed':
        for (const event of esportsListEvents(step.matches, step.list)) this.dataLayer.dispatch(event);
        break;
      case 'esports match shown':
        this.dataLayer.dispatch(
          esportsSelectEvent(step.match, step.position, this.translate.getCurrentLang() ?? ''),
        );
        break;
      case 'betting office tapped':
        this.sendBettingOfficesEvent(step.place);
        break;
      case 'phone tapped':
        this.sendPhoneEvent(step.phoneNumber);
        break;
      case 'deposit failed':
        void this.sendDepositPaymentFailedEvent();
        break;
      case 'registration':
        if (step.progress !== 'activation tried') this.sendRegistrationWithStepEvent(STEPS[step.progress]);
    }
  }

  private followLinks(): void {
    // What is opened by the client itself comes by the other stream.
    const tapped = fromEvent(document, 'click').pipe(
      filter((event) => !event.defaultPrevented),
      map(
        (event) => event.composedPath().find((element) => element instanceof HTMLAnchorElement)?.href ?? '',
      ),
    );
    merge(tapped, this.browser.getOutboundLinkAsObservable()).subscribe((address) => {
      const { icParams } = AppConfig;
      const ignored = icParams.outboundClickEventDomainsToIgnore ?? '';
      const reported = outboundAddress(address, {
        // The app to download counts wherever the operator keeps it.
        origin: address === webAddress(icParams.newVersionUrlAndroid) ? '' : location.origin,
        ignoredHosts: ignored.split(',').map((host) => host.trim()),
        secrets: this.secrets(),
      });
      if (reported) this.sendOutboundLinkClickEvent(reported);
    });
  }

  private secrets(): (string | null)[] {
    const { authState } = this;
    return [authState.getToken(), authState.getRtkn(), authState.getUtkn(), authState.getCstamp()];
  }
}

function gameEvent({ kind, game, isSignedIn }: ToldStep & { kind: `virtual game ${string}` }): GameEvent {
  const { VIRTUAL_GAMES_LOGGED_IN, VIRTUAL_GAMES_FREE_PLAY } = AnalyticsCategory;
  return new GameEvent(
    isSignedIn ? VIRTUAL_GAMES_LOGGED_IN : VIRTUAL_GAMES_FREE_PLAY,
    kind === 'virtual game opened' ? AnalyticsAction.INITIATED : AnalyticsAction.EXIT,
    game.gameName ?? '',
    game.gameId,
    game.provider,
  );
}
