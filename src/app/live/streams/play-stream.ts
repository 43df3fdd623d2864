import type Hls from 'hls.js';

/** Milliseconds after which a stream that has broken off is taken up again. */
const PAUSE = 5_000;

/**
 * Plays a live stream in a video element until the answer is called. The library is loaded only where the
 * browser can't play such a stream by itself.
 */
export function playStream(video: HTMLVideoElement, url: string): () => void {
  let player: Hls | undefined;
  let again: ReturnType<typeof setTimeout> | undefined;
  let isWanted = true;
  /** Browsers only say "maybe", and their own players know less than the library. */
  const mayPlayByItself = video.canPlayType('application/vnd.apple.mpegurl') !== '';
  let hasBrokenOff = false;

  const play = async (): Promise<void> => {
    if (mayPlayByItself && !hasBrokenOff) {
      video.src = url;
      return;
    }
    const { default: Hls } = await import('hls.js');
    if (!isWanted) return;
    if (!Hls.isSupported()) {
      if (mayPlayByItself) video.src = url;
      return;
    }
    player = new Hls({ capLevelToPlayerSize: true });
    player.on(Hls.Events.ERROR, (_event, { fatal }) => {
      if (fatal) playAgain();
    });
    player.loadSource(url);
    player.attachMedia(video);
  };

  const playAgain = (): void => {
    // The library takes over from the browser's own player at once.
    const pause = mayPlayByItself && !hasBrokenOff ? 0 : PAUSE;
    hasBrokenOff = true;
    player?.destroy();
    clearTimeout(again);
    again = setTimeout(() => void play(), pause);
  };

  video.onerror = playAgain;
  void play();

  return () => {
    isWanted = false;
    video.onerror = null;
    clearTimeout(again);
    player?.destroy();
    // An element that has left the page would go on loading.
    video.removeAttribute('src');
    video.load();
  };
}
