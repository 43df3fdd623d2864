import { placeName } from '../offer/names';
import { randomFrom } from '../random';

const FIRST_NAMES = 'Lena Tomas Ivo Sanne Rafe Mila Oskar Petra Nils Vera Jonas Alma Bruno Edda'.split(' ');

/** Somebody who has played, and the town: the same for the same seed. */
export function somebody(seed: string): { firstname: string; city: string } {
  const random = randomFrom(seed);
  return {
    firstname: FIRST_NAMES[Math.floor(random() * FIRST_NAMES.length)] ?? 'Lena',
    city: placeName(Math.floor(random() * 700)),
  };
}
