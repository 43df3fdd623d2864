/*
 * Works out combinations, odds, wins, bonus and tax of a slip and returns them in a new slip. The
 * combinations come first, then the stake for each, the win, the payout limit, the bonus that
 * still fits under it, and at last the tax on the highest win. Amounts stay `Exact` between these
 * steps and become numbers only as results, because plain numbers can fall just below a half and
 * round the wrong way. The rules are read from the parameters at each call.
 */
import { numberParameter, ParameterHelper } from '../../core/config/parameter-helper';
import { CombinationResult, max } from './combinations';
import { Exact, exact, isBelow, least, minus, over, plus, rounded, times, toNumber, ZERO } from './exact';
import { getMatchesAsArray, hasLiveTip, hasLockedTip, hasPrematchTip, Ticket } from './ticket';

/**
 * Only a real true switches a rule on; a missing parameter or the text "true" doesn't.
 */
const isOn = (name: string): boolean => ParameterHelper.getParameterValue(name) === true;
const hundred = exact(100);

/** The slip with all its totals worked out anew, by the rules that are in force now. */
export function calculateNumberOfCombinations(ticket: Ticket): Ticket {
  const combinations = max(ticket.systems);
  const odds = {
    noOfCombinations: combinations.numOfCombination,
    minOdd: toNumber(combinations.minOdd),
    maxOdd: toNumber(combinations.maxOdd),
  };
  // The new totals are spread last and `winsOf` names each of its members in every case, so no old
  // win, bonus or tax survives, even when the stake is gone.
  return { ...ticket, ...odds, ...winsOf(ticket, combinations) };
}

type Wins = Pick<Ticket, 'minWin' | 'maxWin' | 'bonusPercent' | 'bonusValue' | 'taxValue'>;

function winsOf(ticket: Ticket, { numOfCombination, minOdd, maxOdd }: CombinationResult): Wins {
  const { payin } = ticket;
  const nothing = { bonusPercent: 0, bonusValue: 0, taxValue: 0 };
  if (payin === undefined) return { ...nothing, minWin: undefined, maxWin: undefined };
  // With a tip that nobody can bet on, the slip promises nothing.
  if (numOfCombination === 0 || hasLockedTip(ticket)) return { ...nothing, minWin: 0, maxWin: 0 };

  // Each combination gets an equal share: 100 on three combinations whose odds add up to 13.5 wins
  // at most 450. The check above keeps the divisor from being 0.
  const stake = over(exact(payin), exact(numOfCombination));
  const won = times(stake, maxOdd);
  const limit = getMaxPayOut(ticket);
  // With a single combination the lowest and the highest win are the same, so the one bonus worked
  // out from `won` fits both.
  const bonusPercent = numOfCombination === 1 ? getBonusPercent(ticket) : 0;
  const bonus = calculateBonus(won, bonusPercent, limit);
  // The limit is applied again after the bonus, since the win alone may already exceed it.
  const paid = (win: Exact): number => {
    const withBonus = isOn('BET_BONUS_TO_FREEBET') ? win : plus(win, bonus);
    return toNumber(roundedAmount(limit ? least(withBonus, limit) : withBonus));
  };
  const maxWin = paid(won);
  return {
    minWin: paid(times(stake, minOdd)),
    maxWin,
    bonusPercent,
    bonusValue: toNumber(bonus),
    taxValue: calculateTax(ticket, maxWin),
  };
}

/** The one rounding of money. */
const roundedAmount = (amount: Exact): Exact =>
  rounded(amount, exact(numberParameter('B_ZAOKRUZIVANJE') || 100));

/** The bonus never lifts a win over the most that the slip can pay. */
function calculateBonus(won: Exact, percent: number, limit: Exact | null): Exact {
  const bonus = over(times(won, exact(percent)), hundred);
  if (!limit) return bonus;
  // A win of 99,000 with 5 percent would earn 4950, but under a limit of 100,000 only 1000 is left
  // for the bonus.
  return isBelow(won, limit) ? least(bonus, minus(limit, won)) : ZERO;
}

function getBonusPercent(ticket: Ticket): number {
  const matches = getNumberOfMatchesForBonus(ticket);
  if (matches === 0) return 0;
  // The live table serves only slips without a prematch tip. Otherwise a single live tip ends the
  // bonus, unless a parameter allows it.
  const live = !hasPrematchTip(ticket) && !!ParameterHelper.getParameterValue('BONUS_PARAMETERS_LIVE');
  if (!live && hasLiveTip(ticket) && !isOn('BET_LIVE_HAS_BONUS')) return 0;
  return ParameterHelper.getBonusForNumberOfMatches(matches, live) ?? 0;
}

function getNumberOfMatchesForBonus(ticket: Ticket): number {
  const leastOdd = numberParameter('BET_MINIMALNA_KVOTA_ZA_BONUS') ?? 0;
  // Matches are counted, not tips; one tip with a high enough odd makes its match count.
  return getMatchesAsArray(ticket).filter(
    ({ bonusDisabled, tipTypes }) => !bonusDisabled && tipTypes.some(({ odd }) => odd >= leastOdd),
  ).length;
}

/** The league with the lowest limit decides. Null when there is none; an empty slip pays nothing. */
function getMaxPayOut(ticket: Ticket): Exact | null {
  // One live tip is enough to put the whole slip under the live limit.
  const usual = numberParameter(hasLiveTip(ticket) ? 'BET_LIVE_MAX_ISPLATA' : 'BET_MAKSIMALNA_ISPLATA');
  const perRiskLevel = ParameterHelper.getMaxPayoutPerRiskLevel();
  const matches = getMatchesAsArray(ticket);
  const limits = matches.map(
    ({ leagueRiskLevel = NaN }) => perRiskLevel?.get(leagueRiskLevel) ?? usual ?? Infinity,
  );
  // `Math.min` of nothing is Infinity, which would read as no limit, so an empty slip is given 0
  // explicitly.
  const lowest = matches.length === 0 ? 0 : Math.min(...limits);
  return Number.isFinite(lowest) ? exact(lowest) : null;
}

/** What the state takes of a win, by the kind of tax. */
const TAXED: Partial<Record<string, (win: Exact, stake: Exact, untaxed: Exact) => Exact>> = {
  // These kinds tax only a part of the win, either what exceeds the stake or what exceeds the
  // untaxed amount. A kind that isn't listed taxes the whole win.
  MK2: (win, stake) => minus(win, stake),
  RSR: (win, stake) => minus(win, stake),
  SR: (win, _stake, untaxed) => minus(win, untaxed),
  UG: (win, _stake, untaxed) => minus(win, untaxed),
  RO: (win, _stake, untaxed) => minus(win, untaxed),
};

export function calculateTax({ payin = 0 }: Ticket, win: number): number {
  const type = ParameterHelper.getParameterValue('BET_TAX_TYPE');
  const untaxed = numberParameter('BET_MAX_NEOPOREZIVI_DOBITAK') ?? 0;
  // A win equal to the untaxed amount goes on: where the whole win is taxed, 1000 at 10 percent
  // costs 100 while 999 costs nothing.
  if (!type || win === 0 || win < untaxed) return 0;

  const taxed = TAXED[String(type)]?.(exact(win), exact(payin), exact(untaxed)) ?? exact(win);
  // A win below the stake would otherwise give a negative tax.
  if (!isBelow(ZERO, taxed)) return 0;
  const ranges = ParameterHelper.getParameterValue('BET_TAXRATE_RANGES');
  const rate =
    ranges === null
      ? (numberParameter('BET_TAXRATE') ?? 0)
      : getTaxRateForTaxBase(String(ranges), toNumber(taxed));
  const tax = over(times(taxed, exact(rate)), hundred);
  return toNumber(type === 'RO' ? rounded(tax, exact(1)) : roundedAmount(tax));
}

/** A table like "10;0#15;5000", by rising thresholds: the last one below the amount gives the rate of all of it. */
function getTaxRateForTaxBase(ranges: string, taxed: number): number {
  let rate = 0;
  for (const entry of ranges.split('#')) {
    const [ofRange = 0, threshold = Infinity] = entry.split(';').map(Number);
    // The comparison is strict, so exactly 5000 still has the rate of the range before. In the
    // table above 2000 stops here at 10 percent, and 7000 passes both entries and gets 15.
    // Stopping at the first miss is what requires rising thresholds.
    if (!(taxed > threshold)) break;
    rate = ofRange;
  }
  return rate;
}
