/*
 * Checks how an offer browsed by sport behaves when replies come late, fail, are empty or never
 * arrive. Each test gets a fresh `OfferBySport` wired to the real service over a fake HTTP
 * backend. Signals change first, `TestBed.tick()` then runs the effects that send requests, and
 * `answer` replies and waits until the result has settled. Skipping a tick would leave the next
 * lookup without its request.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { UserSteps } from '../../core/analytics/user-steps';
import { settled, startClient } from '../../../testing/core';
import { esMatch } from '../../../testing/offer';
import { OfferBySport } from './offer-by-sport';
import { PrematchService } from './prematch.service';

describe('OfferBySport', () => {
  let http: HttpTestingController;
  let offer: OfferBySport;

  beforeEach(() => {
    vi.spyOn(console, 'error').mockImplementation(() => undefined);
    http = startClient();
    const prematch = TestBed.inject(PrematchService);
    // The class injects services in its fields, so it can only be made inside an injection
    // context.
    offer = TestBed.runInInjectionContext(
      () =>
        new OfferBySport({
          list: 'Top mečevi',
          sports: (lang, annex) => prematch.getSportsForTopMatches(lang, annex),
          matches: (lang, sport, annex) => prematch.getOfferTopMatches(lang, sport, annex),
        }),
    );
    TestBed.tick();
  });

  // `match` also takes what it finds off the backend's list of open requests, so a second call
  // returns only requests sent since.
  const requests = (path: string) => http.match(({ url }) => url.endsWith(path));
  const answer = async (path: string, body: object): Promise<void> => {
    // The latest request is answered, as earlier ones may have been cancelled by a newer choice.
    requests(path).at(-1)?.flush(body);
    await settled();
    TestBed.tick();
  };
  const ids = () => offer.matches().map(({ id }) => id);

  it('drops the reply of a choice that another one has followed', async () => {
    await answer('/top/sports/mob', ['S', 'T']);
    await answer('/top/mob', { esMatches: [esMatch({ id: 1 })] });
    expect(ids()).toEqual([1]);

    offer.updateSelectedSport('S');
    TestBed.tick();
    const [football] = requests('/top/mob');
    offer.updateSelectedSport('T');
    TestBed.tick();
    // The matches of the first choice are gone as soon as another sport is chosen, so an old list
    // never stands under a new sport.
    expect([offer.status(), ids(), football?.cancelled]).toEqual(['loading', [], true]);
    await answer('/top/mob', { esMatches: [esMatch({ id: 2 })] });
    expect(ids()).toEqual([2]);
  });

  it('asks again when the first replies never come', async () => {
    // Taken off the list before the reload, so that the answers below can only go to the new
    // requests.
    const lost = [...requests('/top/sports/mob'), ...requests('/top/mob')];
    // Nothing has come yet, so there is no reply to reload; the counters in `again` change the
    // parameters instead, which cancels the old requests and sends new ones.
    offer.reload();
    TestBed.tick();
    expect(lost.map(({ cancelled }) => cancelled)).toEqual([true, true]);
    await answer('/top/sports/mob', ['S']);
    await answer('/top/mob', { esMatches: [esMatch({ id: 1 })] });
    expect([offer.sports(), ids()]).toEqual([['S'], [1]]);
  });

  it('fails by itself, keeps the sports, and can be asked again', async () => {
    await answer('/top/sports/mob', ['S', 'T']);
    await answer('/top/mob', {});
    offer.updateSelectedSport('S');
    TestBed.tick();
    for (const path of ['/top/mob', '/top/sports/mob']) {
      requests(path).at(-1)?.flush(null, { status: 500, statusText: 'Down' });
    }
    await settled();
    // The sports request failed as well, yet the list and the choice stand, because a missing
    // reply falls back to the previous list.
    expect([offer.status(), offer.sports(), offer.selectedSport()]).toEqual(['error', ['S', 'T'], 'S']);

    offer.reload();
    TestBed.tick();
    await answer('/top/sports/mob', ['S', 'B']);
    await answer('/top/mob', { esMatches: [esMatch({ id: 3 })] });
    expect([ids(), offer.sports()]).toEqual([[3], ['S', 'B']]);
  });

  it('keeps what it shows when a refresh fails or brings nothing, however often', async () => {
    await answer('/top/sports/mob', ['S', 'T']);
    await answer('/top/mob', { esMatches: [esMatch({ id: 1 })] });
    const refreshes = [
      () => offer.reload(),
      () => {
        // Null is already the choice, so the parameters stay the same and this counts as a refresh
        // of the shown list, not as a new one.
        offer.updateSelectedSport(null);
      },
    ];
    for (const refresh of refreshes) {
      refresh();
      TestBed.tick();
      expect([offer.status(), ids()]).toEqual(['reloading', [1]]);
      requests('/top/mob').at(-1)?.flush(null, { status: 503, statusText: 'Down' });
      await settled();
      expect([offer.status(), ids(), offer.isStale()]).toEqual(['resolved', [1], true]);
    }

    offer.reload();
    TestBed.tick();
    // A null body brings no list and leaves match 1 in view, whereas the empty `esMatches` further
    // down is a real answer and clears it.
    requests('/top/mob').at(-1)?.flush(null);
    await settled();
    expect([offer.status(), ids()]).toEqual(['resolved', [1]]);

    offer.reload();
    TestBed.tick();
    await answer('/top/mob', { esMatches: [] });
    expect([offer.status(), ids(), offer.isStale()]).toEqual(['resolved', [], false]);
  });

  it('shows every sport when the chosen one has left the offer, by the market that all of them have', async () => {
    const measured: unknown[] = [];
    TestBed.inject(UserSteps).told.subscribe((step) => measured.push('sport' in step && step.sport));
    await answer('/top/sports/mob', ['S', 'T']);
    offer.updateSelectedSport('T');
    TestBed.tick();
    offer.updateColumn(3);
    // Choosing T again leaves `selectedSport` unchanged, so column 3 is kept, and the step is not
    // measured twice because `isRepeatMeasured` is not set.
    offer.updateSelectedSport('T');
    TestBed.tick();
    expect([offer.column(), measured]).toEqual([3, ['T']]);

    // T is missing from the new list, so the choice falls back to null; that resets the column to
    // 1, is measured as null and asks for matches without a sport.
    await answer('/top/sports/mob', ['S']);
    expect([offer.selectedSport(), offer.column(), measured]).toEqual([null, 1, ['T', null]]);
    expect(requests('/top/mob').at(-1)?.request.params.has('sport')).toBe(false);
  });
});
