import { ParameterContent, ParameterValueMap } from '../app/core/config/parameters';
import { TicketMatch, TicketTip } from '../app/ticket/slip/ticket';

/** Parameters of the installation, as `AppConfig` holds them. */
export const parameters = (values: Record<string, ParameterContent>): ParameterValueMap =>
  Object.fromEntries(Object.entries(values).map(([name, value]) => [name, { value, level: 'ROOT' }]));

export const ticketTip = (code: number, odd: number, change: Partial<TicketTip> = {}): TicketTip => ({
  code,
  odd,
  isLive: false,
  handicapParam: 'NULL',
  ...change,
});

/** A match with one tip of each odd. */
export const ticketMatch = (
  code: number,
  odds: number[],
  { isLive = false, ...change }: Partial<TicketMatch & TicketTip> = {},
): TicketMatch => ({
  code,
  tipTypes: odds.map((odd, place) => ticketTip(place + 1, odd, { isLive })),
  messages: [],
  ...change,
});

/** Call it before a restart; what it returns puts back what the device held. */
export function keepDevice(): () => void {
  const held = Object.keys(localStorage).map((key) => [key, localStorage.getItem(key) ?? ''] as const);
  return () => {
    for (const [key, value] of held) localStorage.setItem(key, value);
  };
}
