import { inject, Injectable } from '@angular/core';
import { PlatformTime } from '../core/platform-time';
import { ITicket } from '../played-tickets/played-ticket';
import { ExpressPayInService } from './express/express-pay-in.service';
import { PayInMessages } from './pay-in/pay-in-messages.service';
import { PayInService } from './pay-in/pay-in.service';
import { checkTicketForCopy, matchesToCopy } from './slip/copy-ticket';
import * as edits from './slip/edits';
import * as stake from './slip/stake';
import * as slip from './slip/ticket';
import { calculateTax } from './slip/totals';
import { SlipSummary } from './slip-summary';
import { Slips } from './slips.service';
import { TicketEvents } from './ticket-events';
import { fittingGift } from './ticket-gift';
import { TipTaps } from './tip-taps.service';

type Rule<Values extends unknown[], Answer> = (ticket: slip.Ticket, ...values: Values) => Answer;

/**
 * Everything that screens do with the bet slip. A template or a `computed` that reads the slip follows every
 * edit, live odd and switch; the streams are for those who act on a change.
 *
 * What an operation does stands behind it: what reads or edits the selected slip is a rule in `slip/`.
 */
@Injectable({ providedIn: 'root' })
export class TicketService {
  private readonly events = inject(TicketEvents);
  private readonly expressPayIns = inject(ExpressPayInService);
  private readonly payInMessages = inject(PayInMessages);
  private readonly payIns = inject(PayInService);
  private readonly slips = inject(Slips);
  private readonly summary = inject(SlipSummary);
  private readonly taps = inject(TipTaps);
  private readonly time = inject(PlatformTime);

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

  readonly getMatchFromTicket = this.reads(slip.getMatchFromTicket);
  readonly hasLiveTip = this.reads(slip.hasLiveTip);
  readonly calculateTax = this.reads(calculateTax);
  /** Whether the slip is played as a system. */
  readonly isSystemSelected = this.reads((ticket) => slip.getBankSystem(ticket) !== undefined);
  readonly getVariantTemp = this.reads(slip.getVariants);
  readonly hasSelectedVariant = this.reads((ticket) =>
    slip.getVariants(ticket).some(({ selected }) => selected),
  );
  /** The player's gift that fits the slip. */
  readonly getTicketGift = fittingGift(this.slips.ticket);
  /** Whether a gift of the player can pay the slip. */
  readonly hasGift = this.reads(
    ({ noOfCombinations }) => this.getTicketGift() !== null && noOfCombinations === 1,
  );

  readonly toogleBankSystem = this.edits(edits.toogleBankSystem);
  readonly toggleBank = this.edits(edits.toggleBank);
  readonly selectedVariant = this.edits(edits.selectedVariant);
  readonly oddCorrectionOnTicket = this.edits(edits.oddCorrectionOnTicket);
  readonly removeMessageByIndex = this.edits(edits.removeMessageByIndex);
  readonly increasePayin = this.edits(stake.increasePayin);
  readonly decreasePayin = this.edits(stake.decreasePayin);
  readonly payInChange = this.edits(stake.withTypedPayin);
  readonly payWithGift = this.edits(stake.withGift);
  readonly setBetBuilder = this.edits(stake.withBetBuilder);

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

  hasTipTypeForMatch(...tip: Parameters<SlipSummary['hasTipTypeForMatch']>): boolean {
    return this.summary.hasTipTypeForMatch(...tip);
  }

  hasLiveBetPickCodeForMatch(...tip: Parameters<SlipSummary['hasLiveBetPickCodeForMatch']>): boolean {
    return this.summary.hasLiveBetPickCodeForMatch(...tip);
  }

  /** Adds a tip, or takes it off when it is on the slip; another line of the same pick takes its place. */
  addPrematchTipToTicket(...tip: Parameters<TipTaps['addPrematch']>): void {
    this.taps.addPrematch(...tip);
  }

  /** For a slip that comes from an address, which names no market. False when the match has none for the tip. */
  addPrematchTipToTicketFromUrl(...tip: Parameters<TipTaps['addPrematchFromUrl']>): boolean {
    return this.taps.addPrematchFromUrl(...tip);
  }

  /** The same at the odd of the live store. A live match keeps only its newest tip. */
  addLiveTipToTicket(...tip: Parameters<TipTaps['addLive']>): void {
    this.taps.addLive(...tip);
  }

  removeTip(...tip: Parameters<TipTaps['remove']>): void {
    this.taps.remove(...tip);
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
    this.payInMessages.copyFromLast();
  }

  copyTicketFromITicket(played: ITicket): void {
    this.slips.whenFree(() => {
      this.slips.edit(() => edits.ticketOf(matchesToCopy(played, this.time.now())));
      this.events.copied(this.getTicket());
    });
  }

  checkTicketForCopy(played: ITicket): boolean {
    return checkTicketForCopy(played, this.time.now());
  }

  /** True from the tap on until that pay-in has ended. Meanwhile nothing changes a slip. */
  get saveTicketInProgress(): boolean {
    return this.slips.paying();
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
    const order = { ticket: this.getTicket(), freeBet, acceptChanges, betBuilder, giftUuid };
    return this.slips.whilePaying(async () => {
      if (await mayPlay()) await this.payIns.saveTicket(this.slips.current(), order);
    });
  }

  /** Writes a ticket to be paid at a counter, for a visitor who isn't signed in. */
  saveExpressTicket(): Promise<void> {
    return this.slips.whilePaying(() => this.expressPayIns.saveExpressTicket(this.slips.current()));
  }

  readonly getTicketTipChangedObservable = () => this.events.tipChanged.asObservable();
  readonly getChangedTipInfoObservable = () => this.events.changedTipInfo.asObservable();
  readonly getTicketPayedInSuccessfully = () => this.events.ticketPayedIn.asObservable();
  readonly getTicketCopiedObservable = () => this.events.ticketCopied.asObservable();
  readonly getBetBuilderNewTicketObservable = () => this.events.betBuilderNewTicket.asObservable();
  readonly getScrollToTicketMatchSubjectObservable = () => this.events.scrollToTicketMatch.asObservable();
  readonly getTicketProcessorsSwitchAsObservable = () => this.events.processorsSwitch.asObservable();

  sendBetBuilderNewTicket(): void {
    this.events.betBuilderNewTicket.next();
  }

  private reads<Values extends unknown[], Answer>(rule: Rule<Values, Answer>): (...values: Values) => Answer {
    return (...values) => rule(this.getTicket(), ...values);
  }

  /** Waits for the stored slips, and does nothing while a pay-in runs. */
  private edits<Values extends unknown[]>(rule: Rule<Values, slip.Ticket>): (...values: Values) => void {
    return (...values) => {
      this.slips.whenFree(() => {
        this.slips.edit((ticket) => rule(ticket, ...values));
      });
    };
  }
}
