import type { TicketStatusTipType } from '../../src/app/played-tickets/played-ticket';
import { Language, Words, wordsIn } from '../language';
import { groupId } from '../offer/catalogue';
import type { Fixture } from '../offer/fixtures';
import { findPick } from '../offer/markets';
import type { Bet } from './ticket';

/** How a played ticket names a bet. Nothing is left for the client to fill in. */
export function namesOf(fixture: Fixture, { tipType, value, live }: Bet, language: Language): BetNames {
  const found = findPick(fixture.sport, tipType);
  if (!found) return { caption: String(tipType), groupName: '' };
  const { market, pick } = found;
  const special = specialsOf(value, market.lines?.key);
  const text = (words: Words): string => fill(wordsIn(language, words), fixture, special);
  const shown = special.get('player') ?? lineOf(special, market.lines?.key === 'hcp' && tipType % 100 === 2);
  const group = groupId(fixture.sport, market.number);
  return {
    // Live bets have the two the other way round.
    caption: text(live ? market.name : pick.caption),
    groupName: text(live ? (pick.label ?? pick.caption) : market.name),
    ...(value === 'NULL' ? {} : { special: value }),
    ...(shown ? { specialDisplay: shown } : {}),
    ...(market.lines ? { specialBetValueType: [market.lines.key] } : {}),
    betPickGroupId: group,
    liveBetCode: group,
    liveTypeCode: tipType,
  };
}

type BetNames = Pick<TicketStatusTipType, 'caption' | 'groupName'> & Partial<TicketStatusTipType>;

/** "part=2,total=1.5" by key; a plain value belongs to the key of its market. */
function specialsOf(value: string, key = ''): Map<string, string> {
  if (value === 'NULL') return new Map();
  if (!value.includes('=')) return new Map([[key, value]]);
  return new Map(value.split(',').map((pair) => pair.split('=', 2) as [string, string]));
}

const signed = (line: number): string => (line > 0 ? `+${line}` : String(line));

/** A handicap is written as the side that is bet on sees it. */
function lineOf(special: Map<string, string>, ofAway: boolean): string | undefined {
  const handicap = special.get('hcp');
  if (handicap === undefined) return special.get('total');
  return signed(ofAway ? -Number(handicap) : Number(handicap));
}

const fill = (template: string, { home, away, league }: Fixture, special: Map<string, string>): string =>
  template
    .replaceAll('$h', home.name)
    .replaceAll('$a', away.name)
    .replaceAll('$l', league.name)
    .replace(/\{([%+-]?)(\w+)\}/g, (_, sign: string, key: string) => {
      const value = special.get(key) ?? '';
      return sign === '+' ? signed(Number(value)) : sign === '-' ? signed(-Number(value)) : value;
    });
