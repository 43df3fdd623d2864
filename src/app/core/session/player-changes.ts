import { computed, inject } from '@angular/core';
import { toObservable } from '@angular/core/rxjs-interop';
import { distinctUntilChanged, merge, Observable, switchMap } from 'rxjs';
import { AuthStateService } from './auth-state.service';
import { UserService } from './user.service';

/** The uuid of the signed-in player, at the start and at every change; null for a visitor. */
export function playerChanges(): Observable<string | null> {
  const authState = inject(AuthStateService);
  const users = inject(UserService);
  const player = async (): Promise<string | null> =>
    authState.isAuthenticated() ? ((await users.getIUserInfo())?.uuid ?? null) : null;
  return merge(toObservable(computed(() => authState.isAuthenticated())), users.getUserInfoSub()).pipe(
    switchMap(player),
    distinctUntilChanged(),
  );
}
