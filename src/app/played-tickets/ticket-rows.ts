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

/** The edition that lists its taxes in every state. */
const TAX_EDITION = 'zozuz';
const HIGHEST_ODD = 1_000_000;

const isDecided = ({ pTicketStatusSort: state }: ITicket): boolean => state >= 1 && state <= 4;
const isBonusFreeBet = ({ bonusToFreebet }: ITicket): boolean => Number(bonusToFreebet) === 1;
const shown = (rows: (TicketRow | false)[]): TicketRow[] => rows.filter((row) => row !== false);

/** What was played, and what comes off or on top. */
export function totalRows(ticket: ITicket, edition: string, { money, number }: RowFormats): TicketRow[] {
  const { pTicketStatusSort: state, numOfCombinations, payIn, maxTotalBonus, bonus, winExtraType } = ticket;
  const odd = (value: number): string => (value > HIGHEST_ODD ? `> ${number(HIGHEST_ODD)}` : number(value));
  const totalOdd = odd(ticket.maxTotalOdd);
  const listsTaxes = edition === TAX_EDITION;
  const hasBonus = maxTotalBonus > 0 || bonus > 0;
  const bonusPercent = (maxTotalBonus / (ticket.maxTotalWin - maxTotalBonus)) * 100 || 0;
  const freeBetBonus = state === 0 ? maxTotalBonus : bonus;
  const hitOdd = ticket.hitOdd ?? 0;
  const payinBonus = ticket.payinBonus ?? 0;

  return shown([
    !ticket.betBuilder && { label: 'profile_t_history.total_odd', value: totalOdd },
    ticket.betBuilder && { label: 'profile_t_history.betBuilder_odd', value: totalOdd, isWholeLabel: true },
    ticket.minTotalOdd !== ticket.maxTotalOdd && { label: 'profile_min_odd', value: odd(ticket.minTotalOdd) },
    numOfCombinations > 1 && { label: 'profile_t_history.no_of_bets', value: String(numOfCombinations) },
    numOfCombinations > 1 && {
      label: 'profile_t_history.stake_per_bet',
      value: money(payIn / numOfCombinations),
      isStake: true,
    },
    { label: 'profile_t_history.total_stake', value: money(payIn), isStake: true },
    hasBonus &&
      !isBonusFreeBet(ticket) && {
        label: `Bonus(${number(bonusPercent, 0)}%)`,
        value: money(maxTotalBonus),
      },
    hasBonus && isBonusFreeBet(ticket) && { label: 'global.freebet_bonus', value: money(freeBetBonus) },
    !listsTaxes &&
      ticket.maxTotalWinTax > 0 && { label: 'profile_t_history.tax', value: money(ticket.maxTotalWinTax) },
    listsTaxes && state !== 1 && { label: 'profile_t_history.tax', value: money(taxOf(ticket)) },
    !!ticket.contestCode && { label: 'title.competition_contest', value: ticket.contestCode },
    !!winExtraType && { label: 'profile_t_history.winExtraType', value: winExtraType },
    winExtraType === 'PB' && hitOdd > 0 && { label: 'profile_t_history.hitOdd', value: number(hitOdd) },
    payinBonus > 0 && { label: 'profile_t_history.payin_bonus', value: money(payinBonus), hasInfo: true },
  ]);
}

/** What the ticket has won, or can win. */
export function winRows(ticket: ITicket, edition: string, { money }: RowFormats): TicketRow[] {
  const { pTicketStatusSort: state, win, possibleWin, maxTotalWinTax } = ticket;
  const toFreeBet = isBonusFreeBet(ticket);
  const isWon = state >= 2 && state <= 4;
  const isOpen = !isDecided(ticket);
  const listsTaxes = edition === TAX_EDITION;
  const paidWin = toFreeBet && win > 0 ? win - ticket.bonus : win;
  const minWin = ticket.minTotalWin - (toFreeBet ? ticket.minTotalBonus : 0);
  const untaxedWin = possibleWin - maxTotalWinTax - (toFreeBet ? ticket.maxTotalBonus : 0);
  // Where nothing is taxed, the tax can be missing.
  const isForWithdrawal = maxTotalWinTax >= 0 && (state === 1 || (state === 0 && !toFreeBet));

  return shown([
    isWon && { label: 'profile_t_history.win', value: money(paidWin) },
    isWon && listsTaxes && { label: 'profile_t_history.winNoTax', value: money(paidWin - taxOf(ticket)) },
    state === 1 && win > 0 && { label: 'profile_t_history.win', value: money(win) },
    isOpen && ticket.maxTotalWin !== ticket.minTotalWin && { label: 'ticket.min_win', value: money(minWin) },
    isOpen && !toFreeBet && { label: 'profile_t_history.possibleWin', value: money(possibleWin) },
    isOpen && listsTaxes && { label: 'profile_t_history.possibleWinNoTax', value: money(untaxedWin) },
    isForWithdrawal && {
      label: 'withdrawal_request.for_withdrawal',
      value: money(possibleWin - maxTotalWinTax),
    },
    state === 4 && { label: 'withdrawal_request.for_withdrawal', value: money(paidWin) },
  ]);
}

/** The tax of a ticket by its state. */
function taxOf({ pTicketStatusSort: state, winTax, payoutTax, maxTotalWinTax }: ITicket): number {
  if (state === 2) return winTax;
  return state === 3 || state === 4 ? payoutTax : maxTotalWinTax;
}
