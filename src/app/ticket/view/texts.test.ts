/*
 * Checks three text helpers of the slip with tables of inputs and expected outputs: the total odd,
 * the line of a bet, and the cleaning of markup.
 */
import { formatted } from '../alerts/markup';
import { HandicapDisplayPipe } from './handicap-display.pipe';
import { totalOddText } from './total-odd-text';

// The limit itself is still written out; only an odd above it gets ">", and only there does the
// second argument change the decimals.
it.each([
  [0, '-', '-'],
  [1.85, '1.85', '1.85'],
  [1_000_000, '1,000,000.00', '1,000,000.00'],
  [2_500_000, '>1,000,000.00', '>1,000,000'],
])('shows the total odd %d', (odd, onSlip, inTab) => {
  expect([totalOddText(odd), totalOddText(odd, 0)]).toEqual([onSlip, inTab]);
});

// A plus is added only where a handicap has no sign and isn't 0.
it.each([
  ['1.5', 'HANDICAP', null, '+1.5'],
  ['0.5/1', 'HANDICAP', null, '+0.5/1'],
  ['+2', 'HANDICAP', null, '+2'],
  ['0', 'HANDICAP', null, '0'],
  ['-1', 'HANDICAP', null, '-1'],
  ['30', 'OVER_UNDER', 'firstGoalMinutes', "30'"],
  ['2.5', 'OVER_UNDER', 'goals', '2.5'],
  [null, 'HANDICAP', null, ''],
])('shows the line %o of %s', (value, type, parameter, text) => {
  expect(new HandicapDisplayPipe().transform(value, type, parameter)).toBe(text);
});

it.each([
  ['<b class="x" onclick="y()">Good</b> luck<br/>', '<b>Good</b> luck<br>'],
  ['<a href="https://elsewhere.example">Look</a><img src=x onerror=y()>', 'Look'],
  ['<script>y()</script><style>*{}</style>2 < 3 & 4', '2 &lt; 3 &amp; 4'],
  ['<svg><b>1</b></svg><p><i>2</p>', '<b>1</b><p><i>2</i></p>'],
])('keeps only the formatting of %s', (markup, text) => {
  expect(formatted(markup)).toBe(text);
});
