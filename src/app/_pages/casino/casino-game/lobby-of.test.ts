/*
 * Checks the way from a game back to its lobby: the path by kind of lobby, the escaped code, and
 * no way at all where the room or lobby is unknown.
 */
import { lobbyOf } from './lobby-of';

const origin = { casinoRoomCode: 'TOP', lobbyCode: 'SLOTS', lobbyImplementation: 'classic' };

it.each([
  ['a lobby', origin, '/casino-lobby/classic/SLOTS'],
  ['the virtual lobby', { ...origin, lobbyImplementation: 'virtual' }, '/lobby/virtual/SLOTS'],
  ['a lobby with an odd code', { ...origin, lobbyCode: 'A/B?' }, '/casino-lobby/classic/A%2FB%3F'],
  ['a banner', {}, undefined],
  ['a room without a lobby', { ...origin, lobbyCode: null }, undefined],
])('leads from a game back to %s', (_where, state, path) => {
  // An undefined path stays undefined through the &&, so one line checks both outcomes.
  expect(lobbyOf(state)).toEqual(path && { path, state: { roomCode: 'TOP' } });
});
