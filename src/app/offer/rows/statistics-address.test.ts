/*
 * Checks the address for each statistics type: sr and ba both become srl, BRS5NW takes 77 instead
 * of 12, and an unlisted type or a missing base gives null.
 */
import { statisticsAddress } from './statistics-address';

it.each([
  ['BRS', 'https://s.test/?match=', 'sr', 'https://s.test/?match=12&language=srl'],
  ['BRS5', 'https://s.test/$langCode/', 'en', 'https://s.test/en/12'],
  ['BRS5NW', 'https://s.test/$langCode/', 'ba', 'https://s.test/srl/77'],
  ['F91', 'https://s.test/', 'en', null],
  ['BRS5', undefined, 'en', null],
])('leads to the statistics of type %s at %s in %s', (type, base, language, address) => {
  const parameters = { 'externalLinks.statisticsType': type, 'externalLinks.statistics': base };
  expect(statisticsAddress({ id: 12, brMatchId: 77 }, parameters, language)).toBe(address);
});
