/** Each browser knows one of them. */
const REQUESTS = [
  'requestFullscreen',
  'webkitRequestFullscreen',
  'mozRequestFullScreen',
  'msRequestFullscreen',
];
const EXITS = ['exitFullscreen', 'webkitExitFullscreen', 'mozCancelFullScreen', 'msExitFullscreen'];
const ELEMENTS = [
  'fullscreenElement',
  'webkitFullscreenElement',
  'mozFullScreenElement',
  'msFullscreenElement',
];

/** Events of the document that tell of a change. */
export const fullscreenChanges = ['fullscreenchange', 'webkitfullscreenchange'];

/** Whether the browser has a full screen for whole pages. */
export const hasFullscreen = (): boolean => REQUESTS.some((name) => name in document.documentElement);

/** Shows the whole client, and nothing else. A browser may refuse that. */
export const openFullscreen = (): Promise<void> => call(document.documentElement, REQUESTS);

export const closeFullscreen = async (): Promise<void> => {
  if (isFullScreen()) await call(document, EXITS);
};

export const isFullScreen = (): boolean =>
  ELEMENTS.some((name) => !!(document as unknown as Record<string, unknown>)[name]);

async function call(target: object, names: string[]): Promise<void> {
  const name = names.find((name) => name in target);
  if (name)
    await (target as Record<string, () => Promise<void> | undefined>)[name]?.()?.catch(() => undefined);
}
