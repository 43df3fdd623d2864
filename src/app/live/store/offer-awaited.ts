import { filter, firstValueFrom, map, merge, timer } from 'rxjs';
import type { LiveMessageProcessorService } from './live-message-processor.service';

/** Ends when the live offer has come, which a visit that starts here has to wait for, or after so many milliseconds. */
export const offerAwaited = (store: LiveMessageProcessorService, patience: number): Promise<void> =>
  firstValueFrom(
    merge(store.getInitMessageProceededObservable().pipe(filter(Boolean)), timer(patience)).pipe(
      map(() => undefined),
    ),
  );
