/** The router reads a bracket that it finds as it is as a page beside the page. */
const segment = (part: unknown): string =>
  encodeURIComponent(String(part)).replace(/[()]/g, (bracket) => (bracket === '(' ? '%28' : '%29'));

/** The address of a page that names something, such as "/virtual-stack-menu/7/Draws". */
export const pageAddress = (page: string, ...parts: unknown[]): string =>
  [page, ...parts.map(segment)].join('/');
