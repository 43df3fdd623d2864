/*
 * Turns the items of one ticket into a single block, with a line for the event and, where the item
 * has a bet to show, a line for that. GameID picks a list of text keys from KEYS, and the codes in
 * Value then pick from that list by position.
 */
import { ProviderTicket, shown } from './provider-ticket';

interface AleaTicketItem {
  Event: string;
  /** 0 plain, 1 colours, 2 and 5 low or high, 3 and 4 even or odd. */
  GameID?: number | null;
  Type: string;
  Value?: string | null;
  ValueDescription?: string | null;
}

const COLORS = ['black', 'red', 'green', 'blue', 'purple', 'brown', 'yellow', 'gray', 'orange'].map(
  (color) => `profile.alea.color.${color}`,
);
const HEIGHTS = ['', 'profile.alea.bet.low', 'profile.alea.bet.high'];
const PARITIES = ['', 'profile.alea.bet.even', 'profile.alea.bet.odd'];

/** The text keys of what a bet can be on, by its code. */
const KEYS: Partial<Record<number, string[]>> = {
  1: COLORS,
  2: HEIGHTS,
  3: PARITIES,
  4: PARITIES,
  5: HEIGHTS,
};

export const alea: ProviderTicket<AleaTicketItem[]> = {
  ask: (service, transaction) => service.getTicketDetails(transaction),
  read: (items, { text }) => {
    const named = (keys: string[], code: string): string => {
      // Only a single digit is a position, so "12" stays as sent. So does "0" among the heights,
      // whose key there is empty.
      const key = /^\d$/.test(code) && keys[Number(code)];
      return key ? text(key) : code;
    };
    const lines = items.flatMap(({ Event, GameID, Type, Value: sent, ValueDescription }) => {
      const keys = KEYS[GameID ?? 0];
      // Colours alone come as a list: "0,3,9" gives black, blue and 9, as the positions end at 8.
      const codes = keys === COLORS ? shown(sent).split(',') : [shown(sent)];
      const value = keys ? codes.map((code) => named(keys, code)).join(', ') : (ValueDescription ?? '');
      const event = { label: text('profile.alea.event'), value: Event };
      // A GameID without a list, such as 6, leaves the event alone; with 0 or none, the bet shows
      // its ValueDescription.
      return keys || !GameID ? [event, { label: Type, value }] : [event];
    });
    return [{ title: text('virtual_games.my_lucky_six'), lines }];
  },
};
