/*
 * Checks how BetPickService joins two separately loaded answers, the catalogue of definitions and
 * the pages that place markets, and how lookups behave while either is absent, reloaded or
 * incomplete. The helpers start a load, flush its reply through HttpTestingController and wait
 * until the service reports success. Later tests add the user's own arrangement from
 * FavoriteService, which overrides the page's order until the row gets a market it does not know.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { computed } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { TranslateService } from '@ngx-translate/core';
import { settled, startClient } from '../../../testing/core';
import { betCatalogue, betPickGroup, position } from '../../../testing/offer';
import { FavoriteService } from '../favorites/favorite.service';
import { BetCatalogue, BetPickGroupPosition } from './bet-catalogue';
import { BetPickService } from './bet-pick.service';

const pick = (caption: string) => ({
  caption,
  label: caption,
  betCode: 'b',
  betPickCode: 'p',
  tipTypeCode: 1,
  tipTypeName: caption,
});

describe('BetPickService', () => {
  let http: HttpTestingController;
  let service: BetPickService;

  beforeEach(() => {
    vi.spyOn(console, 'error').mockImplementation(() => undefined);
    http = startClient();
    service = TestBed.inject(BetPickService);
  });

  // The path includes the language, so a match also proves which language was asked for; expectOne
  // fails unless exactly one such request is open.
  const reply = (path: string) => http.expectOne((request) => request.url.endsWith(`/offer/${path}`));

  async function loadCatalogue(catalogue: BetCatalogue): Promise<void> {
    // The promise is kept rather than awaited here: it settles only after the reply below is
    // flushed, so awaiting it at once would hang.
    const loaded = service.initializeBetPick();
    reply('en/ttg_lang').flush(catalogue);
    expect(await loaded).toBe(true);
  }

  // Only the prematch row varies; the live pages stay fixed, with group 1 under "DEFAULT" and
  // group 2 under "FIRST_HALF", so that tests can tell the phases apart.
  async function loadRow(positions: BetPickGroupPosition[]): Promise<void> {
    const loaded = service.initializeBetPages();
    const page = (betPickGroupPositions: BetPickGroupPosition[]) => [{ betPickGroupPositions }];
    reply('en/bp').flush({
      betPages: {
        MOBILE_PREMATCH_TOP: { S: { DEFAULT: page(positions) } },
        MOBILE_LIVE_TOP: { S: { DEFAULT: page([position(1, 1)]), FIRST_HALF: page([position(2, 1)]) } },
      },
    });
    expect(await loaded).toBe(true);
  }

  it('answers with nothing until the definitions arrive, and readers follow them', async () => {
    // Created before any load, so these two prove that a computed is evaluated anew when the
    // answers arrive.
    const caption = computed(() => service.getBetPickByKey('1_S')?.caption);
    const columns = computed(() => service.getPMTopBetPickGroupList('S').map(({ name }) => name));
    let ready = 0;
    service.isBetPickDataReady().subscribe(() => ready++);
    expect([caption(), columns(), service.getPMFirstColumn('S', false)]).toEqual([undefined, [], 1]);
    expect([
      service.getBetPageMapForLiveTop(),
      service.getBetPickGroupPositionList('MOBILE_LIVE_TOP', 'S'),
    ]).toEqual([{}, null]);

    // Group 99 has a place but no definition, so getPlacedGroups leaves it out. The pages come
    // first here, and the columns fill only once the catalogue follows.
    await loadRow([position(10, 1), position(99, 2)]);
    await loadCatalogue(betCatalogue([betPickGroup(10, [1])], { betPickMap: { '1_S': pick('One') } }));
    expect([caption(), columns(), ready]).toEqual(['One', ['Group 10'], 1]);
  });

  it('keeps what it holds when a reload fails, and drops the reply of a language that was left', async () => {
    const translate = TestBed.inject(TranslateService);
    const caption = () => service.getBetPickByKey('1_S')?.caption;
    await loadCatalogue(betCatalogue([], { betPickMap: { '1_S': pick('One') } }));
    const failing = service.initializeBetPick();
    reply('en/ttg_lang').flush('', { status: 500, statusText: 'Broken' });
    expect([await failing, caption()]).toEqual([false, 'One']);

    // An empty body fails too: complete cannot fill in fields on null and throws, so the
    // definitions held before stay in use.
    const emptied = service.initializeBetPick();
    reply('en/ttg_lang').flush(null);
    expect([await emptied, caption()]).toEqual([false, 'One']);

    const left = service.initializeBetPick();
    // Taken hold of before the language changes, so that its cancellation can be checked after the
    // second load has replaced it.
    const slow = reply('en/ttg_lang');
    translate.use('sr');
    const chosen = service.initializeBetPick();
    reply('sr/ttg_lang').flush(betCatalogue([], { betPickMap: { '1_S': pick('Jedan') } }));
    expect(slow.cancelled).toBe(true);
    expect([await left, await chosen, caption()]).toEqual([false, true, 'Jedan']);
  });

  it('takes what a catalogue leaves out for empty', async () => {
    const loaded = service.initializeBetPick();
    reply('en/ttg_lang').flush({
      betPickMap: { '1_S': pick('One') },
      betPickGroupMap: { 7: { id: 7, sport: 'S' } },
    });
    expect(await loaded).toBe(true);
    await loadRow([position(7, 1)]);
    // Asking with a group reads betPickBPGMap, which this reply left out; without the filling in,
    // the lookup would throw instead of falling back to the general wording.
    expect(service.getBetPickByKey('1_S', 7)?.caption).toBe('One');
    expect(service.getPMTopBetPickGroupList('S').map(({ tipTypes }) => tipTypes)).toEqual([[]]);
    expect(service.findBetPickGroupForTipType(1, 'S')).toBeNull();
  });

  it('words a pick as its group does, and a phase that the sport does not list as "DEFAULT"', async () => {
    await loadCatalogue(
      betCatalogue([], { betPickMap: { '1_S': pick('One') }, betPickBPGMap: { '1_S_7': pick('Home') } }),
    );
    await loadRow([]);
    // No group gives the general wording, group 7 its own through the key "1_S_7", and group 8,
    // which has none, the general one again.
    const captions = [undefined, 7, 8].map((groupId) => service.getBetPickByKey('1_S', groupId)?.caption);
    expect(captions).toEqual(['One', 'Home', 'One']);
    const groups = ['FIRST_HALF', 'BREAK', null].map(
      (phase) => service.getLiveTopBetPickGroupPositionList('S', phase)?.[0]?.betPickGroupId,
    );
    // "BREAK" is not listed and null names no phase, so both end at "DEFAULT" with group 1; an
    // unknown sport has no such fallback and gives null.
    expect(groups).toEqual([2, 1, 1]);
    expect(service.getLiveTopBetPickGroupPositionList('T', 'FIRST_HALF')).toBeNull();
  });

  it('joins each market to what its page says, and leaves the catalogue as it came', async () => {
    const catalogue = betCatalogue([betPickGroup(10, [1, 2]), betPickGroup(11, [2, 3])]);
    // The copy is needed because the service is handed the catalogue object itself, and a change
    // made in place would otherwise show on both sides of the comparison.
    const untouched = structuredClone(catalogue);
    await loadCatalogue(catalogue);
    await loadRow([
      position(11, 2, { specialBetValueAlgType: 'MIN', specialValuePosition: 'L' }),
      position(10, 1),
    ]);
    // Group 11 leads although its column is 2: the list keeps the order of the page's positions
    // and does not sort by column.
    const row = service.getPMTopBetPickGroupList('S');
    expect(row.map((group) => [group.id, group.algType, group.specialValuePosition])).toEqual([
      [11, 'MIN', 'L'],
      [10, 'AVG', undefined],
    ]);
    expect(catalogue).toEqual(untouched);
    // Both groups hold tip type 2, and the last in the row wins, which is 10. The text "2" matches
    // the number because both are compared as strings.
    expect(service.findBetPickGroupForTipType('2', 'S')?.id).toBe(10);
  });

  it('follows the order of the user until the row gets another market', async () => {
    const favorites = TestBed.inject(FavoriteService);
    await favorites.initFavorites();
    await loadCatalogue(betCatalogue([10, 11, 12, 13].map((id) => betPickGroup(id, [id]))));
    await loadRow([position(10, 1), position(11, 2), position(12, 3)]);
    const row = service.getPMTopBetPickGroupList('S');
    expect([service.getPMFirstColumn('S', false), service.getPMFirstColumn('S', true)]).toEqual([1, 1]);
    // Without an arrangement the order numbers equal the columns 1, 2, 3; taking them from 4 turns
    // them into 3, 2, 1. Group 12 in column 3 then comes first, and among favorites only group 11
    // in column 2 is left.
    favorites.updateGroupFavoriteList(
      row.map((group) => ({ ...group, orderNumber: 4 - group.orderNumber, favorite: group.id === 11 })),
    );
    expect([service.getPMFirstColumn('S', false), service.getPMFirstColumn('S', true)]).toEqual([3, 2]);

    // Market 13 is not in the arrangement, so the whole arrangement is ignored at once and the
    // order numbers fall back to the columns.
    await loadRow([position(10, 1), position(11, 2), position(13, 3)]);
    expect(service.getPMTopBetPickGroupList('S').map(({ orderNumber }) => orderNumber)).toEqual([1, 2, 3]);
    // The lookup above only ignores the outdated arrangement; deleting it is left to the service's
    // effect, which the tick lets run.
    TestBed.tick();
    await settled();
    expect(favorites.groupFavoriteMap.has('S')).toBe(false);
  });

  // Several lines means fewer distinct columns than positions: 2 of 2 is false, 1 of 2 is true,
  // and an empty row, 0 of 0, is false.
  it.each([
    [[position(1, 1), position(2, 2)], false],
    [[position(1, 1), position(2, 1)], true],
    [[], false],
  ])('knows a row with several lines', async (positions, expected) => {
    await loadRow(positions);
    expect(service.isPMTopSpecialSport('S')).toBe(expected);
  });
});
