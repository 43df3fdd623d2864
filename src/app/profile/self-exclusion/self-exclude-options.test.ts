/*
 * Checks how the operator's list is split into periods, and how one period is read into its
 * amount, its unit and a text key.
 */
import {
  formatDateTypeStr,
  getSelfExcludeOptionPart,
  getSelfExcludeOptionsFromToken,
} from './self-exclude-options';

it.each([
  [undefined, []],
  ['#', []],
  ['1_m##30_d#', ['1_m', '30_d']],
])('reads the periods of %j', (token, expected) => {
  expect(getSelfExcludeOptionsFromToken(token)).toEqual(expected);
});

// The amount stays text, so "01" keeps its zero, yet it counts as one for the singular. "6_w" is
// well formed but has no text key, while "6" and "6_m_d" have the wrong number of parts and give
// null.
it.each([
  ['1_m', '1', 'm', 'date.month'],
  ['01_m', '01', 'm', 'date.month'],
  ['3_m', '3', 'm', 'date.months'],
  ['0_d', '0', 'd', 'date.days'],
  ['1_d', '1', 'd', 'date.day'],
  ['6_w', '6', 'w', ''],
  ['6', null, null, ''],
  ['6_m_d', null, null, ''],
])('reads the period %j', (option, value, type, unit) => {
  expect([
    getSelfExcludeOptionPart(option, 'value'),
    getSelfExcludeOptionPart(option, 'type'),
    formatDateTypeStr(option),
  ]).toEqual([value, type, unit]);
});
