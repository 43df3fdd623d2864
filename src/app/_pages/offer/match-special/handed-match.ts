import { inject } from '@angular/core';
import { Router } from '@angular/router';
import { EsMatch } from '../../../offer/es-match';

/**
 * The match that the page before has handed over. The browser keeps what was handed over in its history, so
 * a reload and the ways back and forward bring up old odds; those don't count.
 */
export function handedMatch(): EsMatch | null {
  const router = inject(Router);
  const navigation = router.currentNavigation() ?? router.lastSuccessfulNavigation();
  const isNew = navigation?.trigger === 'imperative' && navigation.previousNavigation !== null;
  const state = isNew ? (navigation.extras.state as { match?: EsMatch } | undefined) : undefined;
  return state?.match ?? null;
}
