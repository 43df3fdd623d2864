/*
 * Searches the client's sources, as plain text, for translation keys and holds the two language
 * files against them. `usedKeys` first cuts out the places where keys can stand, then picks the
 * quoted keys from each.
 */
import { readdirSync, readFileSync } from 'node:fs';
import { expect, it } from 'vitest';
import en from './texts/en.json' with { type: 'json' };
import sr from './texts/sr.json' with { type: 'json' };

const SOURCES = 'src/app';

/** Keys stand before the translate pipe, in calls of the translation service, or in fields named for them. */
const USES = [
  /[{"'(=]\s*((?:[^{}"]|\{\{)*?)\|\s*translate\b/g,
  /\b(?:translate|instant|stream|get|text)\(\s*('[^')]*')/g,
  /\b(?:label|caption|heading|textKey)\s*[:=]\s*('[^']*')/g,
];
/**
 * Takes dotted keys such as 'restricted-access.message' and lowercase words joined by underscores;
 * other quoted strings are passed over.
 */
const KEY = /'([a-z][\w-]*(?:\.[\w-]+)+|[a-z]+(?:_[a-z]+)+)'/g;

function usedKeys(): Set<string> {
  const files = readdirSync(SOURCES, { recursive: true, encoding: 'utf8' });
  const sources = files
    .filter((file) => /\.(ts|html)$/.test(file) && !file.endsWith('.test.ts'))
    .map((file) => readFileSync(`${SOURCES}/${file}`, 'utf8'));
  // One use can hold several keys, as a condition before the pipe does, hence the second search
  // with `KEY`.
  const uses = sources.flatMap((source) =>
    USES.flatMap((use) => [...source.matchAll(use)].map(([, text]) => text)),
  );
  return new Set(uses.flatMap((text) => [...(text ?? '').matchAll(KEY)].map(([, key]) => key ?? '')));
}

it('speaks without exclamation marks', () => {
  expect([...Object.values(en), ...Object.values(sr)].filter((text) => text.includes('!'))).toEqual([]);
});

it('has a text in both languages for every key that the client uses', () => {
  const used = [...usedKeys()];
  // Guards the search itself: if the patterns found nothing, the check below would pass on an
  // empty list.
  expect(used).toContain('restricted-access.message');
  // A number or word completes one that ends with a line.
  const isKnown = (key: string) =>
    key in en || (key.endsWith('_') && Object.keys(en).some((known) => known.startsWith(key)));
  expect(used.filter((key) => !isKnown(key))).toEqual([]);
  expect(Object.keys(sr).sort()).toEqual(Object.keys(en).sort());
});
