/*
 * Describes to the client which bets exist, what they are called and where they stand on its
 * pages. The catalogue and the pages are both worked out from the markets of each sport and share
 * no state, so they fit together only because both take their group ids from the same function.
 * Besides the markets, both add one football group by hand, which shows several lines of the over
 * pick side by side. The match records use the same parameter names and the same choice of row
 * markets.
 */
import type {
  BetCatalogue,
  BetPageKey,
  BetPages,
  BetPick,
  BetPickGroupPosition,
  PagesPerPhase,
  PagesPerSport,
} from '../../src/app/offer/catalogue/bet-catalogue';
import { Language, Words, wordsIn } from '../language';
import { allSports, partSports, sports } from '../sports';
import { gameOf } from './games';
import { Filter, filters, Market, Pick, same } from './market';
import { isFlat, marketsOf, tipTypeOf } from './markets';

/**
 * Each sport has a block of a thousand ids: number 28 of the sport at index 0 becomes 1028, at
 * index 2 it becomes 3028. Market numbers have to stay below 1000, or they run into the block of
 * the next sport.
 */
export const groupId = (sport: string, number: number): number =>
  1000 * (1 + allSports.findIndex(({ code }) => code === sport)) + number;

/** The entry of a match's `params` that holds the special value of a market. */
export const paramOf = ({ lines, number }: Market): string => `${lines?.key ?? 'value'}${number}`;

/**
 * Codes follow the order of the keys in `filters`, counted from 1. `betLines` below counts the
 * same way, so a group finds its filter by this code.
 */
const filterCode = (filter: Filter): number => Object.keys(filters).indexOf(filter) + 1;

/** Several lines of one market as buttons in a row. */
const overGoals = {
  number: 28,
  name: ['Over', 'Više od'] as Words,
  caption: same('{total}'),
  tipType: 302,
  lines: [1.5, 2.5, 3.5],
};

export function betCatalogue(language: Language): BetCatalogue {
  const text = (words: Words): string => wordsIn(language, words);
  const catalogue: BetCatalogue = {
    betMap: {},
    betPickMap: {},
    betPickBPGMap: {},
    betPickGroupMap: {},
    betLines: Object.values(filters).map((name, index) => ({ code: index + 1, name: text(name) })),
    customBetLineTranslationMap: Object.fromEntries(
      partSports.map(({ code, names }) => [code, names[language]]),
    ),
  };

  for (const { code: sport } of allSports) {
    for (const market of marketsOf(sport)) {
      // The same id is the key in `betMap` and `betPickGroupMap` and goes as `betCode` into each
      // pick, which ties the three together.
      const id = groupId(sport, market.number);
      const name = text(market.name);
      const displaySpecifiers = isFlat(sport) ? null : specifiersOf(market);
      catalogue.betMap[id] = { caption: name, displaySpecifiers };
      catalogue.betPickGroupMap[id] = {
        id,
        name,
        sport,
        tipTypes: market.picks.map((_, index) => tipTypeOf(market, index)),
        displayType: null,
        picks: null,
        displaySpecifiers,
        // Live rows take it for the sign that the market has lines at all.
        handicapParam: market.lines || market.parts || market.players ? paramOf(market) : null,
        lineCode: filterCode(market.filter),
        specialBetValueTypes: market.lines ? [market.lines.key] : null,
        hidePicksWithoutOdd: market.picks.length > 9,
      };
      market.picks.forEach((pick, index) => {
        const tipType = tipTypeOf(market, index);
        // The sport is part of the key, so that sports may use the same tip type without
        // overwriting each other's picks.
        catalogue.betPickMap[`${tipType}_${sport}`] = betPick(market, pick, tipType, id, sport, text);
      });
    }
  }

  // This group isn't taken from a market, so the loop above hasn't made it. It has to come after
  // the loop, because it copies the football pick that the loop stored.
  const id = groupId('S', overGoals.number);
  const over = catalogue.betPickMap[`${overGoals.tipType}_S`];
  if (over) {
    // Only the caption differs, and only within this group; under its own market the pick keeps
    // the usual one.
    catalogue.betPickBPGMap[`${overGoals.tipType}_S_${id}`] = { ...over, caption: text(overGoals.caption) };
  }
  catalogue.betPickGroupMap[id] = {
    id,
    name: text(overGoals.name),
    sport: 'S',
    tipTypes: [overGoals.tipType],
    displayType: 'MM',
    picks: overGoals.lines.map((line) => ({ betPickCode: overGoals.tipType, specValue: `total=${line}` })),
    lineCode: filterCode('goals'),
  };
  return catalogue;
}

/**
 * Players go before lines: a market that has both asks for the player. Without either there is
 * nothing to fill in, hence null.
 */
function specifiersOf({ lines, players }: Market): string | null {
  if (players) return '{%player}';
  return lines ? (lines.key === 'hcp' ? '{+hcp}' : '{total}') : null;
}

function betPick(
  market: Market,
  { caption, label = caption }: Pick,
  tipType: number,
  bet: number,
  sport: string,
  text: (words: Words) => string,
): BetPick {
  // A plain special value has no keys to ask for.
  const long = isFlat(sport)
    ? text(label)
        .replace('{total}', '%s')
        .replace(/ \{.hcp\}/, '')
    : text(label);
  const specifiers = isFlat(sport) ? null : specifiersOf(market);
  // The second pick of a handicap market shows the line with its sign turned: tip type 402 leaves
  // 2 and gets '{-hcp}', while 401 keeps '{+hcp}'. Flat sports have no specifiers and stay at
  // null, and a market with `which` shows that text instead.
  const ofAway = market.lines?.key === 'hcp' && tipType % 100 === 2;
  return {
    caption: text(caption),
    label: `${text(market.name)}: ${long}`,
    betCode: String(bet),
    betPickCode: String(tipType),
    tipTypeCode: tipType,
    tipTypeName: text(caption),
    displaySpecifiers: market.which ? text(market.which) : ofAway && specifiers ? '{-hcp}' : specifiers,
  };
}

/**
 * The words LIVE and TOP within these keys are tested further down to choose the markets and their
 * places, so a new key has to follow the same pattern.
 */
const pageKeys: BetPageKey[] = [
  'MOBILE_PREMATCH_TOP',
  'MOBILE_PREMATCH_SPECIAL',
  'MOBILE_LIVE_TOP',
  'MOBILE_LIVE_SPECIAL',
];

export const betPages = (): BetPages => ({
  betPages: Object.fromEntries(pageKeys.map((key) => [key, pagesPerSport(key)])),
});

/**
 * Live pages cover fewer sports than prematch ones. The special pages for hockey and football are
 * spread last, because they have to replace the plain entry of the same sport.
 */
const pagesPerSport = (key: BetPageKey): PagesPerSport => ({
  ...Object.fromEntries(
    (key.includes('LIVE') ? sports : allSports).map(({ code }) => [
      code,
      { DEFAULT: [{ betPickGroupPositions: positions(code, key) }] },
    ]),
  ),
  ...(key === 'MOBILE_LIVE_TOP' ? { H: hockeyPages() } : {}),
  ...(key === 'MOBILE_LIVE_SPECIAL' ? { S: footballPages() } : {}),
});

/** In overtime the result is decided, and who wins takes its column. */
function hockeyPages(): PagesPerPhase {
  const usual = positions('H', 'MOBILE_LIVE_TOP');
  const winner = groupId('H', 6);
  // The winner market is tested first, so it stays whatever its column was. Of the others, columns
  // 1 and 2 are dropped and the rest keep their places: with the winner in column 4, what remains
  // is column 3 and the winner, now in column 1.
  const inOvertime = usual.flatMap((one) =>
    one.betPickGroupId === winner ? { ...one, columnPosition: 1 } : one.columnPosition > 2 ? one : [],
  );
  return {
    DEFAULT: [{ betPickGroupPositions: usual }],
    EXTRATIME_HOCKEY: [{ betPickGroupPositions: inOvertime }],
  };
}

/** Once the second half runs, its own markets stand first, and those of the first have left. */
function footballPages(): PagesPerPhase {
  const usual = positions('S', 'MOBILE_LIVE_SPECIAL');
  const scopes = new Map(marketsOf('S').map((market) => [groupId('S', market.number), market.scope]));
  // Other rows count from 1, so row 0 stands before them all. Several markets of the second half
  // may share it.
  const inSecondHalf = usual.flatMap((one) => {
    const scope = scopes.get(one.betPickGroupId);
    if (scope === 'first half') return [];
    return scope === 'second half' ? { ...one, rowPosition: 0 } : one;
  });
  return {
    DEFAULT: [{ betPickGroupPositions: usual }],
    SECOND_HALF: [{ betPickGroupPositions: inSecondHalf }],
  };
}

function positions(sport: string, key: BetPageKey): BetPickGroupPosition[] {
  const when = key.includes('LIVE') ? 'live' : 'prematch';
  // A market that doesn't say when it is offered counts for both prematch and live.
  const offered = marketsOf(sport).filter((market) => (market.when ?? when) === when);
  const shown = key.endsWith('TOP') ? rowMarkets(offered) : offered;
  const list = shown.map((market, index): BetPickGroupPosition => ({
    ...position(sport, market, columnOf(sport, key, index)),
    specialValuePosition: specialValuePlace(sport, market, key),
  }));
  if (sport === 'S' && key === 'MOBILE_PREMATCH_SPECIAL') {
    const id = groupId(sport, overGoals.number);
    const place = list.findIndex(({ betPickGroupId }) => betPickGroupId === groupId(sport, 4));
    // The column is worked out before the insertion: with 12 markets listed, the group gets 13, a
    // number that none of them has.
    list.splice(place, 0, { betPickGroupId: id, columnPosition: list.length + 1, picksPerRow: 3 });
  }
  return list;
}

/** In live esports, who wins the map stands below who wins the match. */
const columnOf = (sport: string, key: BetPageKey, index: number): number =>
  sport === 'E' && key === 'MOBILE_LIVE_TOP' ? Math.max(index, 1) : index + 1;

/** The markets of a match row, column by column. */
export const rowMarkets = (markets: Market[]): Market[] =>
  markets.filter(({ row }) => row !== undefined).sort((a, b) => (a.row ?? 0) - (b.row ?? 0));

/**
 * Row and column start out equal; the overtime and second half pages then change just one of them.
 * Without a width of its own, a market gets as many picks per row as it has, but at most three.
 */
function position(sport: string, market: Market, columnPosition: number): BetPickGroupPosition {
  const { lines, parts, perRow, picks } = market;
  return {
    betPickGroupId: groupId(sport, market.number),
    columnPosition,
    rowPosition: columnPosition,
    picksPerRow: perRow ?? Math.min(picks.length, 3),
    // Each period or set has a heading of its own; the lines of a market share one.
    grouping: !parts,
    specialBetValueAlgType: parts ? 'MIN' : lines ? 'AVG' : null,
  };
}

/**
 * The first rule that fits decides, so the order matters: the rules for single pages have to come
 * before the general ones at the end.
 */
function specialValuePlace(
  sport: string,
  { lines, parts, players, which }: Market,
  key: BetPageKey,
): BetPickGroupPosition['specialValuePosition'] {
  // In a prematch row, flat odds name their special value themselves.
  if (key === 'MOBILE_PREMATCH_TOP' && isFlat(sport)) return null;
  if (key.endsWith('TOP') && which) return 'I';
  if (key === 'MOBILE_LIVE_TOP' && sport === 'B' && lines?.key === 'total') return 'R';
  // A handicap without parts in a timed sport passes through here undecided and ends at 'C' below,
  // as it does prematch; a total ends at 'L'.
  if (key === 'MOBILE_LIVE_SPECIAL' && lines) {
    if (parts) return 'H';
    if (lines.key === 'hcp' && gameOf(sport).kind === 'sets') return 'I';
  }
  if (lines?.key === 'hcp') return 'C';
  return lines || players ? 'L' : null;
}
