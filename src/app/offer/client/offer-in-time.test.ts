/*
 * Follows `offerInTime` through repeated and changed choices, with a `Subject` in place of each
 * HTTP reply. `start` empties the shared `requests` and `filter`, `choose` sets a filter and lets
 * the effects run, and `answer` completes the newest request.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Subject } from 'rxjs';
import { settled, startClient } from '../../../testing/core';
import { TimeFilter } from '../es-match';
import { offerInTime } from './offer-in-time';
import { ALL_TIMES } from './time-filter';

describe('offerInTime', () => {
  const requests: { hours: TimeFilter['child']; reply: Subject<string> }[] = [];
  const filter = signal<TimeFilter | null>(null);

  const start = () => {
    startClient();
    requests.length = 0;
    filter.set(null);
    return TestBed.runInInjectionContext(() =>
      offerInTime(filter, (_lang, _annex, { child: hours }) => {
        const reply = new Subject<string>();
        requests.push({ hours, reply });
        return reply;
      }),
    );
  };
  const choose = (choice: TimeFilter): void => {
    // The copy is a new object, so the signal reports a change even for an equal choice; setting
    // the same object twice would go unnoticed and nothing would be asked again.
    filter.set({ ...choice });
    TestBed.tick();
  };
  const answer = async (text: string): Promise<void> => {
    const reply = requests.at(-1)?.reply;
    reply?.next(text);
    reply?.complete();
    await settled();
    TestBed.tick();
  };

  it('keeps what it holds while the same choice is asked again, and drops it for another', async () => {
    const offer = start();
    TestBed.tick();
    expect(requests).toEqual([]);

    choose(ALL_TIMES);
    await answer('all');
    expect([offer.status(), offer.value()]).toEqual(['resolved', 'all']);
    choose(ALL_TIMES);
    expect([offer.status(), offer.value()]).toEqual(['reloading', 'all']);

    choose({ type: 'hour', child: 3 });
    expect([offer.status(), offer.value()]).toEqual(['loading', undefined]);
    // Takes the 3 hour request out of the list unanswered, so that its reply can come after the
    // choice of 6 hours and be shown to have no effect.
    const [late] = requests.splice(-1);
    choose({ type: 'hour', child: 6 });
    late?.reply.next('3 hours');
    await answer('6 hours');
    expect([requests.at(-1)?.hours, offer.value()]).toEqual([6, '6 hours']);
  });
});
