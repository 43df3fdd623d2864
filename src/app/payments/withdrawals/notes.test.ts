/*
 * Builds the bank notes under three instance codes and checks for one expected note and for
 * whether the operator's text appears at all.
 */
import { startClient } from '../../../testing/core';
import { bankNotes, Note } from './notes';

const limit = { ZORB_WITHDRAWAL_BANK_MIN_REQUEST_AMMOUNT: { value: 10, level: 'ROOT' } };
/**
 * Every other key comes back as itself; this one has placeholders, so the minimum of 10 must turn
 * up as "At least 10 EUR.".
 */
const text = (key: string): string => (key === 'profile_withdrawal_bacc_2' ? 'At least {0} {1}' : key);

it.each([
  ['vexlor', true, { text: 'Own account', isStrong: true }],
  ['daded', false, { text: 'At least 10 EUR.' }],
  ['derev', true, { text: 'Own account' }],
])('explains a withdrawal to the bank in the edition %s', (instanceCode, hasInfos, note: Note) => {
  startClient({ properties: { instanceCode }, parameterValueMap: limit, ccyForDisplay: 'EUR' });
  const notes = bankNotes(text, ['Own account']);
  expect(notes).toContainEqual(note);
  expect(notes.some((found) => found.text === 'Own account')).toBe(hasInfos);
});
