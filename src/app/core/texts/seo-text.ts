export type SeoTags = Partial<Record<string, string>>;

/** The text of a page: its own, else that of the path above it, else that of the home page. */
export function translateTag(tags: SeoTags, path: string, suffix: string): string | undefined {
  for (let page = path; page; page = page.slice(0, Math.max(page.lastIndexOf('/'), 0))) {
    const text = tags[page + suffix];
    if (text) return text;
  }
  return tags[`home${suffix}`];
}
