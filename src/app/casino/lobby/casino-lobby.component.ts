import { Location } from '@angular/common';
import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  signal,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed, toObservable, toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { debounce, filter, of, timer } from 'rxjs';
import { keptResource } from '../../core/http/kept-resource';
import { AuthStateService } from '../../core/session/auth-state.service';
import { LoadStateComponent } from '../../core/ui/load-state.component';
import { pageShown } from '../../core/view/while-shown';
import type { GameOrigin } from '../casino-game';
import { CasinoJackpotSlideComponent } from '../jackpots/casino-jackpot-slide.component';
import { GameGridComponent } from './game-grid.component';
import { LobbyHelperService } from './lobby-helper.service';
import { LobbyNavigationComponent } from './lobby-navigation.component';
import type { LobbyCasinoGame } from './lobby-records';
import { FAVORITES, gamesByName, gamesOfRoom } from './lobby-rules';
import { LobbySearchComponent } from './lobby-search.component';
import { LobbyService } from './lobby.service';
import { withOpenTables } from './open-tables';
import { WaitingGamesComponent } from './waiting-games.component';

const KNOWN = ['classic', 'live', 'unified'];

/** An address can ask for a lobby of another kind: of that, these show the rooms without games. */
const OWN_KIND_ONLY = ['classic', 'virtual'];

/** Milliseconds without another letter after which a name is searched. */
const TYPED = 500;

/** What whoever leads to a lobby can ask for, in the history state. */
interface LobbyState {
  roomCode?: string | null;
  /** Whether to search, or to see the room. Whoever only comes back finds the search as it was. */
  search?: boolean;
}

/** A lobby: its rooms, the games of the chosen one, and what is found by name. */
@Component({
  selector: 'wz-casino-lobby, wz-lobby-virtual',
  imports: [
    CasinoJackpotSlideComponent,
    GameGridComponent,
    LoadStateComponent,
    LobbyNavigationComponent,
    LobbySearchComponent,
    TranslatePipe,
    WaitingGamesComponent,
  ],
  templateUrl: './casino-lobby.component.html',
  styleUrl: './casino-lobby.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CasinoLobbyComponent {
  readonly lobbyCode = input.required<string>();
  /** Which kind of lobby the address asks for. */
  readonly implementationName = input.required<string>();
  /** A lobby of virtual games shows all that it holds, and has neither a search nor favourites. */
  readonly isVirtual = input(false, { transform: booleanAttribute });

  private readonly authState = inject(AuthStateService);
  private readonly helper = inject(LobbyHelperService);
  private readonly lobbies = inject(LobbyService);
  private readonly location = inject(Location);
  private readonly translate = inject(TranslateService);

  protected readonly isKnown = computed(() => this.isVirtual() || KNOWN.includes(this.implementationName()));
  protected readonly reply = keptResource({
    params: () =>
      this.isKnown() ? { code: this.lobbyCode(), lang: this.translate.getCurrentLang() } : undefined,
    stream: ({ code }) => this.lobbies.getLobbyForLobbyCode(code),
  });
  protected readonly lobby = computed(() => (this.reply.hasValue() ? this.reply.value() : null));

  private readonly offered = computed(() => {
    const [lobby, kind] = [this.lobby(), this.implementationName()];
    if (OWN_KIND_ONLY.includes(kind) && lobby?.implementationName !== kind) return [];
    const games = lobby?.lobbyCasinoGames ?? [];
    return this.isVirtual() ? games : this.helper.offeredGames(games, kind);
  });
  protected readonly tables = withOpenTables(this.offered);

  private readonly favorites = computed(() =>
    this.authState.isAuthenticated() && !this.isVirtual()
      ? gamesByName(this.tables.games(), ({ gameId, provider }) => this.helper.isFavorite(gameId, provider))
      : [],
  );
  protected readonly showFavoriteGamesTab = computed(() => this.favorites().length > 0);

  private readonly chosenRoom = signal<string | null>(null);
  /** A room that has gone gives way to the first. */
  protected readonly currentRoom = computed(() => {
    const codes = (this.lobby()?.casinoRooms ?? []).map(({ code }) => code);
    if (this.showFavoriteGamesTab()) codes.push(FAVORITES);
    const chosen = this.chosenRoom();
    return chosen !== null && codes.includes(chosen) ? chosen : (codes[0] ?? null);
  });
  protected readonly origin = computed((): GameOrigin => ({
    casinoRoomCode: this.currentRoom(),
    lobbyCode: this.lobby()?.code,
    lobbyImplementation: this.lobby()?.implementationName,
  }));
  protected readonly casinoGames = computed((): LobbyCasinoGame[] => {
    const room = this.currentRoom();
    if (room === null) return [];
    return room === FAVORITES ? this.favorites() : gamesOfRoom(this.tables.games(), room);
  });

  protected readonly searchSelected = signal(false);
  protected readonly query = signal('');
  /** An emptied field shows the rooms at once. */
  protected readonly searched = toSignal(
    toObservable(computed(() => this.query().trim())).pipe(debounce((text) => (text ? timer(TYPED) : of(0)))),
    { initialValue: '' },
  );

  private readonly navigation = viewChild(LobbyNavigationComponent);
  private readonly found = viewChild(LobbySearchComponent);
  /** The room stands below what was found, so that waits for its end. */
  protected readonly isRoomShown = computed(() => !this.found()?.hasMore());

  constructor() {
    const arrivals = pageShown().pipe(filter(Boolean), takeUntilDestroyed());
    arrivals.subscribe(() => {
      const { roomCode, search } = this.state();
      if (roomCode) this.chosenRoom.set(roomCode);
      if (search === undefined) return;
      this.searchSelected.set(search);
      if (search) this.navigation()?.focusSearch();
      else this.query.set('');
      this.keep({ search: undefined });
    });
  }

  /** The entry of the browser's history names the room, so that every way back leads to it. */
  protected selectRoom(code: string): void {
    this.query.set('');
    this.chosenRoom.set(code);
    this.keep({ roomCode: code });
  }

  private state(): LobbyState {
    return this.location.getState() ?? {};
  }

  private keep(change: LobbyState): void {
    this.location.replaceState(this.location.path(true), '', { ...this.state(), ...change });
  }
}
