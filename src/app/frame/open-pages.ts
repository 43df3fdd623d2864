import { computed, inject, Injectable } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { first, map, Observable, timer } from 'rxjs';
import { CasinoRooms } from '../casino/casino-rooms';
import { AppConfig } from '../core/config/app-config';
import { ProviderService } from '../core/config/provider.service';
import { RoutePath } from '../core/navigation/route-path';
import { RouteTable } from '../core/navigation/route-table.service';
import { KeroEvents } from '../offer/extra-events/kero-events';

/** Milliseconds. What isn't known by then counts as missing, until it comes after all. */
const PATIENCE = 8000;

/** Yes, no, or null as long as nobody knows. */
type Answer = boolean | null;

/** Says which pages are open, to bars, menus and guards alike. */
@Injectable({ providedIn: 'root' })
export class OpenPages {
  private readonly kero = inject(KeroEvents);
  private readonly providers = inject(ProviderService);
  private readonly rooms = inject(CasinoRooms);
  private readonly routes = inject(RouteTable);

  private readonly providersReady = toSignal(this.providers.isProviderDataReady());
  /** Whether what isn't known yet counts as missing by now. */
  readonly isLate = toSignal(timer(PATIENCE).pipe(map(() => true)), { initialValue: false });

  /** What a page needs beside its route. One that isn't here needs nothing. */
  private readonly needs = computed((): Partial<Record<string, Answer>> => {
    const { icParams } = AppConfig;
    const partner = this.hasProvider(icParams.provider3);
    return {
      '/casino': icParams.enable_casino_lobby === 'true',
      [RoutePath.BUY_BONUS]: !!icParams.vuvorBuyBonusUrlDesk && partner,
      [RoutePath.CASINO_LOBBY]: this.rooms.has(),
      [RoutePath.DOWNLOAD]: !!icParams['externalLinks.download'],
      [RoutePath.ESPORTS]: this.hasProvider('ODDIN'),
      [RoutePath.KERO_SPORTS]: this.hasExtraEvents(),
      [RoutePath.POKER]: icParams.enableQuillon === 'true' && this.hasProvider('QUILLON'),
      [RoutePath.TIKET_ARENA]: icParams.enableTicketArena === 'true',
      [RoutePath.VUVOR_LIVE]: !!icParams.casinoLiveUrl && partner,
      [RoutePath.VUVOR_SLOT]: partner,
    };
  });
  private readonly needsChange = toObservable(computed(() => [this.needs(), this.isLate()]));

  /** For who can wait a few seconds: null only until then. */
  isOpen(route: string): Answer {
    return this.mayOpen(route) ?? (this.isLate() ? false : null);
  }

  /** Null as long as the page can still open, however late. */
  mayOpen(route: string): Answer {
    const needed = this.needs()[route];
    return this.routes.has(route) && (needed === undefined || needed);
  }

  /** Answers once it is known. */
  whenKnown(route: string): Observable<boolean> {
    return this.needsChange.pipe(
      map(() => this.isOpen(route)),
      first((isOpen) => isOpen !== null),
    );
  }

  private hasProvider(code: string | undefined): Answer {
    if (!code) return false;
    return this.providersReady() ? this.providers.isEnableProvider(code) : null;
  }

  /** The partner reports them some seconds after the start, and never says that it has none. */
  private hasExtraEvents(): Answer {
    if (this.kero.areEventsAvailable()) return true;
    const mayCome = !!AppConfig.icParams['kero.scriptUrl'] && this.hasProvider('KEROBET') !== false;
    return mayCome ? null : false;
  }
}
