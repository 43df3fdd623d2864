import { Observable, Subject } from 'rxjs';
import { LiveChangeAction, LiveChangeEvent } from './live-records';

/** Says which match to read again. Following one match costs nothing when others change. */
export class MatchEvents {
  private readonly every = new Subject<LiveChangeEvent>();
  private readonly ofOne = new Map<number, Subject<LiveChangeEvent>>();

  publish(action: LiveChangeAction, matchCode: number): void {
    const event = { action, matchCode };
    this.ofOne.get(matchCode)?.next(event);
    this.every.next(event);
  }

  /** After a whole offer arrived: whoever follows a match reads it again. */
  publishToFollowers(): void {
    for (const [matchCode, events] of this.ofOne) {
      events.next({ action: LiveChangeAction.CHANGED, matchCode });
    }
  }

  ofEveryMatch(): Observable<LiveChangeEvent> {
    return this.every.asObservable();
  }

  /** Emits at once too: a page that comes back to the front has missed what happened meanwhile. */
  ofMatch(matchCode: number): Observable<LiveChangeEvent> {
    return new Observable((subscriber) => {
      const events = this.ofOne.get(matchCode) ?? new Subject<LiveChangeEvent>();
      this.ofOne.set(matchCode, events);
      const subscription = events.subscribe(subscriber);
      subscriber.next({ action: LiveChangeAction.CHANGED, matchCode });
      return () => {
        subscription.unsubscribe();
        if (!events.observed) this.ofOne.delete(matchCode);
      };
    });
  }
}
