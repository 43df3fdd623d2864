/*
 * Runs MatchStream in a small page against a fake backend, and reads what plays from the text of
 * the page, where null is empty. A start by itself takes three answers in turn: allow() for the
 * visit, allow() again for open(), and find() for the address. After a press the first of them
 * falls away. Answers have to be given in the order in which the stream asks.
 */
import { HttpTestingController, TestRequest } from '@angular/common/http/testing';
import { Component, signal } from '@angular/core';
import { ComponentFixture, TestBed } from '@angular/core/testing';
import { startClient } from '../../../../testing/core';
import { Overlays } from '../../../core/overlays/overlays.service';
import { AuthStateService } from '../../../core/session/auth-state.service';
import type { LiveMatchHeader } from '../../../live/store/live-records';
import { MatchStream } from './match-stream';

/**
 * Has no statsPerformId, so found() asks for an address and what plays is a string.
 */
const MATCH: LiveMatchHeader = { matchCode: 1, hasLmt: false, streamSource: 'BRS', brMatchId: 7 };
const match = signal(MATCH);

@Component({ template: '<div class="ion-page">{{ stream.playing() }}</div>', host: { class: 'ion-page' } })
class Page {
  readonly stream = new MatchStream(match);
}

let http: HttpTestingController;
let page: ComponentFixture<Page>;
let alerts: unknown[];

const element = () => page.nativeElement as HTMLElement;
const shown = async () => {
  await page.whenStable();
  return element().textContent;
};
/**
 * expectOne throws while there is no such request, and waitFor tries again. It also throws when
 * there are two, and takes the one it finds off the list, so the next call gets the next request.
 */
const asked = (path: string): Promise<TestRequest> =>
  vi.waitFor(() => http.expectOne(({ url }) => url.includes(path)));

/** Answers the question whether the player may watch. */
async function allow(isAllowed = true): Promise<void> {
  (await asked('isLiveStreamAllowed')).flush({ zorbResponseStatus: isAllowed ? 'OK' : 'ERROR' });
}

async function find(url: string): Promise<void> {
  (await asked('m3u8')).flush({ url });
}

beforeEach(() => {
  alerts = [];
  match.set(MATCH);
  const alert = ({ subHeader }: { subHeader: string }) => Promise.resolve(alerts.push(subHeader));
  const icParams = { enableMatchStream: 'true', streamPriority: 'BRS;1$Y#SIS;2$Y' };
  http = startClient({ icParams }, [{ provide: Overlays, useValue: { alert } }]);
  page = TestBed.createComponent(Page);
});

it('starts with each visit of the page and ends with it, whatever is answered later', async () => {
  await allow();
  await allow();
  await find('first');
  expect(await shown()).toBe('first');

  const happens = (what: string) => element().dispatchEvent(new CustomEvent(what));
  happens('ionViewWillLeave');
  expect(await shown()).toBe('');
  happens('ionViewWillEnter');
  await allow();
  await allow();
  // Left unanswered: leaving the page unsubscribes from the whole visit, which cancels the
  // request.
  const late = await asked('m3u8');
  happens('ionViewWillLeave');
  expect(late.cancelled).toBe(true);
  expect(await shown()).toBe('');
});

it('keeps its place free until it starts, where it is likely to, and while play has stopped', async () => {
  const { stream } = page.componentInstance;
  const visit = async (): Promise<boolean> => {
    element().dispatchEvent(new CustomEvent('ionViewWillLeave'));
    element().dispatchEvent(new CustomEvent('ionViewWillEnter'));
    await page.whenStable();
    return stream.isExpected();
  };
  // The question is asked without a session too, but then no place is kept free.
  const ofVisitor = await asked('isLiveStreamAllowed');
  expect([stream.isExpected(), stream.startsByItself()]).toEqual([false, false]);
  ofVisitor.error(new ProgressEvent('error'));

  // A session that begins restarts the visit, as the stream switches whenever isSignedIn changes.
  await TestBed.inject(AuthStateService).saveToken('t', 'r', 'u', 'c');
  await page.whenStable();
  expect([stream.isExpected(), stream.startsByItself()]).toEqual([true, true]);
  await allow();
  await allow();
  await find('first');
  expect([await shown(), stream.isExpected(), stream.startsByItself()]).toEqual(['first', false, true]);

  // At STOPPED the stream isn't offered, but 'first' is still playing, so its place is kept. At
  // RUNNING it is offered again and its start is over, so no empty place is due.
  for (const [liveStatus, isExpected] of [
    ['STOPPED', true],
    ['FINISHED', false],
    ['RUNNING', false],
  ] as const) {
    match.set({ ...MATCH, streamSource: 'BRS#SIS', liveStatus });
    expect(stream.isExpected()).toBe(isExpected);
  }

  expect(await visit()).toBe(true);
  await allow(false);
  await vi.waitFor(() => {
    expect([stream.isExpected(), stream.startsByItself()]).toEqual([false, false]);
  });
  // The refusal is remembered beyond the visit that brought it.
  expect(await visit()).toBe(false);
});

it('tells nobody who has not asked that there is nothing to see', async () => {
  await allow(false);
  expect(await shown()).toBe('');
  page.componentInstance.stream.toggle();
  await allow(false);
  await vi.waitFor(() => {
    // splice(0) empties the list as it reads it. Exactly one entry here also shows that the
    // refusal on arrival told nothing.
    expect(alerts.splice(0)).toEqual(['live.match.stream']);
  });

  const { stream } = page.componentInstance;
  // An answer without an address counts like a failed request.
  for (const status of [200, 500]) {
    stream.toggle();
    await allow();
    (await asked('m3u8')).flush({}, { status, statusText: '' });
    await vi.waitFor(() => {
      expect(alerts.splice(0)).toEqual(['live.match.stream.unavailable']);
    });
  }
  stream.toggle();
  (await asked('isLiveStreamAllowed')).error(new ProgressEvent('error'));
  await vi.waitFor(() => {
    expect(alerts).toEqual(['live.match.stream.unavailable']);
  });
});

it('takes no presses while it is being opened, and ends with the next one', async () => {
  await allow(false);
  await shown();
  const { stream } = page.componentInstance;
  stream.toggle();
  // Dropped by exhaustMap, as is the press before the address is found. Were it to ask as well,
  // allow() would meet two requests and fail.
  stream.toggle();
  await allow();
  stream.toggle();
  await find('first');
  expect(await shown()).toBe('first');
  stream.toggle();
  expect(await shown()).toBe('');
  http.verify();
});
