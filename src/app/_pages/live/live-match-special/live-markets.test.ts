/*
 * Checks that a match keeps its markets while all its odds are suspended, and has none once it is
 * over. Each case loads a catalogue with one market, feeds in a first message with one match and
 * one bet, and counts the groups that remain.
 */
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { startClient } from '../../../../testing/core';
import { betCatalogue, betPickGroup, loadMarkets, position } from '../../../../testing/offer';
import { liveHeader } from '../../../live/store/live-match';
import { LiveMessageProcessorService } from '../../../live/store/live-message-processor.service';
import { LiveMarkets } from './live-markets';

const CODE = signal(5);

@Component({ template: '' })
class Page {
  /**
   * Created as a field of a component, because field initialisers run in an injection context
   * there and the body of a test does not.
   */
  readonly markets = new LiveMarkets(CODE, liveHeader(CODE));
}

it.each([
  ['keeps its markets after a goal', 'STOPPED', true, 1],
  ['keeps them also before it says that it has stopped', 'RUNNING', true, 1],
  ['has none left once it is over', 'FINISHED', false, 0],
])('a match whose odds are all suspended %s', async (_, ls, isOffered, count) => {
  const http = startClient();
  await loadMarkets(http, betCatalogue([betPickGroup(10, [1])]), [position(10, 1)], 'MOBILE_LIVE_SPECIAL');
  TestBed.inject(LiveMessageProcessorService).handleInitMessage(
    {
      liveHeaders: { 5: { mc: 5, h: 'Home', s: 'S', ls, liv: isOffered, ba: isOffered, lct: Date.now() } },
      liveBets: { 1: { id: 1, mc: 5, st: 'U', d: true, om: { 1: { ov: 2, bpc: 7 } } } },
    },
    false,
  );
  const { markets } = TestBed.createComponent(Page).componentInstance;
  expect(markets.betPickGroups()).toHaveLength(count);
});
