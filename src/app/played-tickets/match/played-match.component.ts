/*
 * Prepares one match of a played ticket for its template: the score, live or from the ticket, and
 * a row of display values for each tip. The match code, as a signal, leads to the live header and
 * result; these count only after `liveResult` has checked that they belong to this ticket's round.
 * The tips are put together from the match, the ticket, the changes since it was paid in and the
 * installation's parameters. All of it is computed from the inputs, so nothing here needs to be
 * reset when another match comes in.
 */
import { DatePipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import cancelled from 'icons/remove-circle-outline.svg';
import lost from 'icons/close-circle.svg';
import open from 'icons/ellipse-outline.svg';
import won from 'icons/checkmark-circle.svg';
import { ParameterHelper } from '../../core/config/parameter-helper';
import { IconComponent } from '../../core/ui/icon.component';
import { liveHeader, liveResult } from '../../live/store/live-match';
import { LiveMessageProcessorService } from '../../live/store/live-message-processor.service';
import { LivePhaseComponent } from '../../live/rows/live-phase.component';
import { OddsFormatPipe } from '../../offer/odds/odds-format.pipe';
import { sportIcon } from '../../offer/rows/sport-icons';
import { isRunning, isUndecided, liveScore, playerScore, ticketScore } from './match-score';
import { ITicket, TicketStatusMatch, TicketStatusTipType } from '../played-ticket';
import { NO_CHANGES } from '../ticket-changes';
import { ValueBeforeComponent } from '../value-before.component';
import { ResultSwitchComponent } from '../result-switch.component';
import { lineOf, tipNames } from './tip-names';

/** By the status of a tip. */
const OUTCOMES: Partial<Record<number, { label: string; icon: string; name: string }>> = {
  1: { label: 'played_ticket.tip_won', icon: won, name: 'win' },
  0: { label: 'played_ticket.tip_open', icon: open, name: 'unknown' },
  2: { label: 'played_ticket.tip_cancelled', icon: cancelled, name: 'canceled' },
  [-1]: { label: 'played_ticket.tip_lost', icon: lost, name: 'loss' },
};

/** One match of a played ticket with what was bet on it. */
@Component({
  selector: 'wz-played-match',
  imports: [
    DatePipe,
    IconComponent,
    LivePhaseComponent,
    OddsFormatPipe,
    ResultSwitchComponent,
    TranslatePipe,
    ValueBeforeComponent,
  ],
  templateUrl: './played-match.component.html',
  styleUrl: './played-match.component.css',
  host: { '[class]': `'played-ticket-match--' + !!match().deleted` },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PlayedMatchComponent {
  readonly ticket = input.required<ITicket>();
  readonly match = input.required<TicketStatusMatch>();
  readonly isExpress = input(false);
  readonly canHearResults = input(false);
  /**
   * `tips` calls three functions of this for every tip, so the default has to supply them too and
   * can't be left undefined.
   */
  readonly changes = input(NO_CHANGES);

  private readonly store = inject(LiveMessageProcessorService);
  /**
   * Handed on as a signal because a required input can't be read yet while the fields are being
   * set up. It has to stand above `header` and `result`, which take it at that moment.
   */
  private readonly matchCode = computed(() => this.match().code);
  private readonly header = liveHeader(this.matchCode);
  private readonly result = liveResult(this.matchCode);

  protected readonly icon = computed(() => sportIcon(this.match().sport));
  protected readonly isRunning = computed(() => isRunning(this.match()));

  /** Match codes come back every round: only a match of the running one is this match. */
  protected readonly liveResult = computed(() => {
    const isThisMatch = !!this.header() && this.store.getCurrentRound() === this.ticket().round;
    // Once the match is decided on the ticket, a live record that is still there no longer counts,
    // and the score falls back to the ticket's.
    return isThisMatch && isUndecided(this.match()) ? this.result() : undefined;
  });
  /** A text, or a text key. */
  protected readonly score = computed(() => {
    const result = this.liveResult();
    // The live result wins as a whole: if its phase gives an empty text, the ticket's score
    // doesn't step in.
    return result ? liveScore(this.match().sport, result) : ticketScore(this.match());
  });

  protected readonly tips = computed(() => {
    const match = this.match();
    const { ticketType, betBuilder } = this.ticket();
    const { paidIn, isOddChanged, isSpecialChanged } = this.changes();
    // Only the boolean true switches this on; a text or a 1 would not.
    const usesPrematchNames =
      ParameterHelper.getParameterValue('USE_PREMATCH_TRANSLATIONS_FOR_LIVE') === true;
    const isFirstLive = match.ticketStatusTipType[0]?.live === true;
    // The first tip decides for the whole match, and the mark then goes to its live tips alone. On
    // a JBET ticket whose first tip is live, those get 'L' and the others null.
    const mark = isFirstLive ? { JBET: 'L', VBET: 'V', ZORB: null, KBET: null }[ticketType] : null;
    // Used for the tip as it is and as it was paid in, so that both have the same shape and can be
    // shown side by side.
    const shownOf = (tip: TicketStatusTipType) => ({
      odd: tip.odd,
      names: tipNames(tip, match, usesPrematchNames),
      line: lineOf(tip, usesPrematchNames),
    });
    // Without an earlier state, undefined is passed on and `before` stays empty.
    const shownBefore = (tip: TicketStatusTipType | undefined) => tip && shownOf(tip);
    // A tip without a status counts as 0, which is open. For a bet builder the outcome is left out
    // of every tip, and a status that `OUTCOMES` doesn't list has none either.
    return match.ticketStatusTipType.map((tip) => ({
      ...shownOf(tip),
      before: shownBefore(paidIn(tip, match.code)),
      mark: tip.live ? mark : null,
      league: !tip.live && [3, 4].includes(match.ticketPrintType) ? match.leagueName : null,
      playerScore: tip.live
        ? null
        : playerScore(match, tip.scoreTypes, ParameterHelper.getIcParameterValue('score_types_arr')),
      outcome: betBuilder ? undefined : OUTCOMES[tip.status ?? 0],
      isOddChanged: isOddChanged(tip, match.code),
      isLineChanged: isSpecialChanged(tip, match.code),
    }));
  });
}
