import { computed, inject, Injectable } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { BehaviorSubject, map, Observable } from 'rxjs';
import { RoutePath } from './route-path';

export interface RouteState {
  /** The router's whole address of the page in view, with its query. */
  currentRoute: string;
}

const TOP_PREMATCH: readonly string[] = [
  RoutePath.TOP_OFFER,
  RoutePath.TIMELINE,
  RoutePath.BONUS_OFFER,
  RoutePath.SUPER_OFFER,
  RoutePath.SEARCH,
];

const LIVE: readonly string[] = [RoutePath.LIVE_OFFER, '/live-match'];

/** What bars and menus sum up as one entry, whatever follows in the paths. */
const PARTS: Partial<Record<string, readonly string[]>> = {
  '/categories': [
    '/leagues',
    '/promo-leagues',
    '/last-minute-offer',
    '/match-special',
    '/super-match-special',
    RoutePath.FAVORITES,
    ...TOP_PREMATCH,
  ],
  // Its games too: they lead back to it.
  [RoutePath.CASINO_LOBBY]: [RoutePath.CASINO_LOBBY, RoutePath.CASINO_GAME],
  [RoutePath.LIVE_OFFER]: LIVE,
};

const PROFILE_WITHOUT_PAYMENTS: readonly string[] = [
  RoutePath.TRANSACTIONS,
  RoutePath.TICKETS,
  RoutePath.USER_DETAILS,
  RoutePath.CHANGE_PASSWORD,
  RoutePath.USER_LIMITS,
  RoutePath.USER_IDENTITY,
  RoutePath.USER_SETTINGS,
  RoutePath.FINISH_REGISTRATION,
];

/** What a group of routes says of its pages: `data: { group: 'PROFILE' }`. */
export type RouteGroup = 'PROFILE';

/** Tells menus and bars which page is in view. The root component feeds it. */
@Injectable({ providedIn: 'root' })
export class NavService {
  private readonly router = inject(Router);
  private readonly currentRouteUrlSubject = new BehaviorSubject<RouteState>({ currentRoute: RoutePath.HOME });
  private currentRouteUrl = '';

  /** The page in view, whatever its address says after the path. */
  private readonly currentPath = toSignal(
    this.currentRouteUrlSubject.pipe(map(({ currentRoute }) => currentRoute.split(/[?#]/)[0])),
  );
  private readonly currentSection = computed(() => `/${this.currentPath()?.split('/')[1] ?? ''}`);

  private readonly currentGroup = computed(() => {
    this.currentPath();
    let { root: route } = this.router.routerState.snapshot;
    while (route.firstChild) route = route.firstChild;
    return (route.data as { group?: RouteGroup }).group;
  });

  /** For `aria-current`: whether an entry leads to the page in view, or to what that page is a part of. */
  currentOf(entry: string | undefined): 'page' | 'true' | null {
    if (entry === this.currentPath()) return 'page';
    return PARTS[entry ?? '']?.includes(this.currentSection()) ? 'true' : null;
  }

  /** Whether the page in view belongs to the live offer. */
  isLiveSelected(): boolean {
    return LIVE.includes(this.currentSection());
  }

  isResultsSelected(): boolean {
    return this.currentSection() === RoutePath.RESULTS;
  }

  /** Whether the page in view is one of the player's own: its route belongs to the group that says so. */
  isProfileSelected(): boolean {
    return this.currentGroup() === 'PROFILE';
  }

  updateCurrentRouteUrl(url: string): void {
    if (url === this.currentRouteUrl || !this.notEmptyRoute(url)) return;
    this.currentRouteUrl = url;
    this.currentRouteUrlSubject.next({ currentRoute: url });
  }

  getCurrentRouteUrlAsObservable(): Observable<RouteState> {
    return this.currentRouteUrlSubject.asObservable();
  }

  notEmptyRoute(url: string): boolean {
    return url !== '' && url !== '/';
  }

  /** Exactly this address: a query or a further part of the path makes it another one. */
  isCurrentRoute(path: string): boolean {
    return this.router.url === path;
  }

  isLeftMenuTopPrematchSelected(): boolean {
    return TOP_PREMATCH.includes(this.router.url);
  }

  isUserPaymentsSelected(): boolean {
    return !PROFILE_WITHOUT_PAYMENTS.includes(this.currentPath() ?? '');
  }
}
