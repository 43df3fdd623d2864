/*
 * Shows one tip as a button with its caption and odd, and puts it on the slip or takes it off when
 * clicked. The texts come from the bet definition found by tip type and sport, filled with the
 * special value and the names of the match. Kick-off locks the tip: its odd is no longer shown,
 * and a click can then only remove it.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { MatchListCategory } from '../../core/analytics/match-list';
import { PlatformTime } from '../../core/platform-time';
import { pickKey } from '../../ticket/slip/picks';
import { SlipSummary } from '../../ticket/slip-summary';
import { BetPickGroup } from '../catalogue/bet-catalogue';
import { BetPickService } from '../catalogue/bet-pick.service';
import { EsMatch } from '../es-match';
import { oddsText } from '../odds/odds-text';
import { PrematchBetService } from '../odds/prematch-bet.service';

/** One tip of a prematch match with its odd. */
@Component({
  selector: 'wz-odd',
  templateUrl: './odd-button.html',
  styleUrl: './odd-button.css',
  host: { '(click)': 'addTipToTicket()', '[class.locked]': 'isLocked()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PrematchOddComponent {
  readonly match = input.required<EsMatch>();
  readonly tipTypeCode = input.required<number>();
  readonly oddValue = input.required<number | null>();
  readonly specValue = input<string | null>(null);
  readonly betPickGroup = input<BetPickGroup | null>(null);
  /** Follows the caption. */
  readonly displaySpecifiers = input<string | null>(null);
  /** Whether the special value follows the caption as it is. */
  readonly showSpecVal = input(true);
  readonly matchListCategory = input<MatchListCategory>();
  readonly matchIndexFromList = input(0);

  private readonly bets = inject(PrematchBetService);
  private readonly betPicks = inject(BetPickService);
  private readonly slip = inject(SlipSummary);
  private readonly time = inject(PlatformTime);
  /**
   * Looked up by a key such as 1_S, within the given group if there is one. Without a definition,
   * label and caption are filled from undefined.
   */
  private readonly betPick = computed(() =>
    this.betPicks.getBetPickByKey(`${this.tipTypeCode()}_${this.match().sport}`, this.betPickGroup()?.id),
  );
  /** "NULL" stands for none. */
  private readonly ownSpecValue = computed(() => (this.specValue() === 'NULL' ? null : this.specValue()));

  protected readonly isLocked = computed(() => this.time.hasPassed(this.match().kickOffTime));
  /**
   * A locked tip is drawn like one without an odd, even if the match still carries a value.
   */
  protected readonly oddText = computed(() => oddsText(this.isLocked() ? null : this.oddValue()));
  protected readonly getLabel = computed(() => this.filled(this.betPick()?.label));
  private readonly getCaption = computed(() => this.filled(this.betPick()?.caption));
  /**
   * Parts that are false, null or empty drop out, so no stray brackets or spaces remain: the
   * caption Over with the special value 2.5 and no specifiers gives Over (2.5).
   */
  protected readonly tipText = computed(() => {
    const specValue = this.showSpecVal() && this.ownSpecValue();
    const specifiers = this.displaySpecifiers();
    return [this.getCaption(), specValue && `(${specValue})`, specifiers && `(${specifiers})`]
      .filter(Boolean)
      .join(' ');
  });

  /**
   * Asks with the special value as given, "NULL" included, which is also how a tip is added.
   */
  protected readonly isActive = computed(() =>
    this.slip.hasTipTypeForMatch(this.match().matchCode, this.tipTypeCode(), this.specValue()),
  );

  /** A tip that can no longer be played can still be taken off the slip. */
  protected addTipToTicket(): void {
    // Read once, so that the callback below does what this check allowed even if the match kicks
    // off in between.
    const isLocked = this.isLocked();
    // A locked tip goes on only if it is on the slip, an open one only if it has an odd; null and
    // 0 both stop it.
    if (isLocked ? !this.isActive() : !this.oddValue()) return;
    // As they are now: until the slip is there, the row may show another market.
    const [match, tipType, odd] = [this.match(), this.tipTypeCode(), this.oddValue()];
    const [line, group] = [this.specValue(), this.betPickGroup()];
    const position = {
      matchListCategory: this.matchListCategory(),
      matchIndexFromList: this.matchIndexFromList(),
    };
    this.slip.change(
      (tickets) => {
        if (isLocked) tickets.removeTip(match.matchCode, tipType);
        else tickets.addPrematchTipToTicket(tipType, odd, line, match, group, position);
      },
      pickKey('tip', match.matchCode, tipType, line),
    );
  }

  private filled(template: string | undefined): string {
    const { home, away, leagueName } = this.match();
    // A template is filled with 1 where the tip has no special value.
    const specifiers = this.ownSpecValue() ?? '1';
    return this.bets.getBetPickOrGroupName(template, specifiers, home, away, leagueName) ?? '';
  }
}
