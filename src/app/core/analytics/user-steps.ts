import { Injectable, untracked } from '@angular/core';
import { Observable, ReplaySubject } from 'rxjs';
import type { EsportsMatch } from './esports-match';
import type { MatchListCategory, MatchListPosition, ProductListName } from './match-list';

/** What is told of a match, whichever list, page or slip it stands in. */
export interface MeasuredMatch {
  readonly id?: number;
  readonly matchCode: number;
  readonly home?: string;
  readonly away?: string;
  readonly leagueName?: string;
  readonly sport?: string;
  readonly kickOffTime?: number | null;
  /** By tip type. */
  readonly odds?: Partial<Record<string, number>> | null;
  readonly showInLive?: boolean;
  /** Of a result. */
  readonly status?: number;
}

/** Of a game that isn't a part of the casino's lobbies. */
export interface MeasuredGame {
  readonly gameId: string;
  readonly provider: string;
  readonly gameName?: string | null;
}

/** By the link of the mail, an account is "activated" once the platform says so; who types a code has only tried. */
export type RegistrationProgress = 'form accepted' | 'activation tried' | 'activated' | 'complete';

/** What a user does that an operator may want to measure. */
export type UserStep =
  | ({ kind: 'match opened'; match: MeasuredMatch } & MatchListPosition)
  /** `isRetargeted`: whether advertisers may remind the user of it. */
  | { kind: 'match shown'; match: MeasuredMatch; category: MatchListCategory; isRetargeted?: boolean }
  | { kind: 'match on slip'; match: MeasuredMatch }
  /** Null is every sport. */
  | { kind: 'sport chosen'; list: ProductListName; sport: string | null }
  | { kind: 'virtual game opened' | 'virtual game left'; game: MeasuredGame; isSignedIn: boolean }
  | { kind: 'esports listed'; matches: readonly EsportsMatch[]; list: string }
  /** `position` is its place in the list before, or 0. */
  | { kind: 'esports match shown'; match: EsportsMatch; position: number }
  /** On the map, or in the list below it. */
  | { kind: 'betting office tapped'; place: string }
  | { kind: 'phone tapped'; phoneNumber: string }
  /** Refused by the form, the platform or a firm. */
  | { kind: 'deposit failed' }
  | { kind: 'registration'; progress: RegistrationProgress };

/** With the path of the page on which it was. */
export type ToldStep = UserStep & { page: string };

/** More than anybody does before the client is idle. */
const MOST_HELD = 50;

/**
 * Rows, pages and the slip tell here what the user does. They neither know nor wait for whoever listens: that is
 * loaded once the client is idle, and then hears what was told before.
 */
@Injectable({ providedIn: 'root' })
export class UserSteps {
  private readonly steps = new ReplaySubject<ToldStep>(MOST_HELD);
  readonly told: Observable<ToldStep> = this.steps;

  tell(step: UserStep): void {
    // Told in an effect, a step is told once, whatever its listeners read.
    untracked(() => {
      this.steps.next({ ...step, page: location.pathname });
    });
  }
}
