import type { Injector } from '@angular/core';
import type { CasinoService } from './casino.service';

/** For the frame and other first screens, which need the partner's casino rarely: its service comes with the first use. */
export async function loadCasinoService(injector: Injector): Promise<CasinoService> {
  const { CasinoService } = await import('./casino.service');
  return injector.get(CasinoService);
}
