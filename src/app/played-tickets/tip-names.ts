import { isSpecValueWithSpecifiers, nameFiller } from '../offer/odds/name-template';
import { TicketStatusMatch, TicketStatusTipType } from './played-ticket';

export interface TipName {
  text: string;
  /** The pick itself, and not its market. */
  isPick: boolean;
}

const fill = nameFiller('live');

/** Market and pick, in the order in which they are shown. */
export function tipNames(
  { live, groupName, caption, special }: TicketStatusTipType,
  { home, away, leagueName }: TicketStatusMatch,
  usesPrematchNames: boolean,
): TipName[] {
  if (!live) {
    // A function, because a "$&" in the value would mean something in a replacement text.
    const market = (groupName ?? '').replace('%s', () => (special ? `${special}.` : ''));
    return named(market, caption, false);
  }
  const name = (template: string | null | undefined): string =>
    fill(template, special, home, away, leagueName) ?? '';
  return named(name(groupName), name(caption), !usesPrematchNames);
}

/** The line of a tip whose name doesn't hold it. */
export function lineOf(tip: TicketStatusTipType, usesPrematchNames: boolean): string | null {
  if (!tip.live) return tip.specialDisplay ?? null;
  const isNamed = !usesPrematchNames || tip.groupName?.includes('%s');
  return isNamed || !tip.special || isSpecValueWithSpecifiers(tip.special) ? null : tip.special;
}

const named = (first: string, second: string, isPickFirst: boolean): TipName[] =>
  [
    { text: first, isPick: isPickFirst },
    { text: second, isPick: !isPickFirst },
  ].filter(({ text }) => text !== '');
