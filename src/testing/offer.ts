/*
 * Builds offer data for tests and loads it through the mocked HTTP backend. The builders fill in
 * defaults that a test overrides with the fields it cares about, and loadMarkets feeds their
 * results to BetPickService as the platform's replies.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import {
  BetCatalogue,
  BetPageKey,
  BetPickGroup,
  BetPickGroupPosition,
} from '../app/offer/catalogue/bet-catalogue';
import { BetPickService } from '../app/offer/catalogue/bet-pick.service';
import { EsMatch } from '../app/offer/es-match';

/**
 * The kick-off lies in 2100, so the match hasn't started whatever the clock of the test says.
 */
export const esMatch = (change: Partial<EsMatch> = {}): EsMatch => ({
  id: 1,
  matchCode: 101,
  sport: 'S',
  home: 'Home',
  away: 'Away',
  leagueName: 'League',
  leagueId: 7,
  leagueToken: 'a',
  leagueType: 'L',
  leagueRiskLevel: 1,
  round: 1,
  ticketPrintType: 0,
  bonusDisabled: false,
  kickOffTime: Date.UTC(2100, 0, 1),
  oddsCount: 3,
  ...change,
});

export const betPickGroup = (id: number, tipTypes: number[]): BetPickGroup => ({
  id,
  name: `Group ${id}`,
  sport: 'S',
  tipTypes,
});

/**
 * Groups are keyed by their id, so of two with the same id the later one wins.
 */
export const betCatalogue = (groups: BetPickGroup[], change: Partial<BetCatalogue> = {}): BetCatalogue => ({
  betMap: {},
  betPickMap: {},
  betPickBPGMap: {},
  betPickGroupMap: Object.fromEntries(groups.map((group) => [group.id, group])),
  betLines: [],
  ...change,
});

export const position = (
  betPickGroupId: number,
  columnPosition: number,
  change: Partial<BetPickGroupPosition> = {},
): BetPickGroupPosition => ({ betPickGroupId, columnPosition, picksPerRow: 3, ...change });

/** Lets the bet definitions arrive, with the given markets in the rows of the sport "S". */
export async function loadMarkets(
  http: HttpTestingController,
  catalogue: BetCatalogue,
  betPickGroupPositions: BetPickGroupPosition[],
  page: BetPageKey = 'MOBILE_PREMATCH_TOP',
): Promise<void> {
  const betPicks = TestBed.inject(BetPickService);
  // Both requests must be started before they are answered, and awaiting them here would hang, as
  // the replies are only flushed below.
  const loaded = Promise.all([betPicks.initializeBetPick(), betPicks.initializeBetPages()]);
  // expectOne throws unless exactly one open request matches the path.
  const reply = (path: string) => http.expectOne(({ url }) => url.endsWith(path));
  reply('/ttg_lang').flush(catalogue);
  reply('/bp').flush({
    betPages: { [page]: { S: { DEFAULT: [{ betPickGroupPositions }] } } },
  });
  // Returns only after the service has taken in both replies.
  await loaded;
}
