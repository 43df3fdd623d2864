import { inject, Injectable, signal } from '@angular/core';
import { Router } from '@angular/router';
import { TranslateService } from '@ngx-translate/core';
import {
  catchError,
  EMPTY,
  firstValueFrom,
  map,
  merge,
  Observable,
  of,
  ReplaySubject,
  Subscription,
  switchMap,
  tap,
  timeout,
} from 'rxjs';
import type { CasinoGame } from '../../casino/casino-game';
import { GameOpener, pageOfGame } from '../../casino/game-opener.service';
import type { LobbiesInfo } from '../../casino/lobby/lobby-records';
import { LobbyService } from '../../casino/lobby/lobby.service';
import { orNull, PlatformApi } from '../../core/http/platform-api';
import { untilAnswered } from '../../core/http/until-answered';
import { InAppBrowserService } from '../../core/outside/in-app-browser.service';
import { Overlays } from '../../core/overlays/overlays.service';
import { texts } from '../../core/texts/texts';
import { currentAnnex } from '../../offer/client/time-filter';
import { OpenPages } from '../open-pages';
import {
  createSportAndLEaguesReq,
  createTranslationRequest,
  GameName,
  gameOfItem,
  hasMatches,
  linkOf,
  SportsAndLeagues,
  ToolbarItem,
  translateConfiguration,
  TranslationReply,
} from './toolbar-item';

/** Milliseconds that a click waits to learn whether there are matches by now. */
const PATIENCE = 2000;

/** The entries that the operator adds to the menu of the desktop. */
@Injectable({ providedIn: 'root' })
export class ToolbarService {
  private readonly api = inject(PlatformApi);
  private readonly browser = inject(InAppBrowserService);
  private readonly games = inject(GameOpener);
  private readonly lobbies = inject(LobbyService);
  private readonly overlays = inject(Overlays);
  private readonly router = inject(Router);
  private readonly pages = inject(OpenPages);
  private readonly text = texts();
  private readonly translate = inject(TranslateService);

  private readonly configuration = new ReplaySubject<ToolbarItem[]>(1);
  private readonly answered = signal(false);
  private polling?: Subscription;
  private asked: SportsAndLeagues = { leagueIds: [], sportTypes: [] };
  private withMatches: SportsAndLeagues | null = null;

  /** Whether the entries are known, or can't be had for now. */
  readonly hasAnswered = this.answered.asReadonly();

  /** A later call takes the place of one that is still under way. Whatever fails, the entries that are held stay. */
  pollToolbarConfigForDesktopWithResourceId(language: string): void {
    const settle = (): void => {
      this.answered.set(true);
    };
    this.polling?.unsubscribe();
    this.polling = this.api
      .find<ToolbarItem[]>('/getToolbarConfigForDesktopResourceId.json')
      .pipe(
        tap({ error: settle }),
        untilAnswered(),
        switchMap((reply) => {
          const items = reply ?? [];
          this.asked = createSportAndLEaguesReq(items);
          const translated = this.processTranslationRequest(items, language).pipe(
            tap((list) => {
              this.configuration.next(list);
            }),
            tap({ complete: settle, error: settle }),
            catchError(() => EMPTY),
          );
          return merge(translated, this.processLeaguesAndSportRequest(language));
        }),
      )
      .subscribe({ error: () => undefined });
  }

  getDesktopToolbarConfiguration(): Observable<ToolbarItem[]> {
    return this.configuration.asObservable();
  }

  /** The addresses of the games that entries lead to, for each list of entries once they are known. */
  getGameRoutes(): Observable<ReadonlyMap<ToolbarItem, string>> {
    return this.configuration.pipe(
      switchMap(async (items) => {
        const routes = new Map<ToolbarItem, string>();
        const find = async (item: ToolbarItem): Promise<void> => {
          const name = gameOfItem(item);
          const route = name && (await this.getCasinoGameUrl(name));
          if (route) routes.set(item, route);
        };
        await Promise.all(items.map(find));
        return routes;
      }),
    );
  }

  /** Null for a game that isn't found. */
  async getCasinoGameUrl(name: GameName): Promise<string | null> {
    const game = await this.findGame(name);
    return game && pageOfGame(game);
  }

  /** Leads to what an entry is about, or says that it isn't there for now. */
  async processToolbarNavigation(item: ToolbarItem, lobbies: LobbiesInfo): Promise<void> {
    const { url } = this.router;
    const destinations = { hasPage: (path: string) => this.pages.isOpen(path) !== false, lobbies };
    const { route, state, page, game: name } = linkOf(item, destinations) ?? {};
    if (name) {
      const game = await this.findGame(name);
      if (this.router.url !== url) return;
      if (game) this.games.playOrTry(game);
      else await this.say('toolbar.no_game', item);
      return;
    }
    if (!hasMatches(item, this.withMatches)) {
      // What was known at the last reload may be hours old.
      const answer = this.processLeaguesAndSportRequest(this.translate.getCurrentLang() ?? 'en');
      await firstValueFrom(answer.pipe(timeout(PATIENCE)), { defaultValue: null }).catch(() => null);
      if (this.router.url !== url) return;
    }
    if (!hasMatches(item, this.withMatches)) {
      await this.say('toolbar.no_matches', item);
      return;
    }
    // The page of its sport may be in view already: then only the league to open is new.
    if (route) await this.router.navigateByUrl(route, { state, onSameUrlNavigation: 'reload' });
    else if (page) this.browser.openOperatorPage(page, item.caption ?? '');
  }

  private findGame({ gameId, provider }: GameName): Promise<CasinoGame | null> {
    const found = this.lobbies.getCasinoGameByIdAndProvider(gameId, provider);
    return firstValueFrom(found, { defaultValue: null }).catch(() => null);
  }

  private async say(key: string, { caption }: ToolbarItem): Promise<void> {
    await this.overlays.toast({ message: this.text(key, { name: caption ?? '' }), position: 'top' });
  }

  private processTranslationRequest(items: ToolbarItem[], language: string): Observable<ToolbarItem[]> {
    const request = createTranslationRequest(items, currentAnnex());
    if (request.sports.length + request.leagues.length === 0) return of(items);
    const path = '/translate/:language/getTranslatedSportsAndLeagues';
    return this.api.rest.post<TranslationReply>(path, request, { language }).pipe(
      orNull(),
      map((reply) => translateConfiguration(items, reply)),
    );
  }

  private processLeaguesAndSportRequest(language: string): Observable<SportsAndLeagues | null> {
    if (this.asked.leagueIds.length + this.asked.sportTypes.length === 0) return EMPTY;
    const path = '/offer/:language/isExistSportsAndLeagues';
    return this.api.rest.post<SportsAndLeagues>(path, this.asked, { language }).pipe(
      tap((reply) => {
        this.withMatches = reply;
      }),
      catchError(() => EMPTY),
    );
  }
}
