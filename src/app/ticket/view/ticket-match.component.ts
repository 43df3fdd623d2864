/*
 * Shows one match of the slip and passes the user's changes to it on to TicketService. What the
 * template shows is computed from the inputs: whether the match is locked, how many matches it
 * still lacks, and which messages came with it. Names and special values of a tip are filled in by
 * SpecifiersService with the teams and the league of the match. Changes are addressed by match
 * code together with a tip key, a bet pick code or a message position, and come back through the
 * match input.
 */
import { DatePipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import closeOutline from 'icons/close-outline.svg';
import pricetag from 'icons/pricetag-outline.svg';
import { VibrationService } from '../../core/device/vibration.service';
import { IconComponent } from '../../core/ui/icon.component';
import { BetPickService } from '../../offer/catalogue/bet-pick.service';
import { SpecifiersService } from '../../offer/odds/specifiers.service';
import { sportIcon } from '../../offer/rows/sport-icons';
import { OddChange, oddChangeOf } from '../pay-in/pay-in-reply';
import { SystemId, TicketMatch, TicketTip, tipKeyOf } from '../slip/ticket';
import { TicketService } from '../ticket.service';
import { HandicapDisplayPipe } from './handicap-display.pipe';
import { TicketOddComponent } from './ticket-odd.component';

/** One match of the slip with its tips and what the platform said of them. */
@Component({
  selector: 'wz-ticket-match',
  imports: [DatePipe, HandicapDisplayPipe, IconComponent, TicketOddComponent, TranslatePipe],
  templateUrl: './ticket-match.component.html',
  styleUrl: './ticket-match.component.css',
  host: { '[class.locked]': 'isLocked()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TicketMatchComponent {
  readonly match = input.required<TicketMatch>();
  readonly systemId = input.required<SystemId>();
  /** Whether the slip is played as a system. */
  readonly isSystem = input.required<boolean>();
  /** How many matches the slip holds. */
  readonly matchCount = input.required<number>();

  private readonly betPicks = inject(BetPickService);
  private readonly specifiers = inject(SpecifiersService);
  private readonly tickets = inject(TicketService);
  private readonly vibration = inject(VibrationService);

  protected readonly icons = { close: closeOutline, bonusTip: pricetag };
  protected readonly sportIcon = sportIcon;
  protected readonly tipKeyOf = tipKeyOf;
  /** With how many others the match must be combined. */
  protected readonly combinedWith = computed(() => Number(this.match().conditions ?? 0) - 1);
  /**
   * Conditions of "3" with 1 match on the slip give 2 + 1 - 1 = 2. Zero or less means that there
   * are enough, and without conditions the result is 0 - matchCount, so never above zero.
   */
  protected readonly missing = computed(() => this.combinedWith() + 1 - this.matchCount());
  /**
   * An odd of 0 means that the tip can't be bet on. One open tip is enough to keep the match
   * unlocked, while a match without tips counts as locked.
   */
  protected readonly isLocked = computed(() => this.match().tipTypes.every(({ odd }) => odd === 0));
  protected readonly showsLeague = computed(() => [3, 4].includes(this.match().ticketPrintType ?? 0));
  /**
   * The order of the slip's messages is kept, because applyOddChange removes a message by its
   * position.
   */
  protected readonly messages = computed(() =>
    this.match().messages.map((message) => ({ text: message.message, change: oddChangeOf(message) })),
  );

  protected getTipTypeGroupName({ tipTypeGroupName, specialValue }: TicketTip): string {
    return this.filled(tipTypeGroupName, specialValue);
  }

  protected getTipTypeName({ name, specialValue }: TicketTip): string {
    return this.filled(name, specialValue);
  }

  /**
   * Gives an empty text where there is nothing to show, a plain value such as "2.5" as it is, and
   * a value with specifiers as the text that its bet pick group's template makes of it.
   */
  protected getTipTypeSpecValue({ tipTypeGroupId, specialValue }: TicketTip): string {
    // The absence of a value can also arrive as the word "NULL", which must not be shown.
    if (!specialValue || specialValue === 'NULL') return '';
    if (!this.isSpecValueWithSpecifiers(specialValue)) return specialValue;
    // The group may be unknown, and then the template is undefined; a missing text ends up as ''
    // two steps below.
    const template = this.betPicks.getBetPickGroupByKey(tipTypeGroupId ?? null)?.displaySpecifiers;
    const { home, away, leagueName } = this.match();
    const text = this.specifiers.getDisplaySpecifiers(template, specialValue, home, away, leagueName);
    return this.specifiers.formatSpecialValue(text ?? '');
  }

  protected isSpecValueWithSpecifiers(specialValue: string | null | undefined): boolean {
    return this.specifiers.isSpecValueWithSpecifiers(specialValue);
  }

  protected toggleBank(): void {
    this.tickets.toggleBank(this.match().code);
  }

  protected removeTip(tip: TicketTip): void {
    // The key has to come from tipKeyOf, as a match can hold several tips.
    this.tickets.removeTip(this.match().code, tipKeyOf(tip), true);
    this.vibration.vibrateOnce();
  }

  protected applyOddChange({ matchCode, betPickCode, odd }: OddChange, messagePosition: number): void {
    // The new odd is put on the slip first, then the message that announced it goes. The position
    // must be the message's index in the current list, since removing one shifts those behind it.
    this.tickets.oddCorrectionOnTicket(matchCode, betPickCode, odd);
    this.tickets.removeMessageByIndex(matchCode, messagePosition);
  }

  private filled(template: string | null | undefined, specialValue: string | null | undefined): string {
    // Group names and tip names share this path; a name that can't be built becomes an empty text.
    const { home, away, leagueName } = this.match();
    return this.specifiers.getBetPickOrGroupName(template, specialValue, home, away, leagueName) ?? '';
  }
}
