/*
 * Tests one result row through what it draws. A row gets its data by two ways: show() sets the
 * input, push() sends a score through the live store, and both wait for the drawing and return the
 * visible texts. The fixture is made anew for each test, and within a test the steps build on each
 * other.
 */
import { ComponentFixture, TestBed } from '@angular/core/testing';
import { startClient } from '../../testing/core';
import { LiveMessageProcessorService } from '../live/store/live-message-processor.service';
import { ResultRow } from './result-row';
import { ResultsMatchTopComponent } from './results-match-top.component';

/**
 * Open and without any score, so by itself this match draws nothing.
 */
const match: ResultRow = {
  id: 7,
  matchCode: 5,
  sport: 'S',
  leagueName: 'League',
  home: 'Home',
  away: 'Away',
  kickOffTime: new Date(2026, 2, 1, 18).getTime(),
  status: 0,
};
const final = (home: number, away: number): Partial<ResultRow> => ({
  status: 1,
  resultsType: 'OFFICIAL',
  matchResult: {
    matchCode: 5,
    firstGoal: 'AWAY',
    homeStat: { FULLTIME: home, FULLTIME_YC: 2 },
    awayStat: { FULLTIME: away, FULLTIME_YC: 0 },
  },
});

let fixture: ComponentFixture<ResultsMatchTopComponent>;

/**
 * The change is laid over the base match, not over what was shown before.
 */
const show = async (change: Partial<ResultRow> = {}): Promise<string[]> => {
  fixture.componentRef.setInput('esMatch', { ...match, ...change });
  return read();
};
const texts = (selector: string): string[] =>
  [...(fixture.nativeElement as HTMLElement).querySelectorAll(selector)].map((one) => one.textContent.trim());
async function read(): Promise<string[]> {
  await fixture.whenStable();
  return texts('.side, .status, .current span, time').map((text) => text.replace(/\s+/g, ' '));
}
/**
 * The score finds the row by its code: mc is 5, like matchCode above.
 */
const push = (home: number): Promise<string[]> => {
  const score = {
    mc: 5,
    lct: Date.now(),
    p: 'FIRST_HALF',
    cm: 12,
    hs: { CURRENT_SCORE: home },
    as: { CURRENT_SCORE: 0 },
  };
  TestBed.inject(LiveMessageProcessorService).handleResultsMessage([score]);
  return read();
};

beforeEach(() => {
  startClient();
  fixture = TestBed.createComponent(ResultsMatchTopComponent);
});

it('follows a match from its kick-off to its result', async () => {
  expect(await show()).toEqual([]);
  expect(await push(0)).toEqual(['Home', 'Away', '0', '0']);
  // A first score is not marked as changed; only the step from 0 to 1 below is.
  expect(texts('.on')).toEqual([]);
  expect(await push(1)).toEqual(['Home', 'Away', '1', '0']);
  expect(texts('.on')).toEqual(['1']);

  // Home has 2 yellow cards, while Away's count of 0 is left out.
  expect(await show(final(1, 2))).toEqual(['01.03 18:00', 'Home2', 'AwayPG', '1', '2']);
  expect(texts('.winner')).toEqual(['Away']);
});

it('says what has happened in place of a result', async () => {
  expect(await show({ ...final(0, 0), status: 2 })).toContain('results.status.POSTPONED');
  // A postponed match is not scored, even with a 0:0 at hand.
  expect(texts('.current')).toEqual([]);
  // Neither a result nor a match that runs.
  await show({ ...final(3, 0), status: 0 });
  // Open but official, and unknown to the live offer: the 3:0 at hand gives neither columns nor a
  // winner.
  expect(texts('.current, .status, .winner')).toEqual([]);
});
