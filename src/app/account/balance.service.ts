import { inject, Injectable, signal } from '@angular/core';
import { BehaviorSubject, Observable, Subscription } from 'rxjs';
import { AuthStateService } from '../core/session/auth-state.service';
import { UserFreeBetAccount } from '../core/session/user-info';
import { UserService } from '../core/session/user.service';
import { whenSessionEnds } from '../core/session/when-session-ends';

/** What one account holds, as the platform pushes it. Numbers may arrive as text, and 0 not at all. */
export interface BalanceRecord {
  accountType: string;
  /** Grows with every change of the account. */
  lscn: number | string;
  balance?: number | string | null;
  reserved?: number | string | null;
}

/** A stream whose current value can be read at once. */
export interface ValueStream<T> extends Observable<T> {
  readonly value: T;
}

type Money = Record<'balance' | 'reserved', number>;

const keepShown = (): void => undefined;

/**
 * The signed-in user's money. The streams hold what the platform has pushed, and nothing else: what it
 * answers has no `lscn` to compare the next push with. Screens read the signals, which show the latest
 * of both.
 */
@Injectable({ providedIn: 'root' })
export class BalanceService {
  private readonly authState = inject(AuthStateService);
  private readonly users = inject(UserService);
  private readonly internet = new BehaviorSubject<BalanceRecord | null>(null);
  private readonly loyalty = new BehaviorSubject<BalanceRecord | null>(null);
  private readonly freebet = new BehaviorSubject<BalanceRecord | null>(null);
  private readonly shownAccount = signal<Money | null>(null);
  private readonly shownFreeBetAccount = signal<UserFreeBetAccount | null>(null);
  private accountRequest?: Subscription;
  private freeBetRequest?: Subscription;

  /** Null until known. */
  readonly account = this.shownAccount.asReadonly();
  readonly freeBetAccount = this.shownFreeBetAccount.asReadonly();

  constructor() {
    whenSessionEnds(() => {
      this.empty();
    });
  }

  getInternetBalanceSubject(): ValueStream<BalanceRecord | null> {
    return this.internet;
  }

  getLoyaltyBalancetSubject(): ValueStream<BalanceRecord | null> {
    return this.loyalty;
  }

  getFreebetBalanceSubject(): ValueStream<BalanceRecord | null> {
    return this.freebet;
  }

  updateInternetBalance(record: BalanceRecord): void {
    this.internet.next(record);
    this.shownAccount.set({ balance: Number(record.balance ?? 0), reserved: Number(record.reserved ?? 0) });
  }

  updateLoyaltyBalance(record: BalanceRecord): void {
    this.loyalty.next(record);
  }

  /** What of it is blocked isn't pushed, so the whole account is asked for: its amounts only fit together. */
  updateFreebetBalance(record: BalanceRecord): void {
    this.freebet.next(record);
    if (this.freeBetRequest) this.askForFreeBets();
  }

  /**
   * Asks the platform for the balances: due when a screen opens that shows them, and after every
   * connection, since nothing was pushed before it. A push that overtakes the answer is the newer one.
   */
  refresh(): void {
    this.accountRequest?.unsubscribe();
    if (!this.authState.isAuthenticated()) return;

    const before = this.internet.value;
    this.accountRequest = this.users.getUserAccountInfo().subscribe({
      next: ({ balance, reserved }) => {
        if (this.internet.value === before) this.shownAccount.set({ balance, reserved: reserved ?? 0 });
      },
      error: keepShown,
    });
    this.askForFreeBets();
  }

  /** The latest answer is the newest: it was asked for after the latest push. */
  private askForFreeBets(): void {
    this.freeBetRequest?.unsubscribe();
    this.freeBetRequest = this.users.getUserFreeBetAccountInfo().subscribe({
      next: (account) => {
        this.shownFreeBetAccount.set(account);
      },
      error: keepShown,
    });
  }

  private empty(): void {
    this.accountRequest?.unsubscribe();
    this.freeBetRequest?.unsubscribe();
    this.freeBetRequest = undefined;
    for (const pushed of [this.internet, this.loyalty, this.freebet]) pushed.next(null);
    this.shownAccount.set(null);
    this.shownFreeBetAccount.set(null);
  }
}
