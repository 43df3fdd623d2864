/*
 * Turns the blob of a reply into the configuration, in a worker if the platform has them and on
 * the page otherwise. Either way the reader gets one value and completion, or an error.
 */
import { Observable } from 'rxjs';
import { readHomeConfiguration } from './home-configuration';
import type { CasinoHomeConfiguration } from './lobby-records';

/** Reads the configuration beside the page, which would stand still for as long. */
export function readBeside(reply: Blob): Observable<CasinoHomeConfiguration | null> {
  // Each subscription starts a worker of its own, and none starts before that.
  return new Observable((reader) => {
    const tell = (configuration: CasinoHomeConfiguration | null): void => {
      reader.next(configuration);
      reader.complete();
    };
    if (typeof Worker === 'undefined') {
      readHomeConfiguration(reply).then(tell, (error: unknown) => {
        reader.error(error);
      });
      return undefined;
    }
    const worker = new Worker(new URL('./home-configuration.worker', import.meta.url), { type: 'module' });
    worker.onmessage = ({ data }: MessageEvent<CasinoHomeConfiguration | null>) => {
      tell(data);
    };
    worker.onerror = (event) => {
      // Keeps the browser from also reporting the error as uncaught, as the reader is told of it.
      event.preventDefault();
      reader.error(new Error(`The casino's rooms can't be read: ${event.message}`));
    };
    worker.postMessage(reply);
    // Runs on completion, on an error and on an early unsubscribe, so no worker outlives its
    // reader.
    return () => {
      worker.terminate();
    };
  });
}
