/*
 * Checks which switches are on after a pushed change, which route the wallet tile gets, and how a
 * country is matched against a list. Each row of the table stores a parameter, reads the switches
 * from it and then applies the change.
 */
import { startClient } from '../../../testing/core';
import { parameters } from '../../../testing/ticket';
import type { ParameterChange } from '../../core/config/parameters';
import { afterChange, isAmong, payinTiles, payoutTiles, switchesOf } from './payment-menu';

/**
 * Empty parameters will do, since branding alters only a route and a label, not a switch.
 */
const tiles = [...payinTiles({}), ...payoutTiles];

/**
 * `afterChange` reads only `name` and `value`; the other fields just satisfy the type.
 */
const change = (name: string, value: string): ParameterChange => ({
  name,
  value,
  key: 1,
  level: 'ROOT',
  previousLevel: 'ROOT',
});

it.each([
  ['ZORB_ENABLE_MONRI', null, 'D', true],
  ['ZORB_ENABLE_MONRI', true, 'N', false],
  ['ZORB_ENABLE_MONRI', false, 'anything', true],
  // These count when the menu is opened again.
  ['ENABLE_MOBILE_QR_DEPOSIT_PAYIN', false, 'D', false],
  ['ZORB_ENABLE_SPINE_PAY', true, 'N', true],
  ['ZORB_ENABLE_AIRCASH', true, 'N', true],
  // What is stored outranks the change.
  ['ZORB_ENABLE_GENERATE_TAN', false, 'D', false],
  ['ZORB_ENABLE_GENERATE_TAN', true, 'D', true],
  ['ZORB_ENABLE_GENERATE_TAN', true, 'N', false],
])('has %s, stored as %s, after the change to %s: %s', (name, stored, value, isOn) => {
  // Must come before `switchesOf`, which reads what is stored.
  startClient({ parameterValueMap: parameters({ [name]: stored }) });
  expect(afterChange(switchesOf(tiles), tiles, change(name, value))[name]).toBe(isOn);
});

it('names the wallet by its brand, and keeps to the allowed countries', () => {
  const wallet = (useRezuzBranding: string) =>
    payinTiles({ useRezuzBranding }).find((tile) => tile.switch === 'ZORB_ENABLE_DIDID')?.route;
  expect([wallet('true'), wallet('D')]).toEqual(['/v-cash', '/t-cash']);
  // "M" is part of "ME" and still doesn't match, because whole codes are compared.
  expect([isAmong('RS#ME', 'ME'), isAmong('RS#ME', 'M'), isAmong(null, 'ME')]).toEqual([true, false, false]);
});
