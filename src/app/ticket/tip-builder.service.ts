/*
 * Builds the tip that a tapped odd stands for, and the slip's own record of its match. A pre-match
 * tip takes its odd from the caller, a live one reads it from the live store. Both then look up
 * the pick in the catalogue and go through one shared step that fills the name templates with the
 * line and the teams. The results are plain objects: putting them on a slip is left to the caller.
 */
import { inject, Injectable } from '@angular/core';
import { AppConfig } from '../core/config/app-config';
import { LiveHelperService } from '../live/odds/live-helper.service';
import { LiveMessageProcessorService } from '../live/store/live-message-processor.service';
import { LiveMatchHeader } from '../live/store/live-records';
import { BetPick, BetPickGroup } from '../offer/catalogue/bet-catalogue';
import { BetPickService } from '../offer/catalogue/bet-pick.service';
import { EsMatch } from '../offer/es-match';
import { NameFiller } from '../offer/odds/name-template';
import { PrematchBetService } from '../offer/odds/prematch-bet.service';
import { SpecifiersService } from '../offer/odds/specifiers.service';
import { TicketMatch, TicketTip } from './slip/ticket';

type OfferedMatch = EsMatch | LiveMatchHeader;

/** Turns a tapped odd into a tip, with the names that it has at that moment. */
@Injectable({ providedIn: 'root' })
export class TipBuilder {
  private readonly betPicks = inject(BetPickService);
  private readonly liveHelper = inject(LiveHelperService);
  private readonly liveStore = inject(LiveMessageProcessorService);
  /**
   * Both fillers are taken off their services and called as bare functions, so they must work
   * without `this`.
   */
  private readonly fillPrematch = inject(PrematchBetService).getBetPickOrGroupName;
  private readonly fillLive = inject(SpecifiersService).getBetPickOrGroupName;

  prematchTip(
    tipType: number,
    odd: number,
    specialValue: string | null | undefined,
    match: EsMatch,
    group: BetPickGroup | null,
  ): TicketTip {
    const special = givenValue(specialValue);
    // Without a pick the tip is still built, and its two codes stay undefined.
    const pick = this.pick(tipType, match, group);
    return {
      ...this.namesOf(pick, special, match, group, this.fillPrematch),
      code: tipType,
      odd,
      specialBetValueType: null,
      handicapParamDisplay: special,
      betPickCode: pick ? Number(pick.betPickCode) : undefined,
      betCode: pick ? Number(pick.betCode) : undefined,
      isLive: false,
    };
  }

  /** Null while nobody can bet on it. */
  liveTip(
    tipType: number,
    specialValue: string | null | undefined,
    match: LiveMatchHeader,
    group: BetPickGroup | null,
  ): TicketTip | null {
    const betMap = this.liveStore.getLiveBetMap(match.matchCode);
    // The live map is searched with the value as it came, 'NULL' included; the names below use the
    // cleaned one.
    const odd = this.liveHelper.getTipTypeDataValue(tipType, specialValue, betMap);
    if (odd === null) return null;
    const pick = this.pick(tipType, match, group);
    const special = givenValue(specialValue);
    const names = this.namesOf(pick, special, match, group, this.fillLive);
    // `name` has to follow the spread, or the label that replaces an empty caption would be
    // overwritten.
    return {
      ...names,
      name: names.name || this.fill(this.fillLive, pick?.label, special, match),
      code: tipType,
      liveBetPickCode: this.liveHelper.getBetPickCode(tipType, specialValue, betMap),
      odd,
      isLive: true,
    };
  }

  /** What a toast says of a tip that joins the slip. */
  labelOf({ code, specialValue = null, isLive }: TicketTip, match: OfferedMatch): string | null {
    // No group is known here, so the pick is looked up by tip type and sport alone. Live tips
    // prefer the label to the caption, the reverse of `liveTip`.
    const pick = this.pick(code, match, null);
    return isLive
      ? this.fill(this.fillLive, pick?.label || pick?.caption, specialValue, match)
      : this.fill(this.fillPrematch, pick?.label, specialValue, match);
  }

  /**
   * Tip type 1 in sport 'S' is looked up as '1_S', and without a sport as '1_'.
   */
  private pick(tipType: number, { sport }: OfferedMatch, group: BetPickGroup | null): BetPick | null {
    return this.betPicks.getBetPickByKey(`${tipType}_${sport ?? ''}`, group?.id);
  }

  /**
   * A line of '2.5' is kept as it is in `specialValue` and `handicapParam`. Without a line the
   * first is null and the second the text 'NULL', and both specifier texts stay null.
   */
  private namesOf(
    pick: BetPick | null,
    special: string | null,
    match: OfferedMatch,
    group: BetPickGroup | null,
    filler: NameFiller,
  ): Omit<TicketTip, 'code' | 'odd' | 'isLive'> {
    const bet = this.betPicks.getBetByCode(pick?.betCode ?? null);
    // Some installations bet on groups, others on the bets behind them.
    const ownGroup = AppConfig.icParams.useBetPickGroupNameInTicket === 'true' ? group : null;
    // A group that is in use also gives the id and the name; otherwise the bet behind the pick
    // does, and `betPickGroupId` is null.
    const market = ownGroup ?? bet;
    const fill = (template?: string | null) => this.fill(filler, template, special, match);
    return {
      name: fill(pick?.caption),
      specialValue: special,
      tipTypeGroupId: ownGroup?.id ?? (pick ? Number(pick.betCode) : null),
      tipTypeGroupName: fill(ownGroup?.name ?? bet?.caption),
      handicapParam: special ?? 'NULL',
      betPickDisplaySpecifiers: special && fill(pick?.displaySpecifiers),
      betDisplaySpecifiers: special && fill(market?.displaySpecifiers),
      betPickGroupId: ownGroup?.id ?? null,
      tipTypeCode: pick?.tipTypeCode,
    };
  }

  private fill(
    filler: NameFiller,
    template: string | null | undefined,
    special: string | null,
    { home, away, leagueName }: OfferedMatch,
  ): string | null {
    return filler(template, special, home, away, leagueName);
  }
}

/**
 * Undefined, an empty string and the text 'NULL' all mean no line. The text '0' is a line and is
 * kept.
 */
const givenValue = (specialValue: string | null | undefined): string | null =>
  specialValue && specialValue !== 'NULL' ? specialValue : null;

export function slipMatchOf(match: OfferedMatch): TicketMatch {
  // The live store doesn't know them.
  const { leagueType, ticketPrintType, leagueRiskLevel, conditions }: Partial<EsMatch> = match;
  // The tip is not in here: `toggle` hands it to `addTip` beside this record.
  return {
    code: match.matchCode,
    home: match.home,
    away: match.away,
    leagueType,
    round: match.round,
    leagueName: match.leagueName,
    ticketPrintType,
    leagueRiskLevel,
    sport: match.sport,
    kickOffTime: match.kickOffTime,
    conditions,
    leagueId: match.leagueId,
    bonusDisabled: match.bonusDisabled,
    tipTypes: [],
    messages: [],
  };
}
