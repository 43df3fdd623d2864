import { parseAddress } from '../core/outside/web-address';

/** Parameters by which partners and the platform hand over who is signed in. */
const SECRET = /token|tkn|session|cstamp|auth|passw|secret|signature|hmac/i;

interface Surroundings {
  /** Of the page. */
  origin: string;
  /** Hosts, with their port, that don't count as outside. */
  ignoredHosts: readonly string[];
  /** The held session. */
  secrets: readonly (string | null)[];
}

/** The address of another site as it may be reported; null for what is none. */
export function outboundAddress(
  address: string,
  { origin, ignoredHosts, secrets }: Surroundings,
): string | null {
  const url = parseAddress(address);
  if (!url) return null;
  const { protocol, host, origin: target } = url;
  if (!/^https?:$/.test(protocol) || target === origin || ignoredHosts.includes(host)) return null;
  return withoutSession(address, secrets);
}

/** An address can hold what signs its reader in as the user. Nobody else may get that. */
export function withoutSession(address: string, secrets: readonly (string | null)[]): string {
  const held = secrets.filter((secret): secret is string => !!secret);
  const isSecret = (text: string): boolean => held.some((secret) => text.includes(secret));
  const url = new URL(address);
  url.username = url.password = '';
  for (const [name, value] of [...url.searchParams])
    if (SECRET.test(name) || isSecret(value)) url.searchParams.delete(name);
  const fragment = decoded(url.hash);
  if (SECRET.test(fragment) || isSecret(fragment)) url.hash = '';
  return isSecret(decoded(url.href)) ? url.origin : url.href;
}

function decoded(text: string): string {
  try {
    return decodeURIComponent(text);
  } catch {
    return text;
  }
}
