/*
 * Runs a `LiveList` inside a bare component against the real store and filter service. The tests
 * feed wire headers into the store, wait until the fixture is stable, and compare the sports and
 * match codes on the list. One test follows matches as they come and go, the other checks what
 * happens to the user's filters meanwhile.
 */
import { Component, signal } from '@angular/core';
import { ComponentFixture, TestBed } from '@angular/core/testing';
import { startClient } from '../../../testing/core';
import { LiveMessageProcessorService } from '../store/live-message-processor.service';
import { LiveFilterKind } from '../store/live-records';
import type { WireHeader } from '../store/wire-records';
import { LiveFilterService } from './live-filter.service';
import { LiveList } from './live-list';

@Component({ template: '' })
class ScreenComponent {
  /**
   * The field initialiser runs in the injection context of the component. The offset of 3 caps the
   * list at three matches, and `passes` keeps out matches whose home side is 'Hidden'.
   */
  readonly list = new LiveList({
    offset: signal(3),
    passes: ({ home }) => home !== 'Hidden',
  });
}

describe('LiveList', () => {
  let store: LiveMessageProcessorService;
  let filters: LiveFilterService;
  let fixture: ComponentFixture<ScreenComponent>;

  const match = (mc: number, s: string, change: Partial<WireHeader> = {}): WireHeader => ({
    mc,
    h: 'Home',
    s,
    ssv: s === 'S' ? 1 : 2,
    ls: 'RUNNING',
    liv: true,
    ba: true,
    ...change,
  });
  // Objects list whole-number keys in ascending order, so the order of the arguments is lost
  // before the store sees them.
  const init = (...headers: WireHeader[]) => {
    store.handleInitMessage({ liveHeaders: Object.fromEntries(headers.map((one) => [one.mc, one])) }, false);
  };
  // The first entry joins the sports and the codes follow, so [''] means neither sports nor
  // matches.
  const shown = async () => {
    await fixture.whenStable();
    const { list } = fixture.componentInstance;
    return [list.sports().join(), ...list.matches().map(({ matchCode }) => matchCode)];
  };

  beforeEach(() => {
    startClient();
    store = TestBed.inject(LiveMessageProcessorService);
    filters = TestBed.inject(LiveFilterService);
    fixture = TestBed.createComponent(ScreenComponent);
  });

  it('follows matches that kick off and end, and says when it is empty', async () => {
    const { list } = fixture.componentInstance;
    // Before the first message the list is loading and must not call itself empty.
    expect([await shown(), list.state.status(), list.isEmpty()]).toEqual([[''], 'loading', false]);
    init(match(5, 'T'), match(4, 'S'), match(3, 'S', { h: 'Hidden' }), match(2, 'H', { h: 'Hidden' }));
    expect([await shown(), list.state.status()]).toEqual([['S,T', 4, 5], 'resolved']);
    // Four matches now pass, but 6 falls outside the offset of 3 until 4 ends below. A match that
    // is only 'STOPPED' stays.
    store.handleHeadersMessage([match(1, 'S'), match(6, 'T')]);
    expect(await shown()).toEqual(['S,T', 1, 4, 5]);
    store.handleHeadersMessage([match(4, 'S', { ls: 'FINISHED' }), match(1, 'S', { ls: 'STOPPED' })]);
    expect(await shown()).toEqual(['S,T', 1, 5, 6]);
    const hasEnded = { h: 'Home', ls: 'FINISHED' };
    store.handleHeadersMessage([1, 2, 3, 5, 6].map((code) => match(code, 'S', hasEnded)));
    expect([await shown(), list.isEmpty(), list.isFiltered()]).toEqual([[''], true, false]);
  });

  it('changes nothing that is chosen when sports begin and end, but for the chosen one', async () => {
    // Only match 5 gets `ss`, which lets it alone pass the stream filter further down.
    init(match(4, 'S'), match(5, 'T', { ss: 'A' }));
    filters.searchTerm('united');
    store.handleHeadersMessage([match(6, 'B')]);
    await shown();
    let term = '';
    filters.getSearchTermAsObservable().subscribe((text) => (term = text));
    expect(term).toBe('united');

    filters.updateFilter(LiveFilterKind.STREAM);
    expect(await shown()).toEqual(['T', 5]);
    filters.updateSelectedSport('B');
    // 'B' has no match with a stream, yet it stays among the sports while it is chosen and match 6
    // is running.
    expect(await shown()).toEqual(['T,B']);
    // The end of another sport must not touch the chosen one.
    store.handleHeadersMessage([match(4, 'S', { ls: 'FINISHED' })]);
    await shown();
    expect(filters.getSelectedSportAsValue()).toBe('B');
    // With its last match over, the chosen sport is dropped, while the stream filter stays and
    // match 5 shows again.
    store.handleHeadersMessage([match(6, 'B', { ls: 'FINISHED' })]);
    expect(await shown()).toEqual(['T', 5]);
    expect([filters.getSelectedSportAsValue(), filters.getSelectedLiveFilterAsValue()]).toEqual([
      null,
      LiveFilterKind.STREAM,
    ]);
  });
});
