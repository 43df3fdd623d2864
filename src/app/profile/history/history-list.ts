import { computed, effect, inject, Signal, signal } from '@angular/core';
import { Observable, tap, timeout } from 'rxjs';
import { keptResource } from '../../core/http/kept-resource';
import { AuthStateService } from '../../core/session/auth-state.service';
import { whenSessionEnds } from '../../core/session/when-session-ends';
import type { Load } from '../../core/ui/load-state.component';
import { HistoryQuestion, PageEnds, turned } from './history-question';

/** A choice of the filter; `label` is a text key. */
export interface HistoryEntry<Value extends string = string> {
  value: Value;
  label: string;
  icon?: string;
}

type Entries<Value extends string> = readonly [HistoryEntry<Value>, ...HistoryEntry<Value>[]];

interface Filter<Tab extends string, Period extends string> {
  /** The first of each is chosen at the start. */
  tabs: Entries<Tab>;
  periods: Entries<Period>;
}

/** A long list of the player's own, a page at a time, as its filter has it. */
export interface HistoryList<
  Tab extends string = string,
  Period extends string = string,
  Answer = unknown,
> extends Filter<Tab, Period> {
  question: Signal<HistoryQuestion<Tab, Period>>;
  reply: Load;
  answer: Signal<Answer | undefined>;
  /** While a list loads, those of the one before. */
  ends: Signal<PageEnds>;
  /** Asks for the first page of another filter. */
  choose(change: Partial<Pick<HistoryQuestion<Tab, Period>, 'tab' | 'period' | 'month'>>): void;
  turnPage(isForward: boolean): void;
  /** Asks for the same page again, once an answer that is on its way has come: it may know nothing of the change yet. */
  refresh(): void;
}

/** Milliseconds after which another try is offered. Some lists are asked for by a post, which waits for ever. */
const LONGEST_ANSWER = 30_000;

/** Only the answer to the latest question counts. Lives as long as the component that creates it. */
export function historyList<Tab extends string, Period extends string, Answer extends PageEnds>(
  { tabs, periods }: Filter<Tab, Period>,
  ask: (question: HistoryQuestion<Tab, Period>) => Observable<Answer>,
): HistoryList<Tab, Period, Answer> {
  const authState = inject(AuthStateService);
  const first = { tab: tabs[0].value, period: periods[0].value, month: null, page: 1, isStart: true };
  const question = signal<HistoryQuestion<Tab, Period>>(first);
  const answered = signal<{ question: HistoryQuestion<Tab, Period>; ends: PageEnds } | null>(null);
  const reply = keptResource({
    params: () => (authState.isAuthenticated() ? question() : undefined),
    stream: (asked) =>
      ask(asked).pipe(
        timeout(LONGEST_ANSWER),
        tap((ends) => {
          answered.set({ question: asked, ends });
        }),
      ),
  });
  whenSessionEnds(() => {
    answered.set(null);
    question.set({ ...first });
  });

  const isOutdated = signal(false);
  effect(() => {
    if (!isOutdated() || reply.isLoading()) return;
    isOutdated.set(false);
    reply.reload();
  });

  const ends = computed((): PageEnds => {
    const last = answered();
    return last && (reply.isLoading() || isSameFilter(last.question, question())) ? last.ends : {};
  });
  return {
    tabs,
    periods,
    question: question.asReadonly(),
    reply,
    answer: computed(() => (reply.hasValue() ? reply.value() : undefined)),
    ends,
    choose: (change) => {
      question.update(({ tab, period, month }) => ({ tab, period, month, ...change, page: 1 }));
    },
    turnPage: (isForward) => {
      const last = answered();
      const { hasNext, hasPrevious } = ends();
      if (!last || reply.isLoading() || !(isForward ? hasNext : hasPrevious)) return;
      question.set(turned(last.question, last.ends, isForward));
    },
    refresh: () => {
      isOutdated.set(true);
    },
  };
}

const isSameFilter = (one: HistoryQuestion, other: HistoryQuestion): boolean =>
  one.tab === other.tab && one.period === other.period && one.month === other.month;
