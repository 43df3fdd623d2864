/*
 * Builds invented names from word lists. Place and club names depend on a number alone, so equal
 * numbers give equal names, while player names use up draws of the random source passed in.
 * Reordering or resizing a list changes the names built from it.
 */
import type { Random } from '../random';

const words = (list: string, between = ' '): string[] => list.split(between);

/** Invented places: every beginning meets every ending, so that hundreds of clubs have names of their own. */
const BEGINNINGS = words(
  'Bre Kes Var Lin Cor Mar Dor Tarn Rav Ves Mon Os Sker Lid Fen Gal Ilm Jor Kal Lor Mir Nev Orl Pel Quen Sol Tev Vol Yar Zel',
);
const ENDINGS = words(
  'nova drova vane beck holm tria telira tera mere grad drena rick sted wyck haven mark delle nessa visk tessa lund gata rova minster quay',
);
const CLUBS = words(
  '# United,# City,Athletic #,# Rovers,Real #,Sporting #,# 1921,Union #,#,# Town,FK #,Port #,#,# Stars,Racing #,#',
  ',',
);

const SURNAMES = {
  beginnings: words(
    'Halvor Castel Sorel Brand Kel Tarn Vinter Ostrer Dray Ferr Gren Jarl Korv Lever Merr Pav Quil',
  ),
  endings: words('sen lan ek in mark ost and ier ova ley ano ström'),
};

const pick = <T>(list: readonly T[], place: number): T => list[place % list.length] as T;

/** The place with this number; neighbours do not resemble each other. */
export function placeName(number: number): string {
  const turn = Math.floor(number / BEGINNINGS.length);
  // The turn shifts the ending on each round of beginnings: 0 gives Brenova, 30 gives place 211 %
  // 25 = 11 and so Brerick. All 750 pairs come up before one repeats; without the turn a beginning
  // would meet only five endings.
  return pick(BEGINNINGS, number) + pick(ENDINGS, number * 7 + turn);
}

export function clubName(number: number): string {
  // 12 gives pattern 61 % 16 = 13 and so Skergrad Stars.
  return pick(CLUBS, number * 5 + Math.floor(number / 11)).replace('#', placeName(number));
}

export function playerName(random: Random): string {
  const letter = 'ABDEFGHIJKLMNOPRSTV'.charAt(Math.floor(random() * 19));
  return `${letter}. ${surname(random)}`;
}

export function surname(random: Random): string {
  const { beginnings, endings } = SURNAMES;
  return pick(beginnings, Math.floor(random() * 997)) + pick(endings, Math.floor(random() * 991));
}
