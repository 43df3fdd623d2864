/*
 * Tests the rules by which `LiveFilterService` clears one choice when another is made, how its
 * streams behave under nested changes, and which matches each kind lets through. The last test
 * covers `BetRadarLmtService`, which decides whether a match has a tracker to show.
 */
import { TestBed } from '@angular/core/testing';
import { startClient } from '../../../testing/core';
import { BetRadarLmtService } from '../bet-radar-lmt.service';
import { LiveFilterService } from './live-filter.service';
import { LiveFilterKind } from '../store/live-records';

describe('LiveFilterService', () => {
  const start = (icParams = {}): LiveFilterService => {
    startClient({ icParams });
    return TestBed.inject(LiveFilterService);
  };

  it('lets sport, favourites and search text exclude each other', () => {
    const filters = start();
    // The service has no getter for the search text, so the state takes it from a subscription.
    const state = () => [
      filters.getSelectedSportAsValue(),
      filters.getFavoriteOnAsValue(),
      latestTerm,
      filters.getSelectedLiveFilterAsValue(),
    ];
    let latestTerm = '';
    filters.getSearchTermAsObservable().subscribe((term) => (latestTerm = term));

    filters.updateSelectedSport('S');
    // Blank text keeps the sport and is stored as typed; only real text such as 'united' clears
    // the sport.
    filters.searchTerm('  ');
    expect(state()).toEqual(['S', false, '  ', LiveFilterKind.ALL]);
    filters.searchTerm('united');
    expect(state()).toEqual([null, false, 'united', LiveFilterKind.ALL]);
    filters.setFavoriteOn(true);
    expect(state()).toEqual([null, true, '', LiveFilterKind.ALL]);
    filters.updateSelectedSport('T');
    // ALL is selected already, so this call must leave sport 'T' alone. The change to LMT below
    // does clear it.
    filters.updateFilter(LiveFilterKind.ALL);
    expect(state()).toEqual(['T', false, '', LiveFilterKind.ALL]);
    filters.updateFilter(LiveFilterKind.LMT);
    expect(state()).toEqual([null, false, '', LiveFilterKind.LMT]);
    filters.resetAllFilters();
    expect(state()).toEqual([null, false, '', LiveFilterKind.ALL]);
  });

  it('leaves every listener with the newest value when one of them changes it again', () => {
    const filters = start();
    const seen: (string | null)[] = [];
    // This listener comes first and changes 'S' to 'T' while 'S' is still being delivered. The
    // second listener hears 'T' from the inner round, and the outer round must not bring it back
    // to 'S'.
    filters.getSelectedSportAsObservable().subscribe((sport) => {
      if (sport === 'S') filters.updateSelectedSport('T');
    });
    filters.getSelectedSportAsObservable().subscribe((sport) => seen.push(sport));
    filters.updateSelectedSport('S');
    expect(seen).toEqual([null, 'T']);
  });

  // The bet builder needs sport 'S', an id that starts with 'BA_' and the switch for phones. The
  // last row sets only the desktop switch, so the match is not shown.
  it.each([
    [LiveFilterKind.LMT, { hasLmt: true }, {}, true],
    [LiveFilterKind.LMT, {}, {}, false],
    [LiveFilterKind.STREAM, { streamSource: 'IMG' }, {}, true],
    [
      LiveFilterKind.BET_BUILDER,
      { externalId: 'BA_1', sport: 'S' },
      { exeBetBuilderEnabledMobile: 'true' },
      true,
    ],
    [
      LiveFilterKind.BET_BUILDER,
      { externalId: 'BA_1', sport: 'T' },
      { exeBetBuilderEnabledMobile: 'true' },
      false,
    ],
    [LiveFilterKind.BET_BUILDER, { externalId: 'BA_1', sport: 'S' }, { exeBetBuilderEnabled: 'true' }, false],
  ])('kind %s with %o and %o on a phone: %s', (kind, match, icParams, shown) => {
    const filters = start(icParams);
    filters.updateFilter(kind);
    expect(filters.displayLiveMatch({ matchCode: 1, hasLmt: false, ...match })).toBe(shown);
  });

  it('knows a tracker for the listed sports only, and only once its script was asked for', () => {
    // 'SB,B' has to be read as a list: a plain text search would find 'S' inside 'SB'. 'S' stands
    // in the list of the newer tracker, which counts for nothing here as `initLmt3` is not called.
    start({ lmtUrl: '/tracker.js?lang=$lang', lmt_sports: 'SB,B', lmt3_sports: 'S' });
    const trackers = TestBed.inject(BetRadarLmtService);
    expect(trackers.lmtEnabled(1, 'B')).toBe(false);
    trackers.initLmt();
    expect(['B', 'S'].map((sport) => trackers.lmtEnabled(1, sport))).toEqual([true, false]);
    expect(trackers.lmtEnabled(undefined, 'B')).toBe(false);
  });
});
