/*
 * Carries taps on odds to the selected slip and tells the rest of the app what came of them. Each
 * way in waits until the slips are free, and then either toggles a tip or takes one off. After the
 * edit come the toast, the analytics and the event that a tip has changed. Reports describe the
 * slip as it was before the edit, so it is read first. The one state held here is the promise of
 * the newest toast.
 */
import { inject, Injectable } from '@angular/core';
import type { MatchListPosition } from '../core/analytics/match-list';
import { UserSteps } from '../core/analytics/user-steps';
import { Overlays } from '../core/overlays/overlays.service';
import { afterPaint } from '../core/view/after-paint';
import { LiveMatchHeader } from '../live/store/live-records';
import { BetPickGroup } from '../offer/catalogue/bet-catalogue';
import { BetPickService } from '../offer/catalogue/bet-pick.service';
import { EsMatch } from '../offer/es-match';
import { addTip, removeTip, replaceTip } from './slip/edits';
import { getMatchesAsArray, getMatchFromTicket, getTip, Ticket, TicketTip, tipKeyOf } from './slip/ticket';
import { Slips } from './slips.service';
import { ChangedTipInfo, TicketEvents } from './ticket-events';
import { slipMatchOf, TipBuilder } from './tip-builder.service';

type SpecialValue = string | null | undefined;

/** What a tap on a tip does to the slip, and who hears of it. */
@Injectable({ providedIn: 'root' })
export class TipTaps {
  private readonly betPicks = inject(BetPickService);
  private readonly events = inject(TicketEvents);
  private readonly overlays = inject(Overlays);
  private readonly slips = inject(Slips);
  private readonly steps = inject(UserSteps);
  private readonly tips = inject(TipBuilder);
  /**
   * Also serves as a mark: a toast that is about to open compares itself with this field to see
   * whether a newer one has come.
   */
  private toast?: Promise<HTMLIonToastElement | undefined>;

  addPrematch(
    tipType: number,
    odd: number | null | undefined,
    specialValue: SpecialValue,
    match: EsMatch,
    group: BetPickGroup | null,
    position?: Partial<MatchListPosition>,
  ): void {
    // An odd of 0 counts as none, like null and undefined.
    if (!odd) return;
    this.slips.whenFree(() => {
      this.toggle(match, this.tips.prematchTip(tipType, odd, specialValue, match, group), position);
    });
  }

  /**
   * True says that the catalogue knows the tip and that it was handed on. The slip may change
   * later, or not at all while a pay-in runs.
   */
  addPrematchFromUrl(tipType: number, odd: number, match: EsMatch): boolean {
    const group = this.betPicks.findBetPickGroupForTipType(tipType, match.sport);
    if (!group || !this.betPicks.getBetPickByKey(`${tipType}_${match.sport}`, group.id)) return false;
    // The group names the parameter under which the match keeps its line. It becomes text, as tips
    // hold their lines as strings.
    const specialValue = group.handicapParam ? match.params?.[group.handicapParam] : undefined;
    this.addPrematch(tipType, odd, specialValue?.toString(), match, group);
    return true;
  }

  addLive(
    tipType: number,
    specialValue: SpecialValue,
    match: LiveMatchHeader,
    group: BetPickGroup | null,
    position?: Partial<MatchListPosition>,
  ): void {
    this.slips.whenFree(() => {
      // Built after the wait, so that the odd is the one of the moment when the slip is edited.
      const tip = this.tips.liveTip(tipType, specialValue, match, group);
      if (tip) this.toggle(match, tip, position);
    });
  }

  /** `isReported` tells analytics that the user removed the tip on the slip itself. */
  remove(matchCode: number, tipKey: number, isReported = false): void {
    this.slips.whenFree(() => {
      this.takeOff(matchCode, tipKey, isReported);
    });
  }

  /** For when the slip itself comes into view, and shows what was added. */
  hideTipInfoToast(): void {
    // A toast still being opened is dismissed once it is there, and one that failed to open is
    // ignored.
    void this.toast?.then(
      (toast) => toast?.dismiss(),
      () => undefined,
    );
  }

  /** Adds the tip, takes it off when it is on the slip, or puts it in the place of another line of its pick. */
  private toggle(
    match: EsMatch | LiveMatchHeader,
    tip: TicketTip,
    position?: Partial<MatchListPosition>,
  ): void {
    const { matchCode } = match;
    const tipKey = tipKeyOf(tip);
    const before = this.slips.ticket();
    const held = getTip(getMatchFromTicket(before, matchCode), tipKey);
    // Undefined, null and an empty string count as the same line. With '2.5' on the slip, a tap on
    // '2.5' removes the tip, and a tap on '3.5' under the same key replaces it.
    const isSame = held !== undefined && (held.specialValue || null) === (tip.specialValue || null);
    const isChanged = this.slips.edit((ticket) => {
      if (isSame) return removeTip(ticket, matchCode, tipKey);
      return held ? replaceTip(ticket, matchCode, tip) : addTip(ticket, slipMatchOf(match), tip);
    });
    // An edit that changed nothing is told to nobody.
    if (!isChanged) return;
    if (!isSame) this.showTipInfoToast(this.tips.labelOf(tip, match));
    if (!held && !tip.isLive) this.steps.tell({ kind: 'match on slip', match });
    // A replaced tip is reported as the old one taken off: `held` goes out with `isTipAdded`
    // false.
    if (position) this.report(match, held ?? tip, held === undefined, position, before);
    this.events.tipChanged.next({ tipTypeId: tipKey, matchCode });
  }

  private takeOff(matchCode: number, tipKey: number, isReported: boolean): void {
    const ticket = this.slips.ticket();
    const match = getMatchFromTicket(ticket, matchCode);
    const tip = getTip(match, tipKey);
    if (!match || !tip) return;
    this.slips.edit((held) => removeTip(held, matchCode, tipKey));
    // `indexOf` compares objects, so the match must be searched in the very ticket that it was
    // read from, not in the edited one.
    const matchIndexFromList = getMatchesAsArray(ticket).indexOf(match);
    if (isReported) this.report({ ...match, matchCode }, tip, false, { matchIndexFromList }, ticket);
    this.events.tipChanged.next({ tipTypeId: tipKey, matchCode });
  }

  private report(
    match: ChangedTipInfo['match'],
    { odd, name, specialValue }: TicketTip,
    isTipAdded: boolean,
    position: Partial<MatchListPosition>,
    before: Ticket,
  ): void {
    const tipInfo = { value: odd, name, specialValue };
    const codes = getMatchesAsArray(before).map(({ code }) => code);
    // A match that was not on the slip yet gives -1, which is reported as 0.
    const indexOnSlip = Math.max(codes.indexOf(match.matchCode), 0);
    this.events.changedTipInfo.next({ match, isTipAdded, indexOnSlip, tipInfo, ...position });
  }

  private showTipInfoToast(message: string | null): void {
    if (!message) return;
    const cssClass = 'toast-add-match-to-ticket';
    // A skipped toast passes on the one before it. If A is showing, B is skipped and C opens, then
    // C's `last` is B's promise, which gives A, and A is dismissed.
    const last = this.toast;
    // Together with the tapped odd, it would hold up a slow phone.
    const next = afterPaint().then(async () => {
      // A link adds many at once: only the last one is told.
      if (this.toast !== next) return last;
      const toast = await this.overlays.toast({ message, duration: 2000, position: 'top', cssClass });
      void last?.then((one) => one?.dismiss());
      return toast;
    });
    // Set before the callback above can run, since promise callbacks wait for the current code to
    // end.
    this.toast = next;
  }
}
