/*
 * Gathers what the start page of the casino draws and turns it into signals for the template.
 * Pictures and the configuration of the rooms arrive as streams; computed values derive slides,
 * rooms, a label and the games of the week from them. Until a stream has answered, its signal is
 * undefined, and each derived value falls back to an empty list or a translated text. So the page
 * can draw at once and fill up as replies come in.
 */
import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { GameOpener } from '../../../casino/game-opener.service';
import { CasinoJackpotSlideComponent } from '../../../casino/jackpots/casino-jackpot-slide.component';
import { CasinoJackpotComponent } from '../../../casino/jackpots/casino-jackpot.component';
import { casinoJackpots } from '../../../casino/jackpots/casino-jackpots';
import { FaziJackpotSlideComponent } from '../../../casino/jackpots/fazi-jackpot-slide.component';
import { outsideJackpots } from '../../../casino/jackpots/outside-jackpots';
import { LobbyService } from '../../../casino/lobby/lobby.service';
import { WinnersCasinoListComponent } from '../../../casino/winners/winners-casino-list.component';
import { WinnersLineComponent } from '../../../casino/winners/winners-line.component';
import { ImageService } from '../../../core/images/image.service';
import { PlatformTime } from '../../../core/platform-time';
import { texts } from '../../../core/texts/texts';
import { LoadStateComponent } from '../../../core/ui/load-state.component';
import { SlideDirective, SliderComponent } from '../../../core/ui/slider.component';
import { ViewTypeService } from '../../../core/view/view-type.service';
import { CasinoHomeRoomComponent } from './casino-home-room.component';
import { GameOfTheWeekComponent } from './game-of-the-week.component';
import { isImageExpired, withGames } from './top-games';

/** As many winners as stand beside two rooms. */
const WINNERS = 6;

/** The start page of the casino: promotions, the game of the week, and the rooms that the operator puts first. */
@Component({
  selector: 'wz-casino-start',
  imports: [
    CasinoHomeRoomComponent,
    CasinoJackpotComponent,
    CasinoJackpotSlideComponent,
    FaziJackpotSlideComponent,
    GameOfTheWeekComponent,
    LoadStateComponent,
    NgTemplateOutlet,
    SlideDirective,
    SliderComponent,
    TranslatePipe,
    WinnersCasinoListComponent,
    WinnersLineComponent,
  ],
  templateUrl: './casino-start.component.html',
  styleUrl: './casino-start.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CasinoStartComponent {
  protected readonly games = inject(GameOpener);
  protected readonly jackpots = casinoJackpots();
  /** Below all else, as an outside feed may take its time. */
  protected readonly partnerJackpots = outsideJackpots();
  protected readonly viewType = inject(ViewTypeService);
  private readonly text = texts();
  private readonly images = inject(ImageService);
  private readonly lobbies = inject(LobbyService);
  private readonly time = inject(PlatformTime);
  /**
   * Field initialisers run from top to bottom, and this one uses the image service at once. It has
   * to stay below the injected services.
   */
  private readonly promotions = toSignal(this.images.getCasinoImages());
  private readonly topGames = toSignal(this.images.getTopgameImages());

  protected readonly mostWinners = WINNERS;
  protected readonly configuration = toSignal(this.lobbies.getCasinoHomeRoomsConfiguration());
  protected readonly rooms = computed(() => this.configuration()?.casinoHomeRooms ?? []);
  protected readonly reply = this.lobbies.homeLoad;
  /**
   * An empty label counts as none, because || passes over '' as well as undefined. The translated
   * text then takes its place.
   */
  protected readonly winnersLabel = computed(
    () => this.configuration()?.winnersLabel || this.text('contest.winners_info'),
  );
  /**
   * Each picture becomes a slide, whether or not it is about a game. The helper gets a list of one
   * entry and gives back one game or none, so a picture without a game keeps its place with an
   * undefined game. Three pictures, one of them with a game, make three slides.
   */
  protected readonly slides = computed(() =>
    (this.promotions()?.ImageWithTranslations ?? []).map((entry) => ({
      game: withGames([entry])[0]?.game,
      address: this.images.getImageSrc(entry.iImage.id, entry.iImage.fileType),
    })),
  );
  /**
   * Here a picture without a game drops out, unlike in the slides. Expiry is strict: at time 1000
   * a picture that expires at 1000 still shows, and one that expires at 999 is gone. A null date
   * counts as 0 and so as long past, while an undefined date never expires.
   */
  protected readonly gamesOfTheWeek = computed(() =>
    withGames(this.topGames()?.ImageWithTranslations ?? []).filter(
      ({ image }) => !isImageExpired(image, this.time.now()),
    ),
  );
}
