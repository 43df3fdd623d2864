import { computed, inject } from '@angular/core';
import { toObservable } from '@angular/core/rxjs-interop';
import { distinctUntilChanged, merge, Observable, switchMap } from 'rxjs';
import { AuthStateService } from './auth-state.service';
import { UserService } from './user.service';

/**
 * The uuid of the signed-in player, at the start and at every change; null for a visitor. For what is loaded
 * for each player: `playerChanges().pipe(switchMap(...))`. It is null while the player's record is missing, too:
 * what can be asked for without the uuid follows `owner` of `AuthStateService`.
 */
export function playerChanges(): Observable<string | null> {
  const authState = inject(AuthStateService);
  const users = inject(UserService);
  const player = async (): Promise<string | null> =>
    authState.isAuthenticated() ? ((await users.getIUserInfo())?.uuid ?? null) : null;
  return merge(
    toObservable(computed(() => authState.isAuthenticated())),
    authState.sessionEnded(),
    users.getUserInfoSub(),
  ).pipe(switchMap(player), distinctUntilChanged());
}
