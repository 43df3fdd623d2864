/*
 * Checks which odd the prematch service gives for the two shapes a match can carry: flat odds
 * under a number, and a bet map by tip type and special value. Both tests begin with start, which
 * answers the catalogue and bet page requests from fixtures and creates the service only after
 * that. Market 10 has tip types 1 and 2 and follows the MIN rule; market 11 has tip type 3 alone.
 */
import { TestBed } from '@angular/core/testing';
import { betCatalogue, betPickGroup, esMatch, position } from '../../../testing/offer';
import { startClient } from '../../../testing/core';
import { BetPickService } from '../catalogue/bet-pick.service';
import { PrematchBetService } from './prematch-bet.service';

const overUnder = { ...betPickGroup(10, [1, 2]), algType: 'MIN' } as const;

async function start(useBetPickAsKey?: string): Promise<PrematchBetService> {
  // Must come before the service is injected, which reads this parameter once, as it is created.
  const http = startClient({ icParams: { useBetPickAsKey } });
  const betPicks = TestBed.inject(BetPickService);
  // Both calls are made before the answers below, since expectOne fails unless its request is
  // already out.
  const loaded = Promise.all([betPicks.initializeBetPick(), betPicks.initializeBetPages()]);
  const pick = { caption: '', label: '', betCode: '', betPickCode: '', tipTypeName: '', tipTypeCode: 900 };
  http
    .expectOne((request) => request.url.endsWith('/ttg_lang'))
    .flush(betCatalogue([betPickGroup(10, [1, 2]), betPickGroup(11, [3])], { betPickMap: { '1_S': pick } }));
  http
    .expectOne((request) => request.url.endsWith('/bp'))
    .flush({
      betPages: {
        MOBILE_PREMATCH_SPECIAL: {
          S: {
            DEFAULT: [
              {
                betPickGroupPositions: [position(11, 1), position(10, 2, { specialBetValueAlgType: 'MIN' })],
              },
            ],
          },
        },
      },
    });
  await loaded;
  return TestBed.inject(PrematchBetService);
}

it('reads flat odds by tip type, or through the bet pick where the installation says so', async () => {
  const match = esMatch({ odds: { 1: 1.5, 2: 2.5, 900: 9 } });
  const byTipType = await start();
  expect([1, 2, 3].map((tipType) => byTipType.getOddValue(match, tipType, overUnder))).toEqual([
    1.5,
    2.5,
    null,
  ]);
  // Boolean('false') is true, so tip type 1 goes through pick 1_S to key 900 and reads 9; 2_S has
  // no pick, hence null.
  const byPick = await start('false');
  expect([1, 2].map((tipType) => byPick.getOddValueForSpecVal(match, tipType))).toEqual([9, null]);
});

it('shows no closed odd, and lists the markets of the match page that have an open one', async () => {
  const service = await start();
  const match = esMatch({
    betMap: {
      1: { 'total=1.5': { s: 'U', ov: 1.4 }, 'total=2.5': { s: 'U', ov: 1.9 } },
      2: { 'total=1.5': { s: 'L', ov: 2.8 }, 'total=2.5': { s: 'U', ov: 1.9 } },
      3: { NULL: { s: 'L', ov: 3 } },
    },
  });
  // Tip type 1 is open at 1.5, which makes that the market's lowest special value; tip type 2 is
  // locked there and gives null, although it is open at 2.5.
  expect([1, 2].map((tipType) => service.getOddValue(match, tipType, overUnder))).toEqual([1.4, null]);
  expect(service.getOddValueForSpecVal(match, 2, 'total=2.5')).toBe(1.9);
  expect(service.getOddValueForSpecVal(match, 3)).toBeNull();
  // Market 10 stays because one open tip is enough; the only tip of market 11 is locked.
  const groups = service.getBetPickGroupListForMatch(match);
  expect(groups.map(({ id, algType }) => [id, algType])).toEqual([[10, 'MIN']]);
});
