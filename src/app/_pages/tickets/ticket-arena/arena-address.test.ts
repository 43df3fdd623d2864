/*
 * Checks the query that arenaAddress builds: which language it names, which values it leaves out
 * and how it encodes the rest.
 */
import { expect, it } from 'vitest';
import { arenaAddress, ArenaVisit } from './arena-address';

const session = { sessionId: 'a+b', userUuid: 'u-1' };

// In the third row the `&` becomes %26, so the ticket id can't bring in a second sessionId.
it.each<[ArenaVisit, string]>([
  [{ language: 'en' }, 'locale=en'],
  [{ language: 'sr_ME', ticketId: '' }, 'locale=sr'],
  [{ language: 'ba', ticketId: '7&sessionId=x', session: null }, 'locale=sr&ticketId=7%26sessionId%3Dx'],
  [{ language: 'sr', ticketId: '7', session }, 'locale=sr&ticketId=7&sessionId=a%2Bb&userUuid=u-1'],
])('leads %o to the arena with %s', (visit, query) => {
  expect(arenaAddress('https://arena.example/feed', visit)).toBe(`https://arena.example/feed?${query}`);
});
