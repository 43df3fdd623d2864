/*
 * Checks the pure rules for documents: how a picture is scaled into its box, and how type and size
 * are read from Base64 text.
 */
import { expect, it } from 'vitest';
import { fileTypeOf, fitted, sizeOf } from './document-rules';

it.each([
  [
    { width: 3000, height: 4000 },
    { width: 600, height: 600 },
    { width: 450, height: 600 },
  ],
  [
    { width: 300, height: 400 },
    { width: 600, height: 600 },
    { width: 450, height: 600 },
  ],
  // Neither side may stick out of a box that isn't square.
  [
    { width: 500, height: 500 },
    { width: 400, height: 800 },
    { width: 400, height: 400 },
  ],
  [
    { width: 1000, height: 900 },
    { width: 800, height: 400 },
    { width: 444, height: 400 },
  ],
])('fits %o into %o', (image, box, expected) => {
  // Rounded because scales are seldom even: 1000 by 900 into 800 by 400 is scaled by 400/900,
  // which makes the width 444.44.
  const { width, height } = fitted(image, box);
  expect({ width: Math.round(width), height: Math.round(height) }).toEqual(expected);
});

it('knows a file by its content, and its size by that of its text', () => {
  const types = [
    'data:image/png;base64,/9j/4A',
    'data:;base64,iVBOR',
    'data:x;base64,JVBERi',
    'data:x;base64,R0lG',
  ];
  expect(types.map(fileTypeOf)).toEqual(['jpeg', 'png', 'pdf', null]);
  // 1,398,101 × 0.75 is 1,048,575.75, rounded up to exactly the limit, which the upload already
  // refuses.
  expect(sizeOf('a'.repeat(1_398_101))).toBe(1_048_576);
});
