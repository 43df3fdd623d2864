/*
 * Reads and shortens a posted configuration off the main thread.
 */
import { readHomeConfiguration } from './home-configuration';

addEventListener('message', ({ data }: MessageEvent<Blob>) => {
  readHomeConfiguration(data).then(postMessage, reportError);
});
