/*
 * Offers a live table for play at one of its limits. The limits come with the game or, when the
 * limits input is set, from the tables that withOpenTables yields for it. A tap on play shows or
 * hides the choice where there are limits and starts the game where there are none; login then
 * hands a copy of the game with the chosen limit to GameStart.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { TranslatePipe } from '@ngx-translate/core';
import { texts } from '../../core/texts/texts';
import type { GameOrigin } from '../casino-game';
import { GameStart } from './game-start.service';
import type { LobbyCasinoGame } from './lobby-records';
import { isVivoTable } from './lobby-rules';
import { withOpenTables } from './open-tables';
import { PlayFrameComponent } from './play-frame.component';
import { limitsText } from './table-limits';

/** What can be done with a live table: it is played at one of its limits. */
@Component({
  selector: 'wz-live-casino-play',
  imports: [IonButton, IonSpinner, PlayFrameComponent, TranslatePipe],
  templateUrl: './live-casino-play.component.html',
  styleUrl: './live-casino-play.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LiveCasinoPlayComponent {
  readonly game = input.required<Pick<LobbyCasinoGame, 'casinoGame'>>();
  readonly backgroundImageUrl = input<string | null>();
  /** The three are the operator's, for a game that is promoted. */
  readonly gameOfTheWeekLabel = input<string | null>();
  readonly gameOfTheWeekInfo = input<string | null>();
  readonly gameOfTheWeekInfoLink = input<string | null>();
  readonly origin = input<GameOrigin>();
  /** Whether the game comes without its limits. */
  readonly limits = input(false);

  private readonly games = inject(GameStart);
  private readonly text = texts();

  /**
   * An empty list when the game brings its own limits, so there is nothing to look up for it.
   */
  private readonly unknown = computed(() => (this.limits() ? [this.game()] : []));
  protected readonly tables = withOpenTables(this.unknown);
  private readonly casinoGame = computed(() => this.game().casinoGame);
  /**
   * While no table has been found, this is an empty list rather than undefined, so the members
   * below can count it and take its first entry.
   */
  protected readonly offered = computed(
    () => (this.limits() ? this.tables.games()[0]?.casinoGame : this.casinoGame())?.limits ?? [],
  );
  /**
   * Having no limits closes a Vivo table only. Another table without limits can still be started
   * by play().
   */
  protected readonly isClosed = computed(() => isVivoTable(this.casinoGame()) && this.offered().length === 0);
  protected readonly showLimit = signal(false);

  protected readonly limitsText = limitsText;
  protected readonly name = computed(() => {
    const { gameId, gameName } = this.casinoGame();
    const name = [this.gameOfTheWeekLabel(), gameName].filter(Boolean).join(' – ');
    // The table's number is what follows the last underscore: "abc_12" gives "12". Without an
    // underscore, lastIndexOf returns -1, the slice starts at 0 and the whole id is shown.
    return this.text('casino.table', { name, id: gameId.slice(gameId.lastIndexOf('_') + 1) });
  });

  protected play(): void {
    if (this.offered().length > 0) this.showLimit.update((isShown) => !isShown);
    else this.login(false);
  }

  /** Without a choice, at the first limit. */
  protected login(demo: boolean, limitId = this.offered()[0]?.limitID ?? null): void {
    // The limit goes into a copy, so the game in the input keeps its record unchanged. With no
    // limits at all, selectedLimitId is null.
    void this.games.start({ ...this.casinoGame(), selectedLimitId: limitId }, demo, this.origin());
  }
}
