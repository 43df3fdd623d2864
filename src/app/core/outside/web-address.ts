/** Null for what is no address. Older browsers that the client is built for have no `URL.canParse`. */
export function parseAddress(address: string, base?: string): URL | null {
  try {
    return new URL(address, base);
  } catch {
    return null;
  }
}

/** The whole address when it leads to a web page, else null: "javascript:" and its like must never open. */
export function webAddress(address: string | null | undefined): string | null {
  const url = address ? parseAddress(address, document.baseURI) : null;
  return url?.protocol === 'https:' || url?.protocol === 'http:' ? url.href : null;
}
