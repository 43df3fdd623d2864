/*
 * Checks how `OpenPages` goes from unknown to yes or no while providers and extra events come in.
 * `start` sets up configuration and bare routes, and returns helpers to read the answers and to
 * deliver the providers. One test covers answers that come in time, the other an answer that comes
 * after the wait is over.
 */
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { startClient } from '../../testing/core';
import { moveClock } from '../../testing/moved-clock';
import { ProviderService } from '../core/config/provider.service';
import { KeroEvents } from '../offer/extra-events/kero-events';
import { OpenPages } from './open-pages';

/**
 * The order gives the places in the expected arrays: the first page needs nothing, the next two
 * wait for a provider and the last for extra events.
 */
const PAGES = ['home', 'oddin', 'poker', 'kero-sports'];

function start() {
  // Without `enableQuillon` and the script address, poker and kero-sports would be false from the
  // start instead of null.
  const icParams = { enableQuillon: 'true', 'kero.scriptUrl': '/kero.js', 'kero.partnerName': 'x' };
  const http = startClient({ icParams }, [
    provideRouter(PAGES.map((path) => ({ path, loadComponent: () => Promise.reject(new Error()) }))),
  ]);
  const pages = TestBed.inject(OpenPages);
  return {
    open: () => PAGES.map((page) => pages.isOpen(`/${page}`)),
    pages,
    answerProviders: (providers: object) => {
      TestBed.inject(ProviderService).pollEnabledProviders();
      http.expectOne(({ url }) => url.endsWith('/getEnabledProviders.json')).flush(providers);
    },
  };
}
it('opens each page once it has what it needs', () => {
  const { open, pages, answerProviders } = start();
  expect(open()).toEqual([true, null, null, null]);
  expect(pages.isOpen('/tiket-arena')).toBe(false); // Nobody has built it here.
  answerProviders({ ODDIN: {}, KEROBET: {} });
  expect(open()).toEqual([true, true, false, null]);
  TestBed.inject(KeroEvents).updateLiveEvents({ soccer: [{ game_id: '1', markets: 2 }] });
  expect(open()).toEqual([true, true, false, true]);
});

it('takes for missing what nobody knows after some seconds, until it comes after all', async () => {
  // Has to come before `start`, because `OpenPages` sets its timer as soon as it is created.
  moveClock();
  const { open, pages, answerProviders } = start();
  // Longer than the 8000 milliseconds after which `isOpen` turns null into false.
  await new Promise((resolve) => setTimeout(resolve, 9000));
  expect(open()).toEqual([true, false, false, false]);
  // `mayOpen` takes no notice of the time, so it still says null where `isOpen` already says
  // false.
  expect(pages.mayOpen('/poker')).toBeNull();
  answerProviders({ QUILLON: {} });
  expect(open()).toEqual([true, false, true, false]);
});
