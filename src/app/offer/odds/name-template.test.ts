/*
 * Checks how name templates are filled from specifier strings, and the helpers that format or read
 * special values. The main table runs each template in both flavours, live and prematch, because
 * they differ in scores, in signs before text and in "%s". The remaining tests cover team names
 * that look like placeholders, parentheses, rounding and reading a single key.
 */
import {
  formatSpecialValue,
  getSpecValueFromSpecKey,
  nameFiller,
  specifierFiller,
  TemplateFlavour,
} from './name-template';

const fill = (flavour: TemplateFlavour, template: string, specifiers: string | null, home = 'Home') =>
  nameFiller(flavour)(template, specifiers, home, 'Away', 'League');

// Some rows rest on details of the parsing. A repeated key takes its last value, and a missing one
// counts as 0 in a sum, so "goalnr+1" gives 1. "{+hcp}" keeps the text "1.50", while "{-hcp}" goes
// through a number and loses the zero. Sums are rounded to six decimals, or 0.1 + 0.2 would show
// its binary error. Only the first "$h" is replaced.
it.each<[template: string, specifiers: string | null, live: string, prematch: string]>([
  ['Over {total}', 'total=2.5', 'Over 2.5', 'Over 2.5'],
  ['Over {total}', 'total=1.5,total=2.5', 'Over 2.5', 'Over 2.5'],
  ['{!quarter} quarter', 'quarter=2', '2. quarter', '2. quarter'],
  ['{!quarter} quarter', ' ', ' quarter', ' quarter'],
  ['{+hcp}', 'hcp=-1.5', '-1.5', '-1.5'],
  ['{-hcp}', 'hcp=-1.5', '+1.5', '+1.5'],
  ['{+hcp}', 'hcp=1.50', '+1.50', '+1.50'],
  ['{-hcp}', 'hcp=1.50', '-1.5', '-1.5'],
  ['{+hcp} or {-hcp}', 'hcp=0', '0 or 0', '0 or 0'],
  ['{+hcp}', 'hcp=-0.0', '0.0', '0.0'],
  ['{+hcp}', 'hcp=abc', '+abc', 'abc'],
  ['{-hcp}', 'hcp=abc', 'abc', 'abc'],
  ['{!+hcp}', 'hcp=3', '+3.', '+3.'],
  ['{(goalnr+1)}', 'goalnr=2', '3', '3'],
  ['{(goalnr-1)}', 'goalnr=2', '1', '1'],
  ['{(goalnr+1)}', 'x=1', '1', '1'],
  ['{(total+0.2)}', 'total=0.1', '0.3', '0.3'],
  ['{(goalnr+1)}', 'goalnr=last', 'last', 'last'],
  ['{:hcp}', 'hcp=2', '', '0:2'],
  ['{:hcp}', 'hcp=-1', '', '1:0'],
  ['{hcp:}', 'hcp=2', '', '2:0'],
  ['{hcp:}', 'hcp=-1', '', '0:1'],
  ['{$event} {%player}', 'event=Goal,player=Nine', 'Goal Nine', 'Goal Nine'],
  ['$h - $a, $l', 'total=1', 'Home - Away, League', 'Home - Away, League'],
  ['{$competitor1} v {$competitor2}', null, 'Home v Away', 'Home v Away'],
  ['$h v $h', null, 'Home v $h', 'Home v $h'],
  ['Total %s', '2.5', 'Total 2.5', 'Total 2.5'],
  ['Total %s', 'total=2.5', 'Total ', 'Total total=2.5'],
  ['Total ({total})', ' ', 'Total ', 'Total '],
  ['A {x} B', null, 'A {x} B', 'A {x} B'],
  ['{}', 'x=1', '', ''],
  ['{x}y}z', 'x=1', '1y', '1y'],
  ['a{b', 'x=1', 'ab', 'ab'],
])('%s with %s reads "%s" live and "%s" prematch', (template, specifiers, live, prematch) => {
  expect([fill('live', template, specifiers), fill('prematch', template, specifiers)]).toEqual([
    live,
    prematch,
  ]);
});

it('takes team names literally, whatever they hold', () => {
  // The home name holds a replacement pattern, placeholders and empty parentheses; all must come
  // out untouched.
  expect(fill('prematch', '$h - $a {total}', 'total=1', '$& $a {total} %s ()')).toBe(
    '$& $a {total} %s () - Away 1',
  );
  // An empty name leaves "()" behind, which is then removed along with nothing else, so the blank
  // before it stays.
  expect(fill('prematch', 'Goals ($h)', ' ', '')).toBe('Goals ');
});

it.each<
  [template: string | null, specifiers: string | null, inParentheses: boolean, expected: string | null]
>([
  ['{+hcp}', 'hcp=1', false, '+1'],
  ['{+hcp}', 'hcp=1', true, '(+1)'],
  ['{x}', 'hcp=1', true, ''],
  ['ignored', '2.5', true, '(2.5)'],
  ['ignored', 'NULL', true, null],
  [null, 'hcp=1', false, null],
  ['ignored', null, true, null],
])('specifier text of %s with %s, in parentheses %s: %s', (template, specifiers, inParentheses, expected) => {
  // Parentheses go only around text that is not empty: "{x}" without a value gives "", not "()". A
  // plain "2.5" bypasses the template.
  const text = specifierFiller('prematch')(template, specifiers, 'Home', 'Away', 'League', inParentheses);
  expect(text).toBe(expected);
});

it.each([
  ['hcp 1.25:0.75', 'hcp 1.3:0.8'],
  ['+1.25', '1.3'],
  ['-1.25', '-1.3'],
  ['-0.04', '0.0'],
  ['2:1', '2:1'],
  ['1,25', '1,25'],
])('%s with one decimal reads %s', (text, expected) => {
  // Only numbers with a decimal point are rewritten, so "2:1" and "1,25" stay. A plus sign is
  // lost, and -0.04 rounds to "0.0" without its minus.
  expect(formatSpecialValue(text)).toBe(expected);
});

it.each([
  ['total=2.5,period=1', undefined, '2.5'],
  ['total=2.5,period=1', 'period', '1'],
  ['total=2.5', 'period', null],
  ['NULL', undefined, null],
  [null, undefined, null],
])('%s holds under %s: %s', (specifiers, key, expected) => {
  // Without a key the first pair counts. "NULL" has no equals sign and so no value, which gives
  // null.
  expect(getSpecValueFromSpecKey(specifiers, key)).toBe(expected);
});
