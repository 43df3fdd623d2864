/*
 * Checks how an entry is marked for the page in view: by its path without the query, or by the
 * first path segment, as /live-match counts towards /live-offer.
 */
import { TestBed } from '@angular/core/testing';
import { startClient } from '../../../testing/core';
import { NavService } from './nav.service';

it.each([
  ['/live-offer?sport=S', '/live-offer', 'page'],
  ['/live-match/812', '/live-offer', 'true'],
  ['/match-special/12', '/categories', 'true'],
  ['/casino-game/NOVARA/70', '/casino-lobby', 'true'],
  ['/live-match/812', '/categories', null],
])('on %s, the entry that leads to %s is current: %s', (url, entry, expected) => {
  startClient();
  const nav = TestBed.inject(NavService);
  nav.updateCurrentRouteUrl(url);
  expect(nav.currentOf(entry)).toBe(expected);
});
