/*
 * Shows the games of one room in a strip that is rendered bit by bit. The lobby's games are
 * narrowed to those offered, joined with their open tables, then cut down to the room's own or the
 * favourites, and given to a growing list. Scrolling makes that list longer before its end comes
 * into view, and keeps the two signals that tell whether the strip stands at its start or end. The
 * buttons only scroll by one tile; the scroll event that follows updates the rest.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  ElementRef,
  inject,
  input,
  signal,
  viewChild,
} from '@angular/core';
import { RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import chevronBack from 'icons/chevron-back-outline.svg';
import chevronForward from 'icons/chevron-forward-outline.svg';
import { CasinoJackpotComponent } from '../../../casino/jackpots/casino-jackpot.component';
import { FaziJackpotComponent } from '../../../casino/jackpots/fazi-jackpot.component';
import { FaziJackpotService } from '../../../casino/jackpots/fazi-jackpot.service';
import { showsJackpots } from '../../../casino/jackpots/shows-jackpots';
import { GameTileComponent } from '../../../casino/lobby/game-tile.component';
import { LobbyHelperService } from '../../../casino/lobby/lobby-helper.service';
import type { CasinoHomeRoom } from '../../../casino/lobby/lobby-records';
import { gameKey, isLiveGame } from '../../../casino/lobby/lobby-rules';
import { withOpenTables } from '../../../casino/lobby/open-tables';
import { IconComponent } from '../../../core/ui/icon.component';
import { growingList } from '../../../core/view/growing-list';
import { ViewTypeService } from '../../../core/view/view-type.service';
import { gamesOfHomeRoom, slidesPerView } from './home-room';

/** Two views of the strip, so that a finger finds more games beyond the edge. */
const FIRST = { phone: 7, desktop: 13 };

/** A room of a lobby as one row that slides sideways. */
@Component({
  selector: 'wz-casino-home-room',
  imports: [
    CasinoJackpotComponent,
    FaziJackpotComponent,
    GameTileComponent,
    IconComponent,
    RouterLink,
    TranslatePipe,
  ],
  templateUrl: './casino-home-room.component.html',
  styleUrl: './casino-home-room.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CasinoHomeRoomComponent {
  readonly casinoHomeRoom = input.required<CasinoHomeRoom>();

  private readonly faziJackpots = inject(FaziJackpotService);
  private readonly helper = inject(LobbyHelperService);
  private readonly strip = viewChild.required<ElementRef<HTMLElement>>('strip');

  protected readonly showsOwn = computed(() => !!this.casinoHomeRoom().showJackpot && showsJackpots());
  protected readonly showsPartners = computed(
    () => !!this.casinoHomeRoom().showFaziJackpot && this.faziJackpots.isFaziJackpotActive(),
  );

  protected readonly viewType = inject(ViewTypeService);
  protected readonly isLiveGame = isLiveGame;
  protected readonly icons = { back: chevronBack, forward: chevronForward };
  /**
   * Never more than the room's own limit: on a desktop a limit of 4 gives 4, and one of 10 gives
   * 6.2.
   */
  protected readonly slidesPerView = computed(() =>
    slidesPerView(this.viewType.isViewTypeDesktop(), this.casinoHomeRoom().maxNumberOfGames),
  );
  protected readonly tables = withOpenTables(
    computed(() => this.helper.offeredGames(this.casinoHomeRoom().iLobby.lobbyCasinoGames ?? [], 'unified')),
  );
  /**
   * Each game is paired with its key, by which the list can tell the games apart.
   */
  private readonly games = computed(() => {
    const isFavorite = (gameId: string, provider: string) => this.helper.isFavorite(gameId, provider);
    const games = gamesOfHomeRoom(this.casinoHomeRoom(), this.tables.games(), isFavorite);
    return games.map((game) => ({ id: gameKey(game.casinoGame), game }));
  });
  /**
   * Read once, when the component is made. A later change of the view type alters slidesPerView,
   * but not how many games are added at a time.
   */
  private readonly first = this.viewType.isViewTypeDesktop() ? FIRST.desktop : FIRST.phone;
  protected readonly list = growingList(this.games, { first: this.first, step: this.first });
  /**
   * The gaps between the tiles in view, with a cut tile counted as one: 3.2 slides touch 4 tiles
   * and have 3 gaps, 6.2 have 6.
   */
  protected readonly gaps = computed(() => Math.ceil(this.slidesPerView()) - 1);
  protected readonly isAtStart = signal(true);
  private readonly isScrolledToEnd = signal(false);
  /**
   * A strip that fits whole may never send a scroll event, so the count decides too: 3 games at
   * 3.2 slides are at the end from the start.
   */
  protected readonly isAtEnd = computed(
    () => this.isScrolledToEnd() || this.games().length <= this.slidesPerView(),
  );

  protected onScroll(): void {
    const { scrollLeft, scrollWidth, clientWidth } = this.strip().nativeElement;
    this.isAtStart.set(scrollLeft < 1);
    // scrollLeft can be a fraction while the two widths are rounded, hence the tolerance of one
    // pixel. While the list has more games, the edge of the strip is not yet the end.
    this.isScrolledToEnd.set(!this.list.hasMore() && scrollLeft + clientWidth > scrollWidth - 1);
    // Grows when less than one further view is left. With a view of 360 and a strip of 1000
    // pixels, that is beyond a scrollLeft of 280.
    if (this.list.hasMore() && scrollLeft + 2 * clientWidth > scrollWidth) this.list.grow();
  }

  /**
   * The distance between the left edges of two neighbours holds the tile and its gap, such as 110
   * + 10 = 120 pixels, and is the same wherever the strip stands. With fewer than two tiles there
   * is nothing to measure or to move.
   */
  protected moveBy(slides: 1 | -1): void {
    const strip = this.strip().nativeElement;
    const [first, second] = strip.children;
    if (!first || !second) return;
    const step = second.getBoundingClientRect().left - first.getBoundingClientRect().left;
    strip.scrollBy({ left: slides * step });
  }
}
