import { computed, inject, Injectable } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Observable } from 'rxjs';
import type { MatchListPosition } from '../analytics/match-list';
import { AuthStateService } from '../core/session/auth-state.service';
import { LiveMatchHeader } from '../live/store/live-records';
import { BetPickGroup } from '../offer/catalogue/bet-catalogue';
import { BetPickService } from '../offer/catalogue/bet-pick.service';
import { EsMatch } from '../offer/es-match';
import { ExpressPayInService } from './express/express-pay-in.service';
import { PayInService } from './pay-in/pay-in.service';
import * as edits from './slip/edits';
import { ITicket } from '../played-tickets/played-ticket';
import { checkTicketForCopy, matchesToCopy } from './slip/copy-ticket';
import * as slip from './slip/ticket';
import { calculateTax } from './slip/totals';
import { SlipSummary } from './slip-summary';
import { Slips } from './slips.service';
import { ChangedTipInfo, TicketEvents, TicketTipChange } from './ticket-events';
import { giftFor, loadedGifts, TicketGift } from './ticket-gift';
import { TipBuilder } from './tip-builder.service';
import { TipTaps } from './tip-taps.service';

type SpecialValue = string | null | undefined;

/**
 * Everything that screens do with the bet slip. A template or a `computed` that reads the slip follows every
 * edit, live odd and switch; the streams are for those who act on a change.
 */
@Injectable({ providedIn: 'root' })
export class TicketService {
  private readonly authState = inject(AuthStateService);
  private readonly betPicks = inject(BetPickService);
  private readonly events = inject(TicketEvents);
  private readonly expressPayIns = inject(ExpressPayInService);
  private readonly payIns = inject(PayInService);
  private readonly slips = inject(Slips);
  private readonly summary = inject(SlipSummary);
  private readonly taps = inject(TipTaps);
  private readonly tips = inject(TipBuilder);

  private readonly gifts = toSignal(loadedGifts(), { initialValue: null });
  /** The player's gift that fits the slip. */
  readonly getTicketGift = computed(() =>
    this.authState.isAuthenticated() ? giftFor(this.getTicket(), this.gifts() ?? []) : null,
  );

  constructor() {
    // Not before, or the odds of the stored slip would look free for a moment.
    this.slips.whenFree(() => {
      this.summary.follow(this.slips.ticket, this);
    });
  }

  /** The selected slip. */
  getTicket(): slip.Ticket {
    return this.slips.ticket();
  }

  getNumOfTickets(): number {
    return this.slips.processors.length;
  }

  getSelectedTicketProcessorIndex(): number {
    return this.slips.selected();
  }

  switchTicketProcessor(index: number): void {
    this.slips.whenFree(() => {
      if (this.slips.select(index)) this.events.processorsSwitch.next();
    });
  }

  /** True from the tap on until that pay-in has ended. Meanwhile nothing changes a slip. */
  get saveTicketInProgress(): boolean {
    return this.slips.paying();
  }

  hasTipTypeForMatch(matchCode: number, tipCode: number, specialValue: SpecialValue): boolean {
    return this.summary.hasTipTypeForMatch(matchCode, tipCode, specialValue);
  }

  hasLiveBetPickCodeForMatch(matchCode: number, pickCode: number, specialValue: SpecialValue): boolean {
    return this.summary.hasLiveBetPickCodeForMatch(matchCode, pickCode, specialValue);
  }

  getMatchFromTicket(matchCode: number): slip.TicketMatch | null {
    return slip.getMatchFromTicket(this.getTicket(), matchCode);
  }

  hasLiveTip(): boolean {
    return slip.hasLiveTip(this.getTicket());
  }

  calculateTax(amount: number): number {
    return calculateTax(this.getTicket(), amount);
  }

  /** Adds a tip, or takes it off when it is on the slip; another line of the same pick takes its place. */
  addPrematchTipToTicket(
    tipType: number,
    odd: number | null | undefined,
    specialValue: SpecialValue,
    match: EsMatch,
    group: BetPickGroup | null,
    position?: Partial<MatchListPosition>,
  ): void {
    if (!odd) return;
    this.slips.whenFree(() => {
      const tip = this.tips.prematchTip(tipType, odd, specialValue, match, group);
      this.taps.toggle(match, tip, position);
    });
  }

  /** For a slip that comes from an address, which names no market. False when the match has none for the tip. */
  addPrematchTipToTicketFromUrl(tipType: number, odd: number, match: EsMatch): boolean {
    const group = this.betPicks.findBetPickGroupForTipType(tipType, match.sport);
    if (!group || !this.betPicks.getBetPickByKey(`${tipType}_${match.sport}`, group.id)) return false;
    const specialValue = group.handicapParam ? match.params?.[group.handicapParam] : undefined;
    this.addPrematchTipToTicket(tipType, odd, specialValue?.toString(), match, group);
    return true;
  }

  /** The same at the odd of the live store. A live match keeps only its newest tip. */
  addLiveTipToTicket(
    tipType: number,
    specialValue: SpecialValue,
    match: LiveMatchHeader,
    group: BetPickGroup | null,
    position?: Partial<MatchListPosition>,
  ): void {
    this.slips.whenFree(() => {
      const tip = this.tips.liveTip(tipType, specialValue, match, group);
      if (tip) this.taps.toggle(match, tip, position);
    });
  }

  /** `isReported` tells analytics that the user removed the tip on the slip itself. */
  removeTip(matchCode: number, tipKey: number, isReported = false): void {
    this.slips.whenFree(() => {
      this.taps.remove(matchCode, tipKey, isReported);
    });
  }

  /** Whether the slip is played as a system. */
  isSystemSelected(): boolean {
    return slip.getBankSystem(this.getTicket()) !== undefined;
  }

  getVariantTemp(): { selected: boolean }[] {
    return slip.getVariants(this.getTicket());
  }

  hasSelectedVariant(): boolean {
    return this.getVariantTemp().some(({ selected }) => selected);
  }

  toogleBankSystem(): void {
    this.edit(edits.toogleBankSystem);
  }

  toggleBank(matchCode: number): void {
    this.edit((ticket) => edits.toggleBank(ticket, matchCode));
  }

  selectedVariant(position: number): void {
    this.edit((ticket) => edits.selectedVariant(ticket, position));
  }

  oddCorrectionOnTicket(matchCode: number, betPickCode: number, odd: number): void {
    this.edit((ticket) => edits.oddCorrectionOnTicket(ticket, matchCode, betPickCode, odd));
  }

  removeMessageByIndex(matchCode: number, index: number): void {
    this.edit((ticket) =>
      edits.withMessages(ticket, ({ code, messages }) =>
        code === matchCode ? messages.filter((_, place) => place !== index) : messages,
      ),
    );
  }

  increasePayin(): void {
    this.edit((ticket) => {
      const step = edits.getIncreasePayinSteps().find((one) => one > (ticket.payin ?? 0));
      return edits.withPayin(ticket, step ?? ticket.payin);
    });
  }

  decreasePayin(): void {
    this.edit((ticket) => {
      const steps = edits.getIncreasePayinSteps().filter((one) => one < (ticket.payin ?? 0));
      return edits.withPayin(ticket, steps.at(-1) ?? ticket.payin);
    });
  }

  /** What stands in the stake's field. An empty one leaves the slip without a stake. */
  payInChange(text: string | number | null | undefined): void {
    const payin = parseFloat(String(text ?? ''));
    this.edit((ticket) => edits.withPayin(ticket, Number.isFinite(payin) ? payin : undefined));
  }

  /** Puts a bet of the outside builder on the slip, with its stake, or takes it off. */
  setBetBuilder(betBuilder: slip.TicketBetBuilder | null, payin?: number): void {
    this.edit((ticket) => edits.withPayin({ ...ticket, betBuilder }, payin ?? ticket.payin));
  }

  newTicket(): void {
    this.slips.whenFree(() => {
      this.slips.current().newTicket();
      this.events.newTicket();
    });
  }

  /** Whether there is a slip to copy from last. */
  showPreviousTicket(): boolean {
    return this.slips.current().lastTicket() !== null;
  }

  copyTicketFromLast(): void {
    this.slips.whenFree(() => {
      if (this.slips.current().copyTicketFromLast()) this.sendCopied();
    });
  }

  copyTicketFromITicket(played: ITicket): void {
    this.slips.whenFree(() => {
      this.slips.edit(() => edits.ticketOf(matchesToCopy(played, Date.now())));
      this.sendCopied();
    });
  }

  checkTicketForCopy(played: ITicket): boolean {
    return checkTicketForCopy(played, Date.now());
  }

  /** Whether a gift of the player can pay the slip. */
  hasGift(): boolean {
    return this.getTicketGift() !== null && this.getTicket().noOfCombinations === 1;
  }

  /** Lets a gift pay the stake of this slip, or the player again. */
  payWithGift(gift: TicketGift | null): void {
    this.edit((ticket) => edits.withGift(ticket, gift));
  }

  /**
   * Ends when the platform's answer has been handled. A second call meanwhile does nothing. The slip is locked from
   * the call on, also while `mayPlay` finds out whether anything is to be sent.
   */
  saveTicket(
    freeBet: boolean,
    acceptChanges: boolean,
    betBuilder: boolean,
    giftUuid: string | null,
    mayPlay = (): Promise<boolean> => Promise.resolve(true),
  ): Promise<void> {
    const copyFromLast = (): void => {
      this.copyTicketFromLast();
    };
    const ticket = this.getTicket();
    const order = { ticket, freeBet, acceptChanges, betBuilder, giftUuid, copyFromLast };
    return this.slips.whilePaying(async () => {
      if (await mayPlay()) await this.payIns.saveTicket(this.slips.current(), order);
    });
  }

  /** Writes a ticket to be paid at a counter, for a visitor who isn't signed in. */
  saveExpressTicket(): Promise<void> {
    return this.slips.whilePaying(() => this.expressPayIns.saveExpressTicket(this.slips.current()));
  }

  getTicketTipChangedObservable(): Observable<TicketTipChange | null> {
    return this.events.tipChanged.asObservable();
  }

  getChangedTipInfoObservable(): Observable<ChangedTipInfo> {
    return this.events.changedTipInfo.asObservable();
  }

  getTicketPayedInSuccessfully(): Observable<slip.Ticket> {
    return this.events.ticketPayedIn.asObservable();
  }

  getTicketCopiedObservable(): Observable<void> {
    return this.events.ticketCopied.asObservable();
  }

  getBetBuilderNewTicketObservable(): Observable<void> {
    return this.events.betBuilderNewTicket.asObservable();
  }

  sendBetBuilderNewTicket(): void {
    this.events.betBuilderNewTicket.next();
  }

  getScrollToTicketMatchSubjectObservable(): Observable<number> {
    return this.events.scrollToTicketMatch.asObservable();
  }

  getTicketProcessorsSwitchAsObservable(): Observable<void> {
    return this.events.processorsSwitch.asObservable();
  }

  private edit(change: (ticket: slip.Ticket) => slip.Ticket): void {
    this.slips.whenFree(() => {
      this.slips.edit(change);
    });
  }

  private sendCopied(): void {
    this.events.ticketCopied.next();
    for (const { code, tipTypes } of slip.getMatchesAsArray(this.getTicket())) {
      for (const tip of tipTypes) {
        this.events.tipChanged.next({ tipTypeId: slip.tipKeyOf(tip), matchCode: code });
      }
    }
  }
}
