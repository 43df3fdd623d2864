import { inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { AuthStateService } from './auth-state.service';

/**
 * Runs `forget` as soon as the player has signed out, has been signed out by the platform, or somebody else
 * has signed in. A session that is only renewed goes on. Whatever holds something of a player in memory calls
 * this where it is created; what is loaded for each player can follow `playerChanges` instead, which ends with it.
 */
export function whenSessionEnds(forget: () => void): void {
  inject(AuthStateService).sessionEnded().pipe(takeUntilDestroyed()).subscribe(forget);
}
