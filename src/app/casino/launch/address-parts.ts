/** "?name=value&…" with the values as they stand. What is undefined is left out. */
export const query = (values: Record<string, string | undefined>, start = '?'): string =>
  start +
  Object.entries(values)
    .flatMap(([name, value]) => (value === undefined ? [] : [`${name}=${value}`]))
    .join('&');

/** Goes on with an address that may have a query already. */
export const extended = (address: string, values: Record<string, string>): string =>
  address + query(values, address.includes('?') ? '&' : '?');

/** Text that somebody else has written, for a place where values stand as they are: it can't end its own. */
export const contained = (text: string): string => text.replace(/[&#%+]/g, encodeURIComponent);

/** Fills the first "$name$" of each name. Providers take "null" for what there isn't. */
export const filled = (template: string, values: Record<string, string | null | undefined>): string =>
  Object.entries(values).reduce(
    (address, [name, value]) => address.replace(`$${name}$`, () => String(value ?? null)),
    template,
  );
