import { readHomeConfiguration } from './home-configuration';

addEventListener('message', ({ data }: MessageEvent<ArrayBuffer>) => {
  postMessage(readHomeConfiguration(data));
});
