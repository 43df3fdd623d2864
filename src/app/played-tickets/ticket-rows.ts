import { ITicket } from './played-ticket';

/** One line of money or odds below the matches of a ticket. */
export interface TicketRow {
  /** A text key, or a text. */
  label: string;
  value: string;
  /** The label's own text says how it ends. */
  isWholeLabel?: true;
  /** The value follows the stake, which the trader may have changed. */
  isStake?: true;
  /** The label explains itself when it is tapped. */
  hasInfo?: true;
}

export interface RowFormats {
  money: (amount: number) => string;
  number: (value: number, decimals?: number) => string;
}

/** What is empty may be missing. */
type Amount = number | null | undefined;

/** A row with its figure as it came. Without one there is no row. */
interface Figure extends Omit<TicketRow, 'value'> {
  money?: Amount;
  odd?: Amount;
  text?: string | null;
}

/** The edition that lists its taxes in every state. */
const TAX_EDITION = 'zozuz';
const HIGHEST_ODD = 1_000_000;

const stateOf = ({ pTicketStatusSort }: ITicket): number => pTicketStatusSort ?? 0;
const isDecided = (ticket: ITicket): boolean => stateOf(ticket) >= 1 && stateOf(ticket) <= 4;
const isBonusFreeBet = ({ bonusToFreebet }: ITicket): boolean => Number(bonusToFreebet) === 1;
const isAbove0 = (amount: Amount): boolean => (amount ?? 0) > 0;
/** What isn't there takes nothing off. */
const less = (amount: Amount, ...parts: Amount[]): Amount =>
  amount && parts.reduce<number>((left, part) => left - (part ?? 0), amount);

/** What was played, and what comes off or on top. */
export function totalRows(ticket: ITicket, edition: string, formats: RowFormats): TicketRow[] {
  const state = stateOf(ticket);
  const { betBuilder, payIn, maxTotalBonus, bonus, winExtraType } = ticket;
  const { maxTotalOdd, minTotalOdd, maxTotalWinTax, hitOdd, payinBonus } = ticket;
  const bets = ticket.numOfCombinations ?? 1;
  const listsTaxes = edition === TAX_EDITION;
  const hasBonus = isAbove0(maxTotalBonus) || isAbove0(bonus);
  const bonusPercent = ((maxTotalBonus ?? 0) / (less(ticket.maxTotalWin, maxTotalBonus) ?? 0)) * 100;
  const percentText = formats.number(Number.isFinite(bonusPercent) ? bonusPercent : 0, 0);

  return written(formats, [
    !betBuilder && { label: 'profile_t_history.total_odd', odd: maxTotalOdd },
    betBuilder && { label: 'profile_t_history.betBuilder_odd', odd: maxTotalOdd, isWholeLabel: true },
    minTotalOdd !== maxTotalOdd && { label: 'profile_min_odd', odd: minTotalOdd },
    bets > 1 && { label: 'profile_t_history.no_of_bets', text: String(bets) },
    bets > 1 && { label: 'profile_t_history.stake_per_bet', money: payIn && payIn / bets, isStake: true },
    { label: 'profile_t_history.total_stake', money: payIn, isStake: true },
    hasBonus && !isBonusFreeBet(ticket) && { label: `Bonus(${percentText}%)`, money: maxTotalBonus },
    hasBonus &&
      isBonusFreeBet(ticket) && {
        label: 'global.freebet_bonus',
        money: state === 0 ? maxTotalBonus : bonus,
      },
    !listsTaxes && isAbove0(maxTotalWinTax) && { label: 'profile_t_history.tax', money: maxTotalWinTax },
    listsTaxes && state !== 1 && { label: 'profile_t_history.tax', money: taxOf(ticket) },
    { label: 'title.competition_contest', text: ticket.contestCode },
    { label: 'profile_t_history.winExtraType', text: winExtraType },
    winExtraType === 'PB' &&
      isAbove0(hitOdd) && { label: 'profile_t_history.hitOdd', text: formats.number(hitOdd ?? 0) },
    isAbove0(payinBonus) && { label: 'profile_t_history.payin_bonus', money: payinBonus, hasInfo: true },
  ]);
}

/** What the ticket has won, or can win. */
export function winRows(ticket: ITicket, edition: string, formats: RowFormats): TicketRow[] {
  const state = stateOf(ticket);
  const { win, possibleWin, minTotalWin, maxTotalWinTax } = ticket;
  const toFreeBet = isBonusFreeBet(ticket);
  const isWon = state >= 2 && state <= 4;
  const isOpen = !isDecided(ticket);
  const listsTaxes = edition === TAX_EDITION;
  const paidWin = toFreeBet && isAbove0(win) ? less(win, ticket.bonus) : win;
  const minWin = less(minTotalWin, toFreeBet ? ticket.minTotalBonus : 0);
  const untaxedWin = less(possibleWin, maxTotalWinTax, toFreeBet ? ticket.maxTotalBonus : 0);
  // Where nothing is taxed, the tax can be missing.
  const isForWithdrawal = maxTotalWinTax != null && (state === 1 || (state === 0 && !toFreeBet));

  return written(formats, [
    isWon && { label: ticket.prepayment ? 'ticket.paid_out' : 'profile_t_history.win', money: paidWin },
    isWon && listsTaxes && { label: 'profile_t_history.winNoTax', money: less(paidWin, taxOf(ticket)) },
    state === 1 && isAbove0(win) && { label: 'profile_t_history.win', money: win },
    isOpen && ticket.maxTotalWin !== minTotalWin && { label: 'ticket.min_win', money: minWin },
    isOpen && !toFreeBet && { label: 'profile_t_history.possibleWin', money: possibleWin },
    isOpen && listsTaxes && { label: 'profile_t_history.possibleWinNoTax', money: untaxedWin },
    isForWithdrawal && {
      label: 'withdrawal_request.for_withdrawal',
      money: less(possibleWin, maxTotalWinTax),
    },
    state === 4 && { label: 'withdrawal_request.for_withdrawal', money: paidWin },
  ]);
}

/** The tax of a ticket by its state. */
function taxOf(ticket: ITicket): Amount {
  const state = stateOf(ticket);
  const { winTax, payoutTax, maxTotalWinTax } = ticket;
  if (state === 2) return winTax;
  return state === 3 || state === 4 ? payoutTax : maxTotalWinTax;
}

function written(
  { money, number }: RowFormats,
  rows: readonly (Figure | false | null | undefined)[],
): TicketRow[] {
  const oddText = (odd: number): string => (odd > HIGHEST_ODD ? `> ${number(HIGHEST_ODD)}` : number(odd));
  return rows.flatMap((row) => {
    if (!row) return [];
    const { money: amount, odd, text, ...rest } = row;
    const value = amount != null ? money(amount) : odd != null ? oddText(odd) : text;
    return value ? [{ ...rest, value }] : [];
  });
}
