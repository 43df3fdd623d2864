import { Component, signal } from '@angular/core';
import { ComponentFixture, TestBed } from '@angular/core/testing';
import { startClient } from '../../../testing/core';
import { MessageDispatcherService } from '../message-dispatcher.service';
import { LiveMessageProcessorService } from '../store/live-message-processor.service';
import { LiveFilterKind } from '../store/live-records';
import type { WireHeader } from '../store/wire-records';
import { LiveFilterService } from './live-filter.service';
import { LiveList } from './live-list';

@Component({ template: '' })
class ScreenComponent {
  readonly list = new LiveList({
    offset: signal(3),
    passes: ({ home }) => home !== 'Hidden',
  });
}

describe('LiveList', () => {
  let dispatcher: MessageDispatcherService;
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
  const init = (...headers: WireHeader[]) => {
    store.handleInitMessage({ liveHeaders: Object.fromEntries(headers.map((one) => [one.mc, one])) }, false);
  };
  const shown = async () => {
    await fixture.whenStable();
    const { list } = fixture.componentInstance;
    return [list.sports().join(), ...list.matches().map(({ matchCode }) => matchCode)];
  };

  const pass = async (milliseconds: number) => {
    await fixture.whenStable();
    await vi.advanceTimersByTimeAsync(milliseconds);
  };

  beforeEach(() => {
    vi.useFakeTimers({ shouldAdvanceTime: true });
    startClient();
    dispatcher = TestBed.inject(MessageDispatcherService);
    dispatcher.setConnected(true);
    store = TestBed.inject(LiveMessageProcessorService);
    filters = TestBed.inject(LiveFilterService);
    fixture = TestBed.createComponent(ScreenComponent);
  });

  afterEach(() => {
    vi.useRealTimers();
  });

  it('follows matches that kick off and end, and says when it is empty', async () => {
    const { list } = fixture.componentInstance;
    expect([await shown(), list.state.status(), list.isEmpty()]).toEqual([[''], 'loading', false]);
    init(match(5, 'T'), match(4, 'S'), match(3, 'S', { h: 'Hidden' }), match(2, 'H', { h: 'Hidden' }));
    expect([await shown(), list.state.status()]).toEqual([['S,T', 4, 5], 'resolved']);
    store.handleHeadersMessage([match(1, 'S'), match(6, 'T')]);
    expect(await shown()).toEqual(['S,T', 1, 4, 5]);
    store.handleHeadersMessage([match(4, 'S', { ls: 'FINISHED' }), match(1, 'S', { ls: 'STOPPED' })]);
    expect(await shown()).toEqual(['S,T', 1, 5, 6]);
    init();
    expect([await shown(), list.isEmpty(), list.isFiltered()]).toEqual([[''], true, false]);
  });

  it('changes nothing that is chosen when sports begin and end, but for the chosen one', async () => {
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
    expect(await shown()).toEqual(['T,B']);
    store.handleHeadersMessage([match(4, 'S', { ls: 'FINISHED' })]);
    await shown();
    expect(filters.getSelectedSportAsValue()).toBe('B');
    store.handleHeadersMessage([match(6, 'B', { ls: 'FINISHED' })]);
    await pass(5000);
    expect(await shown()).toEqual(['T', 5]);
    expect([filters.getSelectedSportAsValue(), filters.getSelectedLiveFilterAsValue()]).toEqual([
      null,
      LiveFilterKind.STREAM,
    ]);
  });

  it('keeps the chosen sport while the offer comes in parts, over a break too', async () => {
    const { list } = fixture.componentInstance;
    init(match(4, 'S'), match(5, 'T'));
    filters.updateSelectedSport('T');
    expect(await shown()).toEqual(['S,T', 5]);

    init(match(4, 'S'));
    await shown();
    expect([list.state.status(), list.isEmpty()]).toEqual(['loading', false]);
    await pass(4000);
    dispatcher.setConnected(false);
    await pass(60_000);
    dispatcher.setConnected(true);
    await pass(4000);
    store.handleInitMessage({ liveHeaders: { a: match(5, 'T') } }, true);
    await pass(60_000);
    expect([await shown(), list.state.status()]).toEqual([['S,T', 5], 'resolved']);
  });
});
