/*
 * Draws the odds of one market for one live match, and changes the slip when an odd is tapped. The
 * line is chosen from the current odds and the market; the template holds it once as `line` and
 * hands it to the codes, the values and the tap, so these agree with each other. The names are
 * computed apart from the values: new odds reach them only when they change the line.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { MatchListCategory } from '../../core/analytics/match-list';
import { VibrationService } from '../../core/device/vibration.service';
import { PlacedGroup } from '../../offer/catalogue/bet-pages';
import { BetPickService } from '../../offer/catalogue/bet-pick.service';
import { PrematchBetService } from '../../offer/odds/prematch-bet.service';
import { SpecifiersService } from '../../offer/odds/specifiers.service';
import { getColumnCount, specialValuePlace } from '../../offer/rows/odds-line.service';
import { SpecialValueColumnComponent } from '../../offer/rows/special-value-column.component';
import { SlipSummary } from '../../ticket/slip-summary';
import type { LiveOddsNow } from '../store/live-match';
import { LiveMatchHeader } from '../store/live-records';
import { LiveHelperService } from './live-helper.service';
import { LiveOddComponent } from './live-odd.component';

/** The odds of one market in a live row. Of several lines it shows the one that the bet page's rule chooses. */
@Component({
  selector: 'wz-live-bets-top-group',
  imports: [LiveOddComponent, SpecialValueColumnComponent],
  template: `
    @let place = specialValuePlace();
    <!-- A tap bets on the line that is drawn, also when another one is about to take its place. -->
    @let line = specValue();
    <div class="odds odds-{{ place }} oddsGroupCount-{{ columnCount() }}">
      @if (place === 'L') {
        <wz-special-value-column [specialValue]="specialValueText()" />
      }
      @for (pick of picks(); track pick.tipType) {
        <wz-live-odd
          [matchCode]="liveMatch().matchCode"
          [liveBetPickCode]="getBetPickCode(pick.tipType, line)"
          [specValue]="line"
          [oddValue]="getTipTypeDataValue(pick.tipType, line)"
          [isNews]="odds().isNews"
          [caption]="pick.caption"
          [label]="pick.label"
          [displaySpecifiers]="pick.displaySpecifiers"
          [locked]="locked()"
          (click)="addLiveTipToTicket(pick.tipType, line)"
        />
        @if ($first && place === 'C') {
          <wz-special-value-column [specialValue]="specialValueText()" />
        }
      }
      @if (place === 'R') {
        <wz-special-value-column [specialValue]="specialValueText()" />
      }
    </div>
  `,
  styleUrl: '../../offer/rows/odds-line.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LiveBetsTopGroupComponent {
  readonly liveMatch = input.required<LiveMatchHeader>();
  readonly odds = input.required<LiveOddsNow>();
  readonly betPickGroup = input.required<PlacedGroup>();
  /**
   * Passed on to each odd for display, and checked again on a tap, since the click handler sits on
   * the element whatever it shows.
   */
  readonly locked = input.required<boolean>();
  /**
   * This and the index aren't drawn. They go to the slip with a tip, to tell from which list and
   * place it came.
   */
  readonly category = input.required<MatchListCategory>();
  readonly matchIndexFromList = input.required<number>();

  private readonly betPicks = inject(BetPickService);
  private readonly helper = inject(LiveHelperService);
  private readonly prematchBets = inject(PrematchBetService);
  private readonly slip = inject(SlipSummary);
  private readonly specifiers = inject(SpecifiersService);
  private readonly vibration = inject(VibrationService);

  /**
   * "L" puts the column of the line before the odds, "C" after the first one and "R" after the
   * last. Any other place draws no column.
   */
  protected readonly specialValuePlace = computed(() => specialValuePlace(this.betPickGroup()));
  protected readonly columnCount = computed(() => getColumnCount(this.betPickGroup()));

  /** Null for the line without one, which is all that a market without a parameter for it has. */
  protected readonly specValue = computed(() => {
    // Markets without a `handicapParam` end here with null and never read the odds, so new odds
    // don't make them compute again. For the others the helper chooses among the lines in
    // `betMap`, by the `algType` of the market.
    const group = this.betPickGroup();
    if (!group.handicapParam) return null;
    const rule = { specialBetValueAlgType: group.algType };
    return this.helper.getSpecValueForGroup(this.odds().betMap, group, rule);
  });
  protected readonly specialValueText = computed(() => {
    // The teams and the league are passed along because the template of a market may name them as
    // well as the line.
    const { home, away, leagueName } = this.liveMatch();
    const template = this.betPickGroup().displaySpecifiers;
    return this.prematchBets.getDisplaySpecifiers(template, this.specValue(), home, away, leagueName);
  });

  /** The names, which odds don't change. */
  protected readonly picks = computed(() => {
    // Reads the line through `filled`, so the names are made anew when the line changes. An update
    // of the odds that leaves the line as it was keeps the same objects.
    const { id, sport, tipTypes, specialValuePosition } = this.betPickGroup();
    return tipTypes.map((tipType) => {
      // The key joins tip type and sport, as in "12_S" for type 12 and sport S. Caption and label
      // are looked up with the sport and id of the market, the specifiers with the sport of the
      // match and no id.
      const pick = this.betPicks.getBetPickByKey(`${tipType}_${sport}`, id);
      const ofMatch = this.betPicks.getBetPickByKey(`${tipType}_${this.liveMatch().sport ?? ''}`);
      return {
        tipType,
        caption: this.filled(pick?.caption),
        label: this.filled(pick?.label),
        displaySpecifiers:
          specialValuePosition === 'I' ? this.specifiersOf(ofMatch?.displaySpecifiers) : null,
      };
    });
  });

  /**
   * Takes the line from the template instead of reading `specValue`, so a cell and its tap speak
   * of the same line. Null means that there is no odd to play.
   */
  protected getTipTypeDataValue(tipType: number, line: string | null): number | null {
    return this.helper.getTipTypeDataValue(tipType, line, this.odds().betMap);
  }

  protected getBetPickCode(tipType: number, line: string | null): number | null {
    return this.helper.getBetPickCode(tipType, line, this.odds().betMap);
  }

  /** A tip whose odd can no longer be played can still be taken off the slip. */
  protected addLiveTipToTicket(tipType: number, line: string | null): void {
    // Comes first, so a tap on a locked market does nothing at all, not even vibrate.
    if (this.locked()) return;
    this.vibration.vibrateOnce();
    const match = this.liveMatch();
    const pickCode = this.getBetPickCode(tipType, line);
    // Without a code the tip can't be named on the slip, so the tap ends here. A missing odd alone
    // doesn't end it, because the tip may have to be taken off.
    if (pickCode === null) return;
    // Both questions are answered before the slip is changed, from the odds and the slip as they
    // are at the tap. The line counts too: the same pick on another line is asked for separately.
    const isOnSlip = this.slip.hasLiveBetPickCodeForMatch(match.matchCode, pickCode, line);
    const isPlayable = this.getTipTypeDataValue(tipType, line) !== null;
    this.slip.change((tickets) => {
      // Only a tip that is on the slip and has lost its odd is removed here. One that is on the
      // slip and still playable goes on to `addLiveTipToTicket`, like a new one.
      if (isOnSlip && !isPlayable) {
        tickets.removeTip(match.matchCode, pickCode);
        return;
      }
      tickets.addLiveTipToTicket(tipType, line, match, this.betPickGroup(), {
        matchListCategory: this.category(),
        matchIndexFromList: this.matchIndexFromList(),
      });
    });
  }

  /** Without a line, as between two of them, nothing stands in its place. */
  private filled(template: string | undefined): string {
    const { home, away, leagueName } = this.liveMatch();
    // The template may be undefined when no pick was found for the key. A missing line is passed
    // as a blank and not as null.
    const filled = this.specifiers.getBetPickOrGroupName(
      template,
      this.specValue() ?? ' ',
      home,
      away,
      leagueName,
    );
    // Trimming takes away the blank of a missing line where it stands at either end of the name. A
    // name that can't be made becomes an empty text, so the odds get a string in any case.
    return filled?.trim() ?? '';
  }

  private specifiersOf(template: string | null | undefined): string | null {
    // Used only where the special value has position "I", inside the odds. Unlike in `filled`, a
    // missing line is passed on as null, and the result may be null too.
    const { home, away, leagueName } = this.liveMatch();
    return this.specifiers.getDisplaySpecifiers(template, this.specValue(), home, away, leagueName);
  }
}
