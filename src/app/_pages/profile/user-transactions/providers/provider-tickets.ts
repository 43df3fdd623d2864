/*
 * Maps a provider's code to the way its tickets are asked for and read, and decides for one
 * movement whether there is such a ticket to show.
 */
import { AppConfig } from '../../../../core/config/app-config';
import { UserTransaction } from '../user-transaction';
import { alea } from './alea';
import { betRadar } from './bet-radar';
import { dezav } from './dezav';
import { exefeed } from './exefeed';
import { leap } from './leap';
import { nsoft } from './nsoft';
import { ProviderTicket } from './provider-ticket';

/** By the code of the provider. */
export const PROVIDER_TICKETS: Partial<Record<string, ProviderTicket>> = {
  NS7: nsoft,
  ALEA: alea,
  DEZAV: dezav,
  LEAP: leap,
  BET_RADAR: betRadar,
  EXEFEED: exefeed,
};

/** How to show the provider's ticket behind a movement, where there is one. */
export function providerTicketOf(transaction: UserTransaction): ProviderTicket | null {
  const { provider, externalTicketId } = transaction;
  const known = PROVIDER_TICKETS[provider ?? ''];
  if (!known || !externalTicketId) return null;
  if (provider === 'NS7' && !AppConfig.icParams.luckySixTicketDetailsUrl) return null;
  // Only an explicit false rules the ticket out: a provider without hasTicket gives undefined here
  // and counts as having one.
  return known.hasTicket?.(transaction) === false ? null : known;
}
