/** Both parts keep their order. */
export const favoritesFirst = <T extends { id: string }>(
  entries: readonly T[],
  favorites: ReadonlySet<string>,
): T[] => [...entries].sort((one, other) => Number(favorites.has(other.id)) - Number(favorites.has(one.id)));
