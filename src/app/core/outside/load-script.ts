import { webAddress } from './web-address';

/** Milliseconds. A host that hangs may never say so. */
const LONGEST_ANSWER = 15_000;

const parts = new Map<string, Promise<boolean>>();

/**
 * Adds an outside script to the page, once, and tells whether it has come. One that has not is asked for anew
 * by the next call.
 */
export function loadScript(
  address: string | null | undefined,
  attributes: Record<string, string> = {},
): Promise<boolean> {
  return loadOnce(address, (src) => {
    const script = document.createElement('script');
    for (const [name, value] of Object.entries(attributes)) script.setAttribute(name, value);
    return Object.assign(script, { src });
  });
}

/** The same for a screen that is empty without the script: one that takes too long has not come. */
export const loadScriptInTime = (address: string | null | undefined): Promise<boolean> =>
  Promise.race([
    loadScript(address),
    new Promise<boolean>((resolve) => {
      setTimeout(resolve, LONGEST_ANSWER, false);
    }),
  ]);

/** The same for what an outside script's own elements look like. */
export const loadStyleSheet = (address: string | null | undefined): Promise<boolean> =>
  loadOnce(address, (href) => Object.assign(document.createElement('link'), { rel: 'stylesheet', href }));

function loadOnce(
  address: string | null | undefined,
  make: (source: string) => HTMLElement,
): Promise<boolean> {
  const source = webAddress(address);
  if (source === null) return Promise.resolve(false);
  let part = parts.get(source);
  if (!part) {
    part = added(make(source), () => parts.delete(source));
    parts.set(source, part);
  }
  return part;
}

function added(element: HTMLElement, forget: () => void): Promise<boolean> {
  const outcome = new Promise<boolean>((resolve) => {
    element.onload = () => {
      resolve(true);
    };
    element.onerror = () => {
      element.remove();
      forget();
      resolve(false);
    };
  });
  document.head.append(element);
  return outcome;
}
