import { inject, Injectable } from '@angular/core';
import { toObservable } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { MenuController } from '@ionic/angular/menu-controller';
import { TranslateService } from '@ngx-translate/core';
import {
  combineLatest,
  delayWhen,
  distinctUntilChanged,
  filter,
  from,
  map,
  merge,
  Observable,
  retry,
  switchMap,
  take,
} from 'rxjs';
import { tabStore } from '../../core/device/page-store';
import { TabKey } from '../../core/device/stored-keys';
import { PhoneMenus } from '../../core/overlays/phone-menus';
import { Overlays } from '../../core/overlays/overlays.service';
import { texts } from '../../core/texts/texts';
import { ViewTypeService } from '../../core/view/view-type.service';
import { BetPickService } from '../../offer/catalogue/bet-pick.service';
import { PrematchService } from '../../offer/client/prematch.service';
import { currentAnnex } from '../../offer/client/time-filter';
import { EsMatch } from '../../offer/es-match';
import { Slips } from '../slips.service';
import { TicketEvents } from '../ticket-events';
import { TicketService } from '../ticket.service';
import { TipTaps } from '../tip-taps.service';
import { AddressSlip, keyOf, readAddressSlip } from './address-slip';

/** Puts the bets that the page's address brings on the slip. */
@Injectable({ providedIn: 'root' })
export class TicketUtilsService {
  private readonly betPicks = inject(BetPickService);
  private readonly events = inject(TicketEvents);
  private readonly menu = inject(MenuController);
  private readonly menus = inject(PhoneMenus);
  private readonly overlays = inject(Overlays);
  private readonly prematch = inject(PrematchService);
  private readonly router = inject(Router);
  private readonly taps = inject(TipTaps);
  private readonly tickets = inject(TicketService);
  private readonly text = texts();
  private readonly translate = inject(TranslateService);
  private readonly viewType = inject(ViewTypeService);

  private readonly slips = inject(Slips);
  private readonly isPaying = toObservable(this.slips.paying);
  /** What filled the slip last, as `keyOf` names it. */
  private filled = isSameVisit() ? tabStore.get(TabKey.filledLink) : null;

  /**
   * Once per address, and anew in another language for the names. The address stays as it is: a reload, or the
   * way back to its page, must not throw away what the player has changed since.
   */
  init(): void {
    const slips = this.router.routerState.root.queryParamMap.pipe(map(readAddressSlip));
    const languages = this.betPicks
      .isBetPickDataReady()
      .pipe(map(() => this.translate.getCurrentLang() ?? ''));
    const pages = this.betPicks.getLiveTopSubject().pipe(take(1));
    combineLatest([slips, languages, pages])
      .pipe(
        filter(([slip]) => slip.size > 0 && !isPaid(slip)),
        distinctUntilChanged(
          ([slip, language], [nextSlip, nextLanguage]) =>
            language === nextLanguage && keyOf(slip) === keyOf(nextSlip),
        ),
        filter(([slip], index) => index > 0 || keyOf(slip) !== this.filled),
        switchMap(([slip, language]) =>
          this.load(slip, language).pipe(map((matches) => ({ slip, matches }))),
        ),
      )
      .subscribe(({ slip, matches }) => {
        if (matches && !isPaid(slip)) this.fill(slip, matches);
      });

    merge(this.tickets.getTicketPayedInSuccessfully(), this.events.expressTicketWritten).subscribe(() => {
      if (this.filled) keepPaid(this.filled);
    });
  }

  private load(slip: AddressSlip, language: string): Observable<EsMatch[] | null | undefined> {
    const ids = [...slip.keys()];
    return this.prematch.getOfferForFavoriteMatches(language, null, currentAnnex(), null, ids).pipe(
      retry({ delay: () => this.askToTryAgain() }),
      delayWhen(() => this.isPaying.pipe(filter((isPaying) => !isPaying))),
      map(({ esMatches }) => esMatches),
    );
  }

  private fill(slip: AddressSlip, matches: EsMatch[]): void {
    this.filled = keyOf(slip);
    tabStore.set(TabKey.filledLink, this.filled);
    this.tickets.newTicket();
    const offered = matches.filter((match) => {
      const bet = slip.get(match.id);
      return bet && this.tickets.addPrematchTipToTicketFromUrl(bet.tipType, bet.odd, match);
    });
    this.slips.whenFree(() => {
      this.tellMissing(slip, offered);
    });
    if (matches.length > 0) void this.showSlip();
  }

  /** Tells how many of the link's bets are not on the slip, and why. */
  private tellMissing(slip: AddressSlip, offered: EsMatch[]): void {
    const total = [...slip.values()].filter((bet) => bet !== null).length;
    const taken = offered.filter(({ matchCode }) => this.tickets.getMatchFromTicket(matchCode));
    const text = (key: string, count: number): string[] =>
      count > 0 ? [this.text(key, { count, total })] : [];
    const message = [
      ...text('ticket.link_not_offered', total - offered.length),
      ...text('ticket.link_too_long', offered.length - taken.length),
    ].join('. ');
    if (!message) return;
    // It would lie on this message, and at the bottom the message would lie on the button that places the bet.
    this.taps.hideTipInfoToast();
    void this.overlays.toast({ message, duration: 5000, position: 'top' });
  }

  /** The slip is always in view on the desktop. Its menu would open much later, once the window is narrow. */
  private async showSlip(): Promise<void> {
    if (this.viewType.isViewTypeDesktop()) return;
    await this.menus.comeSoon();
    await this.menu.open('ticketMenu');
    await this.menu.close('sideMenu');
  }

  /** Emits when the user wants to, and ends without that when they close the message. */
  private askToTryAgain(): Observable<unknown> {
    const toast = this.overlays.toast({
      message: this.text('ticket.link_failed'),
      duration: 10_000,
      buttons: [
        { text: this.text('global.try_again'), role: 'again' },
        { text: 'X', role: 'cancel' },
      ],
    });
    return from(toast).pipe(
      switchMap((shown) => shown.onDidDismiss()),
      filter(({ role }) => role === 'again'),
    );
  }
}

const paidKeys = (): string[] => tabStore.get(TabKey.paidLinks)?.split(' ') ?? [];

const isPaid = (slip: AddressSlip): boolean => paidKeys().includes(keyOf(slip));

function keepPaid(key: string): void {
  if (!paidKeys().includes(key)) tabStore.set(TabKey.paidLinks, [...paidKeys(), key].join(' '));
}

/** Whether the page was loaded again, or gone back to, and not opened by a link. */
function isSameVisit(): boolean {
  const [visit] = performance.getEntriesByType('navigation') as PerformanceNavigationTiming[];
  return visit !== undefined && visit.type !== 'navigate';
}
