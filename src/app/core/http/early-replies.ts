/** A request and its outcome, both begun before the client was there to ask. */
interface EarlyReply {
  askedAt: number;
  /** Null when there is no answer to use: then the client asks by itself, and learns the reason. */
  reply: Promise<Answer | null>;
}

export interface Answer {
  status: number;
  url: string;
  headers: Headers;
  body: unknown;
}

declare global {
  var earlyReplies: Map<string, EarlyReply> | undefined;
}

/** Milliseconds. A request that takes longer is given up; an answer that has waited longer may be outdated. */
const LONGEST_ANSWER = 10_000;
const FRESH = 30_000;

/** What makes two requests the same to the platform: address, parameters and session. */
function keyOf(address: string, headers: Record<string, string>): string {
  const { origin, pathname, searchParams } = new URL(address, document.baseURI);
  return JSON.stringify([origin, pathname, [...searchParams].sort(), Object.entries(headers).sort()]);
}

export function askEarly(address: string, headers: Record<string, string>): Promise<Answer | null> {
  const reply = answer(address, headers).catch(() => null);
  globalThis.earlyReplies ??= new Map();
  globalThis.earlyReplies.set(keyOf(address, headers), { askedAt: performance.now(), reply });
  return reply;
}

/** Each reply is handed out once, and only for the very request that it answers. */
export function takeEarlyReply(
  address: string,
  headers: Record<string, string>,
): Promise<Answer | null> | null {
  const { earlyReplies } = globalThis;
  if (!earlyReplies?.size) return null;
  const key = keyOf(address, headers);
  const early = earlyReplies.get(key);
  earlyReplies.delete(key);
  return early && performance.now() - early.askedAt < FRESH ? early.reply : null;
}

async function answer(address: string, session: Record<string, string>): Promise<Answer | null> {
  const response = await fetch(address, {
    headers: { accept: 'application/json, text/plain, */*', ...session },
    // After a step back, a browser would answer from its cache, with the session that some player had then.
    cache: 'no-store',
    signal: AbortSignal.timeout(LONGEST_ANSWER),
  });
  const { ok, status, url, headers } = response;
  return ok ? { status, url, headers, body: await response.json() } : null;
}
