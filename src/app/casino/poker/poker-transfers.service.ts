import { inject, Injectable } from '@angular/core';
import { firstValueFrom, forkJoin, map, Observable, timeout } from 'rxjs';
import { BalanceService } from '../../account/balance.service';
import { submitOnce } from '../../core/http/submit-once';
import { Overlays } from '../../core/overlays/overlays.service';
import { UserService } from '../../core/session/user.service';
import { texts } from '../../core/texts/texts';
import { PokerService } from './poker.service';

/** Milliseconds. A line that died may never say so. */
const LONGEST_ANSWER = 10_000;

type Account = 'online' | 'poker';

/** Moves the player's money between the online account and the poker wallet, and tells what came of it. */
@Injectable({ providedIn: 'root' })
export class PokerTransfers {
  private readonly balances = inject(BalanceService);
  private readonly overlays = inject(Overlays);
  private readonly poker = inject(PokerService);
  private readonly text = texts();
  private readonly users = inject(UserService);

  readonly move = submitOnce({
    run: async (send, from: Account, amount: number) => {
      // Below 0, it would move the other way.
      if (!(amount > 0)) return this.text('profile_transfer.enter_amount');
      const held = await this.bothBalances().catch(() => null);
      if (!held) return this.text('poker.balance_unknown');
      // An account that holds nothing may come without a balance.
      if (!(held[from] >= amount)) return this.text('poker_error.insufficient_funds');

      const isToPoker = from === 'online';
      const { ZorbResponse: reply } = await send(
        isToPoker ? this.poker.moveToQuillon(amount) : this.poker.moveFromQuillon(amount),
      );
      return (
        reply.message || this.text(reply.zorbResponseStatus === 'OK' ? 'poker.moved' : 'poker.not_moved')
      );
    },
    failed: () => `${this.text('global.error')} ${this.text('poker.move_unconfirmed')}`,
    tell: (message: string) => {
      this.balances.refresh();
      return this.overlays.tellOutcome(this.text('global_transfer'), message);
    },
  });

  /** Asked for before every move: the one before may have moved money without an answer. */
  private bothBalances(): Promise<Record<Account, number>> {
    const poker: Observable<number> = this.poker.getQuillonBalance().pipe(
      map((reply) => {
        const { status, balance = 0 } = reply?.quillonBalance ?? {};
        return status === 'OK' ? balance : 0;
      }),
    );
    const online = this.users.getUserAccountInfo().pipe(map(({ balance }) => balance));
    return firstValueFrom(forkJoin({ online, poker }).pipe(timeout(LONGEST_ANSWER)));
  }
}
