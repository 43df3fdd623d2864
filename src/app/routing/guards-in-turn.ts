import { inject, Injector, runInInjectionContext } from '@angular/core';
import { CanActivateFn } from '@angular/router';
import { firstValueFrom, isObservable } from 'rxjs';

/** The router asks all guards of a route at once. These are asked one by one, until one doesn't let the page through. */
export const inTurn =
  (...guards: CanActivateFn[]): CanActivateFn =>
  async (route, state) => {
    const injector = inject(Injector);
    for (const guard of guards) {
      const answer = runInInjectionContext(injector, () => guard(route, state));
      const settled = await (isObservable(answer) ? firstValueFrom(answer) : answer);
      if (settled !== true) return settled;
    }
    return true;
  };
