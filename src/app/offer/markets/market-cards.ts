import { PlacedGroup } from '../catalogue/bet-pages';
import { getColumnCount, specialValuePlace } from '../rows/odds-line.service';

/** What stands under one heading: a whole market, or one special value of it. */
export interface MarketCard<Odd> {
  id: string;
  name: string;
  /** Follows the name. */
  specialValue: string | null;
  strips: OddsStrip<Odd>[];
}

/** Cells side by side. Ids last while the odds change. */
export interface OddsStrip<Odd> {
  id: string;
  cells: (Odd | SpecialValueCell)[];
  /** Where among the cells the special value's stands; null for nowhere. */
  specialValuePlace: ReturnType<typeof specialValuePlace>;
}

interface SpecialValueCell {
  id: 'special value';
  specialValue: string | null;
}

interface AnyOdd {
  id: string;
  tipType: number;
}

/** One special value of a market, with what its heading says if it has one of its own. */
export interface MarketLine<Odd> extends Pick<MarketCard<Odd>, 'name' | 'specialValue'> {
  specValue: string | null;
  /** In a cell of its own. */
  cellText: string | null;
  /** In the order of the market's tip types; null where none is shown. */
  odds: (Odd | null)[];
}

/** Lays out the lines of a market as its page wants them. */
export function cardsOf<Odd extends AnyOdd>(group: PlacedGroup, lines: MarketLine<Odd>[]): MarketCard<Odd>[] {
  const cards = lines.map((line) => ({
    id: String(line.specValue),
    name: line.name,
    specialValue: line.specialValue,
    strips: inStrips(String(line.specValue), cellsOf(group, line), group),
  }));
  const [first] = cards;
  if (!first || !group.grouping) return cards;
  return [{ ...first, id: 'all', strips: cards.flatMap(({ strips }) => strips) }];
}

function cellsOf<Odd>(group: PlacedGroup, { odds, cellText }: MarketLine<Odd>): (Odd | SpecialValueCell)[] {
  const place = specialValuePlace(group);
  const at = (wanted: typeof place): SpecialValueCell[] =>
    place === wanted ? [{ id: 'special value', specialValue: cellText }] : [];
  const cells = odds.flatMap((odd, index) => [...(odd ? [odd] : []), ...(index === 0 ? at('C') : [])]);
  return [...at('L'), ...cells, ...at('R')];
}

export function inStrips<Odd extends AnyOdd>(
  id: string,
  cells: (Odd | SpecialValueCell)[],
  group: PlacedGroup,
): OddsStrip<Odd>[] {
  const width = getColumnCount(group) || cells.length;
  return Array.from({ length: Math.ceil(cells.length / width) }, (_, place) => {
    const own = cells.slice(place * width, (place + 1) * width);
    const hasSpecialValue = own.some((cell) => 'specialValue' in cell);
    return {
      id: `${id} ${place}`,
      cells: own,
      specialValuePlace: hasSpecialValue ? specialValuePlace(group) : null,
    };
  });
}
