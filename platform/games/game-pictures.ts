import { readFileSync } from 'node:fs';
import type { ImageWithTranslations } from '../../src/app/core/images/image-set';
import { randomFrom } from '../random';
import type { World } from '../world';
import { Game, recordOf } from './casino-games';

/** Ids of pictures of games are those of the games, after this. */
const FIRST_ID = 10_000;

const GAME_OF_THE_WEEK = 'plum';
const WEEK = 7 * 24 * 3_600_000;

/** Apart from the name of a file, or the build of the client's tests would look for such files. */
const PICTURES = new URL('pictures/', import.meta.url);

export const pictureOf = ({ gid }: Game): { id: number; fileType: string } => ({
  id: FIRST_ID + gid,
  fileType: '.svg',
});

/** A picture for every game. */
export const gamePictures = (world: World): ImageWithTranslations[] =>
  world.casino.all.map((game, index) => ({
    iImage: { ...pictureOf(game), orderNumber: index + 1 },
    casinoGame: recordOf(game),
  }));

/** The same picture as in the lobby, until the next week begins. */
export const gameOfTheWeek = (world: World): ImageWithTranslations[] =>
  gamePictures(world)
    .filter(({ casinoGame }) => casinoGame?.gameId === GAME_OF_THE_WEEK)
    .map(({ iImage, casinoGame }) => ({
      iImage: { ...iImage, expireDate: world.clock.now() + WEEK },
      casinoGame,
    }));

export function drawGame(world: World, id: number): string | null {
  const game = world.casino.all.find(({ gid }) => gid === id - FIRST_ID);
  if (!game) return null;
  if (!game.picture) return drawn(game.gameName);
  return readFileSync(new URL(`${game.picture}.svg`, PICTURES), 'utf8');
}

/** A few shapes in two colours, the same for the same name. */
export function drawn(name: string): string {
  const random = randomFrom(`picture of ${name}`);
  const hue = Math.floor(random() * 360);
  const colour = (turn: number, light: number): string =>
    `hsl(${String((hue + turn) % 360)} 60% ${String(light)}%)`;
  const between = (from: number, to: number): number => Math.round(from + random() * (to - from));
  const petals = between(3, 8);
  const petal = `<ellipse cx="50" cy="${String(between(22, 30))}" rx="${String(between(7, 14))}" ry="20"/>`;
  const flower = Array.from(
    { length: petals },
    (_, index) => `<g transform="rotate(${String((index * 360) / petals)} 50 50)">${petal}</g>`,
  );
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 100 100"><path fill="${colour(0, 28)}" d="M0 0h100v100H0z"/>
    <g fill="${colour(40, 66)}">${flower.join('')}</g><circle cx="50" cy="50" r="${String(between(9, 16))}" fill="${colour(180, 80)}"/></svg>`;
}
