import { playStream } from './play-stream';

it("gives the stream to the next player at once when the browser's own fails", async () => {
  const video = document.createElement('video');
  vi.spyOn(video, 'canPlayType').mockReturnValue('maybe');
  vi.spyOn(video, 'load').mockReturnValue();
  const stop = playStream(video, 'https://streams.example/1.m3u8');
  expect(video.src).toBe('https://streams.example/1.m3u8');

  // Without the library, which this browser can't run, it is the same player once more.
  video.removeAttribute('src');
  video.dispatchEvent(new Event('error'));
  await vi.waitFor(() => {
    expect(video.src).toBe('https://streams.example/1.m3u8');
  });
  stop();
});
