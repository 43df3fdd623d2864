import { strToU8, zlibSync } from 'fflate';

export interface Message {
  headers: { COMMAND: string; ZIP?: string };
  body: string;
}

/** Shorter ones grow when they are compressed. */
const SHORT = 200;

const compressed = (value: unknown): string =>
  Buffer.from(zlibSync(strToU8(JSON.stringify(value)))).toString('base64');

export function messageOf(COMMAND: string, value: unknown): Message {
  // Parameters have a form of their own, which no header announces.
  if (COMMAND === 'CO_PARAMETERS') return { headers: { COMMAND }, body: JSON.stringify(compressed(value)) };
  const text = JSON.stringify(value);
  if (text.length < SHORT) return { headers: { COMMAND, ZIP: 'F' }, body: text };
  return { headers: { COMMAND, ZIP: 'T' }, body: compressed(value) };
}
