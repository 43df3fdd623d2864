import type Hls from 'hls.js';

/** Milliseconds after which a stream that has broken off is taken up again. */
const PAUSE = 5_000;

/**
 * Plays a live stream in a video element until the answer is called. The library is only loaded where the
 * browser can't play such a stream by itself.
 */
export function playStream(video: HTMLVideoElement, url: string): () => void {
  let player: Hls | undefined;
  let again: ReturnType<typeof setTimeout> | undefined;
  let isWanted = true;

  const playByLibrary = async (): Promise<void> => {
    const { default: Hls } = await import('hls.js');
    if (!isWanted || !Hls.isSupported()) return;
    player = new Hls();
    player.on(Hls.Events.ERROR, (_event, { fatal }) => {
      if (!fatal) return;
      player?.destroy();
      again = setTimeout(() => void playByLibrary(), PAUSE);
    });
    player.loadSource(url);
    player.attachMedia(video);
  };

  if (video.canPlayType('application/vnd.apple.mpegurl')) video.src = url;
  else void playByLibrary();

  return () => {
    isWanted = false;
    clearTimeout(again);
    player?.destroy();
    // An element that has left the page would go on loading.
    video.removeAttribute('src');
    video.load();
  };
}
