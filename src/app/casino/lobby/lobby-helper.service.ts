import { computed, inject, Injectable, signal } from '@angular/core';
import { firstValueFrom, takeUntil, timeout } from 'rxjs';
import { AppConfig } from '../../core/config/app-config';
import { Overlays } from '../../core/overlays/overlays.service';
import { AuthStateService } from '../../core/session/auth-state.service';
import { whenSessionEnds } from '../../core/session/when-session-ends';
import { texts } from '../../core/texts/texts';
import type { CasinoGame } from '../casino-game';
import { GamePictures } from './game-pictures';
import type { FavoriteCasinoGames, LobbyCasinoGame } from './lobby-records';
import { belongsIn, canBeShown } from './lobby-rules';
import { LobbyService } from './lobby.service';

/** Milliseconds. */
const LONGEST_ANSWER = 15_000;

interface Mark {
  game: CasinoGame;
  isFavorite: boolean;
}

/** What all casino pages share: the player's favourite games, and which games the operator can offer. */
@Injectable({ providedIn: 'root' })
export class LobbyHelperService {
  private readonly authState = inject(AuthStateService);
  private readonly lobbies = inject(LobbyService);
  private readonly overlays = inject(Overlays);
  private readonly pictures = inject(GamePictures);
  private readonly text = texts();

  private readonly held = signal<FavoriteCasinoGames>({});
  /** What the player has marked since, until it is saved. */
  private readonly marks = signal<readonly Mark[]>([]);
  private readonly favorites = computed(() => this.marks().reduce(withMark, this.held()));
  /** What touches the platform's list does so one after the other. */
  private turn: Promise<void> = Promise.resolve();

  /** How far the casino's tabs are scrolled, which each of its pages shows anew. */
  currentScroll = 0;

  constructor() {
    whenSessionEnds(() => {
      this.held.set({});
      this.marks.set([]);
      this.turn = Promise.resolve();
    });
  }

  /** What is held stays when the platform doesn't answer. */
  populateUserFavoriteCasinoGames(): void {
    this.turn = this.turn.then(() => this.load().catch(() => undefined));
  }

  getFavoriteGames(): FavoriteCasinoGames {
    return this.favorites();
  }

  isFavorite(gameId: string, provider: string): boolean {
    return this.favorites()[gameId] === provider;
  }

  /**
   * Marks a game, or takes its mark away. Screens follow at once. It is saved on top of the list as the platform has
   * it then, as that holds what was marked elsewhere, and would lose whatever a save leaves out.
   */
  saveFavoriteCasinoGame({ casinoGame }: Pick<LobbyCasinoGame, 'casinoGame'>): Promise<void> {
    const mark = { game: casinoGame, isFavorite: !(casinoGame.gameId in this.favorites()) };
    this.marks.update((marks) => [...marks, mark]);
    this.turn = this.turn.then(() => this.save(mark));
    return this.turn;
  }

  /** Those games of a list that a kind of lobby shows, or any kind; follows what the operator has. */
  offeredGames(games: readonly LobbyCasinoGame[], implementation?: string): LobbyCasinoGame[] {
    const operator = {
      hasPicture: (game: CasinoGame) => this.pictures.has(game),
      tangenteOperator: AppConfig.icParams.tangenteGameOperatorId,
    };
    return games.filter(
      ({ casinoGame }) =>
        (!implementation || belongsIn(implementation, casinoGame)) && canBeShown(casinoGame, operator),
    );
  }

  private async load(): Promise<void> {
    const wasSignedIn = this.authState.isAuthenticated();
    const reply = this.lobbies
      .getFavoriteCasinoGameForUser()
      .pipe(timeout(LONGEST_ANSWER), this.whileSameUser());
    const games = await firstValueFrom(reply);
    // What a visitor is told is not the list of whoever signs in meanwhile.
    if (games && wasSignedIn) this.held.set(games);
  }

  private async save(mark: Mark): Promise<void> {
    if (!this.marks().includes(mark)) return;
    try {
      await this.load();
      const games = withMark(this.held(), mark);
      await firstValueFrom(
        this.lobbies.saveFavoriteCasinoGame(games).pipe(timeout(LONGEST_ANSWER), this.whileSameUser()),
      );
      this.held.set(games);
    } catch {
      if (this.marks().includes(mark))
        void this.overlays.toast({ message: this.text('casino.favorite_failed') });
    } finally {
      this.marks.update((marks) => marks.filter((held) => held !== mark));
    }
  }

  private whileSameUser<T>() {
    return takeUntil<T>(this.authState.sessionEnded());
  }
}

/** The list holds one game of each id, whoever provides it. */
function withMark(games: FavoriteCasinoGames, { game, isFavorite }: Mark): FavoriteCasinoGames {
  const others = Object.fromEntries(Object.entries(games).filter(([gameId]) => gameId !== game.gameId));
  return isFavorite ? { ...others, [game.gameId]: game.provider } : others;
}
