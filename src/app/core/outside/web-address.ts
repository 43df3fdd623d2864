/** The whole address when it leads to a web page, else null: "javascript:" and its like must never open. */
export function webAddress(address: string | null | undefined): string | null {
  if (!address || !URL.canParse(address, document.baseURI)) return null;
  const { protocol, href } = new URL(address, document.baseURI);
  return protocol === 'https:' || protocol === 'http:' ? href : null;
}
