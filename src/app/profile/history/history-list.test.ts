/*
 * Plays the server for a history list, and checks which question it asks next and which answer
 * counts. Each question is recorded in `asked` with a subject of its own, through which a test
 * answers or fails it at a time of its choosing, even out of order. The calls on the list only set
 * signals, so a tick has to follow before a new question is recorded.
 */
import { TestBed } from '@angular/core/testing';
import { Subject } from 'rxjs';
import { settled, startClient } from '../../../testing/core';
import { AuthStateService } from '../../core/session/auth-state.service';
import { historyList } from './history-list';
import { HistoryQuestion, PageEnds } from './history-question';

const FILTER = {
  tabs: [
    { value: 'all', label: '' },
    { value: 'won', label: '' },
  ],
  periods: [{ value: 'today', label: '' }],
} as const;

function open() {
  startClient();
  const session = TestBed.inject(AuthStateService);
  // The list asks nothing without a session, so this comes before the first tick, which sends the
  // first question.
  void session.saveToken('t', 'r', 'u', 'c');
  const asked: { question: HistoryQuestion; reply: Subject<PageEnds> }[] = [];
  const list = TestBed.runInInjectionContext(() =>
    historyList(FILTER, (question) => {
      const reply = new Subject<PageEnds>();
      asked.push({ question, reply });
      return reply;
    }),
  );
  const last = () => asked[asked.length - 1];
  TestBed.tick();
  return {
    list,
    session,
    asked,
    last,
    /** Pages are called by where they start. */
    answer: async (startIdNext: string, request = last()) => {
      request?.reply.next({ hasNext: true, hasPrevious: true, startIdNext, startIdPrevious: 'back' });
      request?.reply.complete();
      await settled();
    },
    fail: async () => {
      last()?.reply.error(new Error('No line'));
      await settled();
    },
  };
}

it('turns on from the last page that was answered, also after one that has failed', async () => {
  const { list, last, answer, fail } = open();
  await answer('second');
  const turn = () => {
    list.turnPage(true);
    TestBed.tick();
    return last()?.question;
  };
  expect(turn()).toMatchObject({ page: 2, turn: { startId: 'second', isForward: true } });
  // Page 2 is still loading, so this turn is ignored and page 3 isn't asked for.
  expect(turn()).toMatchObject({ page: 2 });
  await fail();
  expect(list.answer()).toBeUndefined();
  // The turn starts from the last question that was answered, page 1, and not from the failed one,
  // so no page is skipped.
  expect(turn()).toMatchObject({ page: 2, turn: { startId: 'second' } });
  await answer('third');
  expect(turn()).toMatchObject({ page: 3, turn: { startId: 'third' } });
});

it('shows only the answer to the latest question, and turns no page of another filter', async () => {
  const { list, asked, last, answer, fail } = open();
  list.choose({ tab: 'won' });
  TestBed.tick();
  // Its question has been replaced by the one for "won", so this reply must not show.
  await answer('late', asked[0]);
  expect(list.answer()).toBeUndefined();
  await answer('won');
  expect(list.answer()?.startIdNext).toBe('won');

  list.choose({ tab: 'all' });
  TestBed.tick();
  // While "all" loads, the ends of "won" are kept, so the arrows don't vanish. Once it has failed
  // they belong to another filter and are dropped.
  expect(list.ends().hasNext).toBe(true);
  await fail();
  expect(list.ends()).toEqual({});
  list.turnPage(true);
  TestBed.tick();
  // Still the three questions "all", "won" and "all": without a next page, turning does nothing.
  expect([asked.length, last()?.question.page]).toEqual([3, 1]);
});

it('asks again after an answer that was on its way when something changed', async () => {
  const { list, asked, last, answer } = open();
  list.refresh();
  // Both calls set the same flag, which waits until the running load is over, so they lead to one
  // more question and not two.
  list.refresh();
  TestBed.tick();
  expect(asked.length).toBe(1);
  await answer('old');
  TestBed.tick();
  expect([asked.length, last()?.question.page]).toEqual([2, 1]);
  list.refresh();
  await answer('newer');
  TestBed.tick();
  await answer('newest');
  expect([asked.length, list.answer()?.startIdNext]).toEqual([3, 'newest']);
});

it('starts anew for the next player', async () => {
  const { list, session, last, answer } = open();
  list.choose({ tab: 'won' });
  TestBed.tick();
  await answer('second');
  // Tokens of another player end the session before, which puts the question back to the first tab
  // and forgets the page ends.
  void session.saveToken('other', 'r', 'other', 'c');
  TestBed.tick();
  expect([list.answer(), list.ends(), last()?.question.tab]).toEqual([undefined, {}, 'all']);
});
