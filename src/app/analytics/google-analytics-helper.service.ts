import { inject, Injectable } from '@angular/core';
import { debounceTime, Observable, Subject } from 'rxjs';
import type { MatchListCategory } from '../core/analytics/match-list';
import { MeasuredRows } from '../core/analytics/measured-rows';
import type { MeasuredMatch } from '../core/analytics/user-steps';

/** Matches that a user has met in one list at about the same time. */
export interface SeenMatches {
  category: MatchListCategory;
  matches: MeasuredMatch[];
}

interface Seen {
  match: MeasuredMatch;
  isNew: boolean;
}

/** Milliseconds without another match that end a window. */
const WINDOW = 500;

/** Gathers the matches that come into view, so that one that stays there is told once. */
@Injectable({ providedIn: 'root' })
export class GoogleAnalyticsHelperService {
  private readonly rows = inject(MeasuredRows);
  private readonly added = new Subject<void>();
  private readonly newMatches = new Subject<SeenMatches>();
  /** By list: what the window before held of it. */
  private lastWindow = new Map<MatchListCategory, Set<unknown>>();
  private pending = new Map<MatchListCategory, Seen[]>();

  init(): void {
    this.added.pipe(debounceTime(WINDOW)).subscribe(() => {
      this.closeWindow();
    });
    this.rows.seen().subscribe((rows) => {
      for (const { match, matchListCategory } of rows) this.addMatch(match, matchListCategory);
    });
  }

  addMatch(match: MeasuredMatch, category: MatchListCategory): void {
    const isNew = !this.lastWindow.get(category)?.has(match.id ?? match.matchCode);
    this.pending.set(category, [...(this.pending.get(category) ?? []), { match, isNew }]);
    this.added.next();
  }

  getNewMatchesInViewAsObservable(): Observable<SeenMatches> {
    return this.newMatches.asObservable();
  }

  private closeWindow(): void {
    const window = [...this.pending].filter(([, seen]) => seen.some(({ isNew }) => isNew));
    this.pending = new Map();
    this.lastWindow = new Map(
      window.map(([category, seen]) => [
        category,
        new Set(seen.map(({ match }) => match.id ?? match.matchCode)),
      ]),
    );
    for (const [category, seen] of window) {
      const matches = seen.filter(({ isNew }) => isNew).map(({ match }) => match);
      this.newMatches.next({ category, matches });
    }
  }
}
