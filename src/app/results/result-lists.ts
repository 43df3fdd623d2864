import { isMatchContainsQuery } from '../offer/client/match-query';
import { favoriteDay } from '../offer/favorites/favorite-day';
import type { FavoriteIds } from '../offer/favorites/favorite-token';
import { isOlder } from '../live/store/live-odds';
import type { WireResult } from '../live/store/wire-records';
import { parseResultObject } from '../live/store/z2-model-util';
import type { ResultMessage } from '../live/message-dispatcher.service';
import { ResultRow, ResultsMap, ResultsReply, ResultStatus, WireResultRow } from './result-row';

export interface ResultsFilter {
  onlyLive: boolean;
  /** Null is every match. */
  favorites: FavoriteIds | null;
  query: string;
}

export const readResults = ({ resultsMap }: ResultsReply): ResultsMap =>
  mapLists(resultsMap ?? {}, (rows) => rows.map(readRow));

const readRow = ({ matchResult, ...row }: WireResultRow): ResultRow => ({
  ...row,
  status: row.status ?? ResultStatus.OPEN,
  ...(matchResult ? { matchResult: parseResultObject(matchResult) } : {}),
});

/** Whether a match runs, from its status and from whether the live offer knows how it stands. */
export const isLive = ({ status }: ResultRow, hasLiveResult: boolean): boolean =>
  status === ResultStatus.LIVE || (status === ResultStatus.OPEN && hasLiveResult);

/** What has been seen to run stays marked until there is an official result: an older score would say too little. */
export const withLiveMarks = (
  results: ResultsMap,
  hasLiveResult: (matchCode: number) => boolean,
): ResultsMap =>
  mapLists(results, (rows) =>
    mapRows(rows, (row) =>
      row.resultsType !== 'LIVE' && isLive(row, hasLiveResult(row.matchCode))
        ? { ...row, resultsType: 'LIVE' }
        : row,
    ),
  );

/** Every sport keeps its list, even an empty one. */
export const passing = (results: ResultsMap, { onlyLive, favorites, query }: ResultsFilter): ResultsMap =>
  mapLists(results, (rows) =>
    rows.filter(
      (row) =>
        (!onlyLive || isLive(row, row.resultsType === 'LIVE')) &&
        (!favorites || isFavoriteResult(row, favorites)) &&
        (!query.trim() || isMatchContainsQuery(row, query)),
    ),
  );

export const isFavoriteResult = ({ id, kickOffTime = 0 }: ResultRow, favorites: FavoriteIds): boolean =>
  favorites.get(favoriteDay(kickOffTime))?.has(String(id)) ?? false;

/** The sports with results, in the order of the platform. */
export const sportsWithResults = (results: ResultsMap): string[] =>
  Object.entries(results)
    .flatMap(([sport, [first]]) => (first ? [{ sport, token: (first.sportToken ?? '').toUpperCase() }] : []))
    .sort((one, other) => (one.token < other.token ? -1 : one.token > other.token ? 1 : 0))
    .map(({ sport }) => sport);

/** Rows that a message changes are new ones, all others stay the same. It adds and removes none. */
export function withMessage(results: ResultsMap, { type, data }: ResultMessage): ResultsMap {
  if (!Array.isArray(data)) return results;
  if (type === 'ES_RESULT') {
    const scores = new Map((data as WireResult[]).map((result) => [result.mc, result]));
    return mapLists(results, (rows) =>
      mapRows(rows, (row) => {
        const score = row.resultsType === 'ES' ? scores.get(row.matchCode) : undefined;
        return score && !isOlder(score.lct, row.matchResult?.lastChangeTime)
          ? { ...row, matchResult: parseResultObject(score) }
          : row;
      }),
    );
  }
  const official = new Map(
    (data as WireResultRow[]).map((item) => [`${item.sport}/${item.matchCode}`, item]),
  );
  return mapLists(results, (rows, sport) =>
    mapRows(rows, (row) => {
      const item = official.get(`${sport}/${row.matchCode}`);
      return item ? withOfficial(row, item) : row;
    }),
  );
}

function withOfficial(row: ResultRow, message: WireResultRow): ResultRow {
  const item = readRow(message);
  return item.status === ResultStatus.OPEN && row.resultsType !== 'OFFICIAL' ? row : { ...row, ...item };
}

const mapLists = <From, To>(
  lists: Readonly<Record<string, From>>,
  change: (list: From, sport: string) => To,
): Record<string, To> =>
  Object.fromEntries(Object.entries(lists).map(([sport, list]) => [sport, change(list, sport)]));

/** The same list when no row has changed, so that nobody draws it again. */
function mapRows(rows: readonly ResultRow[], change: (row: ResultRow) => ResultRow): readonly ResultRow[] {
  const changed = rows.map(change);
  return changed.some((row, place) => row !== rows[place]) ? changed : rows;
}
