/**
 * Favourites are kept on the device as text: "#2026-03-01;5;6#2026-03-02;7". The readers take whatever is found
 * there; what cannot be read is left out.
 */

/** Ids by the day of a match, or by sport. */
export type FavoriteIds = ReadonlyMap<string, ReadonlySet<string>>;

export interface GroupFavoriteEntry {
  /** From 1. */
  order: number;
  favorite: boolean;
}

/** By sport, then by group id. */
export type ArrangedGroups = ReadonlyMap<string, ReadonlyMap<string, GroupFavoriteEntry>>;

export const writeFavoriteToken = (favorites: FavoriteIds): string =>
  [...favorites].map(([key, ids]) => ['#' + key, ...ids].join(';')).join('');

export const readFavoriteToken = (token: unknown): FavoriteIds =>
  new Map(
    readFields(token)
      .filter(([, ids]) => ids.length > 0)
      .map(([key, ids]) => [key, new Set(ids)]),
  );

/** "#S;10,T,1;11,F,2": group id, mark and place. */
export const writeArrangedGroups = (groups: ArrangedGroups): string =>
  [...groups]
    .map(([sport, entries]) => {
      const fields = [...entries].map(
        ([id, { favorite, order }]) => `${id},${favorite ? 'T' : 'F'},${order}`,
      );
      return ['#' + sport, ...fields].join(';');
    })
    .join('');

export const readArrangedGroups = (token: unknown): ArrangedGroups =>
  new Map(
    readFields(token).map(([sport, fields]) => {
      const entries = fields.flatMap((field): [string, GroupFavoriteEntry][] => {
        const [id = '', mark, order] = field.split(',');
        return Number(order) > 0 ? [[id, { favorite: mark === 'T', order: Number(order) }]] : [];
      });
      return [sport, new Map(entries)];
    }),
  );

const readFields = (token: unknown): [key: string, fields: string[]][] =>
  String(token)
    .split('#')
    .slice(1)
    .map((piece) => {
      const [key = '', ...fields] = piece.split(';');
      return [key, fields.filter(Boolean)];
    });

/** Ids are kept as a list where nothing else is. */
export const readIds = (list: unknown): ReadonlySet<string> =>
  new Set(Array.isArray(list) ? list.map(String) : []);

/** Adds the id, or removes it when it is there. */
export function withToggled(ids: ReadonlySet<string> | undefined, id: string): ReadonlySet<string> {
  const toggled = new Set(ids);
  if (!toggled.delete(id)) toggled.add(id);
  return toggled;
}

/** The same under a key, which goes with its last id. */
export function withToggledUnder(favorites: FavoriteIds, key: string, id: string): FavoriteIds {
  const ids = withToggled(favorites.get(key), id);
  const changed = new Map(favorites).set(key, ids);
  if (ids.size === 0) changed.delete(key);
  return changed;
}
