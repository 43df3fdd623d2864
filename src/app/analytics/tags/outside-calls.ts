import { AppConfig } from '../../core/config/app-config';

/** A function that holds its calls until the vendor's script takes them over. */
export type Commands = ((...command: unknown[]) => void) & { queue: unknown[][] } & Record<string, unknown>;

/** `runner` is what the vendor's script puts on the function once it is there. */
export function heldCommands(runner: string, version: string): Commands {
  const call = (...command: unknown[]): void => {
    const run = commands[runner];
    if (typeof run === 'function') Reflect.apply(run, commands, command);
    else commands.queue.push(command);
  };
  const commands = Object.assign(call, { queue: [], version, loaded: true }) as unknown as Commands;
  return commands;
}

/** Null while the operator hasn't named the vendor's host: the tag then stays off. */
export function vendorAddress(host: string, path: string): string | null {
  const origin = AppConfig.icParams[host];
  return origin ? `${origin}/${path}` : null;
}

/** What the operator has set of a vendor's account; null without it. */
export function account(name: string): string | null {
  const value = AppConfig.properties[name];
  return typeof value === 'string' || typeof value === 'number' ? String(value) || null : null;
}

/**
 * A call of an outside function, in a script element that takes the place of the one before under its id. Its values are
 * written as JSON: names with quotes or markup arrive as they are, and none of them can run.
 */
export function callOutside(id: string, name: string, ...values: unknown[]): void {
  document.getElementById(id)?.remove();
  const script = document.createElement('script');
  script.id = id;
  script.text = `${name}(${values.map((value) => JSON.stringify(value)).join(', ')});`;
  document.head.append(script);
}

/** The display currency as advertisers know it. */
export function convertedCurrency(currency: string): string {
  const codes: Partial<Record<string, string>> = { EUR: 'EUR', DIN: 'RSD', KM: 'BAM' };
  return codes[currency.toUpperCase()] ?? currency;
}
