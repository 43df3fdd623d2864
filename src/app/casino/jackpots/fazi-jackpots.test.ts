/*
 * Checks how the feed's raw jackpots are picked and ordered, and how its text of last wins is
 * taken apart.
 */
import { FaziJackpot, knownJackpots, lastWinners } from './fazi-jackpots';

const jackpot = (JackpotType: string, fields: Partial<FaziJackpot> = {}): FaziJackpot => ({
  JackpotType,
  JackpotValue: 10,
  Currency: 'EUR',
  ...fields,
});

it('shows the first jackpot of each known type, the most wanted first', () => {
  const sent = [
    jackpot('Gold', { JackpotValue: 1 }),
    jackpot('Pearl'),
    jackpot('Gold', { JackpotValue: 2 }),
    jackpot('Diamond'),
  ];
  // Diamond was sent last but leads, the second Gold is dropped, and Pearl is no known type.
  expect(knownJackpots(sent)).toEqual([sent[3], sent[0]]);
});

it('reads the last wins, also those that lack something', () => {
  const read = (LastJackpots?: string | null) => lastWinners(jackpot('Gold', { LastJackpots }));
  expect([read(), read(null), read(';; ')]).toEqual([[], [], []]);
  // Months count from zero, so 11 is December. Both sides use local time, which lets this hold in
  // any time zone.
  expect(read('12/20/2026 4:05:11 PM 1250.40;someday;')).toEqual([
    {
      date: '12/20/2026',
      time: '4:05:11 PM',
      dateTime: new Date(2026, 11, 20, 16, 5, 11),
      value: 1250.4,
      currency: 'EUR',
    },
    { date: 'someday', time: '', dateTime: null, value: undefined, currency: 'EUR' },
  ]);
});
