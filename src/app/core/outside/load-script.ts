import { webAddress } from './web-address';

const scripts = new Map<string, Promise<boolean>>();

/**
 * Adds an outside script to the page, once, and tells whether it has come. One that has not is asked for anew
 * by the next call.
 */
export function loadScript(
  address: string | null | undefined,
  attributes: Record<string, string> = {},
): Promise<boolean> {
  const source = webAddress(address);
  if (source === null) return Promise.resolve(false);
  let script = scripts.get(source);
  if (!script) {
    script = added(source, attributes);
    scripts.set(source, script);
  }
  return script;
}

function added(source: string, attributes: Record<string, string>): Promise<boolean> {
  const script = document.createElement('script');
  for (const [name, value] of Object.entries(attributes)) script.setAttribute(name, value);
  script.src = source;
  const outcome = new Promise<boolean>((resolve) => {
    script.onload = () => {
      resolve(true);
    };
    script.onerror = () => {
      script.remove();
      scripts.delete(source);
      resolve(false);
    };
  });
  document.head.append(script);
  return outcome;
}
