/*
 * Turns the home pictures into slides, and adds a match with its odds to those that name one. New
 * pictures, a new timesAsked or new bet definitions start one request for all the matches, once
 * each of the three has a value; switchMap drops a request that is still running. Errors are
 * caught inside the inner stream, so a failure leaves the outer one alive for the next try. The
 * slides are computed from pictures and matches together, so pictures show before any odds arrive.
 */
import { DatePipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { catchError, combineLatest, EMPTY, switchMap } from 'rxjs';
import { GameOpener, gameOf } from '../../../casino/game-opener.service';
import { ImageWithTranslations } from '../../../core/images/image-set';
import { ImageService } from '../../../core/images/image.service';
import { PictureLinkComponent } from '../../../core/images/picture-link.component';
import { SlideDirective, SliderComponent } from '../../../core/ui/slider.component';
import { BetPickService } from '../../../offer/catalogue/bet-pick.service';
import { PrematchService } from '../../../offer/client/prematch.service';
import { EsMatch } from '../../../offer/es-match';
import { PrematchBetService } from '../../../offer/odds/prematch-bet.service';
import { flatSpecialValue } from '../../../offer/odds/special-value';
import { PrematchOddComponent } from '../../../offer/rows/prematch-odd.component';
import { getMatchesWithTipTypes, tipTypesOf } from './home-banner-matches';

/**
 * Partial, because a picture can name a match that the answer does not contain.
 */
type MatchesById = Partial<Record<string, EsMatch>>;

/** The pictures of the home page, some of them with a match and its odds. */
@Component({
  selector: 'wz-home-banner-slides',
  imports: [
    DatePipe,
    PictureLinkComponent,
    PrematchOddComponent,
    SlideDirective,
    SliderComponent,
    TranslatePipe,
  ],
  templateUrl: './home-banner-slides.component.html',
  styleUrls: ['../../../offer/rows/odds-line.css', './home-banner-slides.component.css'],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class HomeBannerSlidesComponent {
  readonly homeImages = input.required<ImageWithTranslations[]>();
  /** The matches are asked for again whenever it changes. */
  readonly timesAsked = input(0);

  private readonly bets = inject(PrematchBetService);
  private readonly betPicks = inject(BetPickService);
  protected readonly games = inject(GameOpener);
  private readonly images = inject(ImageService);
  private readonly prematch = inject(PrematchService);
  private readonly translate = inject(TranslateService);

  /** By id. Those that are shown stay when a request fails. New bet definitions can mean a new language. */
  private readonly matches = toSignal<MatchesById, MatchesById>(
    combineLatest([
      toObservable(this.homeImages),
      toObservable(this.timesAsked),
      this.betPicks.isBetPickDataReady(),
    ]).pipe(
      switchMap(([images]) =>
        this.prematch
          .getMatchesForTipTypes(this.translate.getCurrentLang() ?? 'en', getMatchesWithTipTypes(images))
          .pipe(catchError(() => EMPTY)),
      ),
    ),
    { initialValue: {} },
  );

  protected readonly slides = computed(() =>
    this.homeImages().map((entry) => {
      const { iImage } = entry;
      // Undefined for a picture without a match and until the answer is there; the slide then has
      // no odds but keeps its picture.
      const match = this.matches()[iImage.matchId ?? ''];
      return {
        image: iImage,
        game: gameOf(entry),
        address: this.images.getImageSrc(iImage.id, iImage.fileType),
        match,
        odds: match ? this.getOdds(match, tipTypesOf(iImage)) : [],
      };
    }),
  );

  /** Each tip type in the first market of the match's own page that has it. */
  private getOdds(match: EsMatch, tipTypes: number[]) {
    // The order of these groups matters: find below takes the first one that lists the tip type,
    // even if a later one lists it too.
    const groups = this.betPicks.getPlacedGroups('MOBILE_PREMATCH_SPECIAL', match.sport);
    return tipTypes
      .sort((one, other) => one - other)
      .flatMap((tipType) => {
        const group = groups.find((one) => one.tipTypes.includes(tipType));
        const oddValue = group && this.bets.getOddValue(match, tipType, group);
        // Drops a tip type that has no market or no odds, so "9#2#1" with no market for 9 leaves 1
        // and 2.
        if (!oddValue) return [];
        const { betMap, home, away, leagueName } = match;
        // A match with a betMap has its line picked from the map, as in "total=2.5"; any other
        // match has a flat value, as in "3.5".
        const specValue = betMap ? this.bets.getPMSpecValue(betMap, group) : flatSpecialValue(match, group);
        const template = this.betPicks.getBetPickByKey(
          `${tipType}_${match.sport}`,
          group.id,
        )?.displaySpecifiers;
        // Only a betMap line needs the pick's template to become readable: "{total}" turns
        // "total=2.5" into 2.5. A flat value is shown as it is.
        const displaySpecifiers = betMap
          ? this.bets.getDisplaySpecifiers(template, specValue, home, away, leagueName)
          : specValue;
        // specValue goes along unformatted beside the text to show, since the bet needs the line
        // itself.
        return [{ tipType, group, oddValue, specValue, displaySpecifiers }];
      });
  }
}
