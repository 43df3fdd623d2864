import type { Random } from '../random';

/** Invented places: every beginning meets every ending, so that hundreds of clubs have names of their own. */
const BEGINNINGS =
  'Bre Kes Var Lin Cor Mar Dor Tarn Rav Ves Mon Os Sker Lid Fen Gal Ilm Jor Kal Lor Mir Nev Orl Pel Quen Sol Tev Vol Yar Zel'.split(
    ' ',
  );
const ENDINGS =
  'nova drova vane beck holm tria telira tera mere grad dova rick sted wick haven mark delle nessa vik tona lund gata rova minster quay'.split(
    ' ',
  );
const CLUBS =
  '# United,# City,Athletic #,# Rovers,Real #,Sporting #,# 1921,Union #,#,# Town,FK #,Port #,#,# Stars,Racing #,#'.split(
    ',',
  );

const SURNAMES = {
  beginnings:
    'Halvor Castel Sorel Brand Kell Tarn Vinter Ostrer Dray Ferr Gren Jarl Korv Lever Merr Pav Quill'.split(
      ' ',
    ),
  endings: 'sen lan ek in mark ost and ier ova ley aq ström'.split(' '),
};

const pick = <T>(list: readonly T[], place: number): T => list[place % list.length] as T;

/** The place with this number; neighbours do not resemble each other. */
export function placeName(number: number): string {
  const turn = Math.floor(number / BEGINNINGS.length);
  return pick(BEGINNINGS, number) + pick(ENDINGS, number * 7 + turn);
}

export function clubName(number: number): string {
  return pick(CLUBS, number * 5 + Math.floor(number / 11)).replace('#', placeName(number));
}

export function playerName(random: Random): string {
  const letter = 'ABDEFGHIJKLMNOPRSTV'.charAt(Math.floor(random() * 19));
  const { beginnings, endings } = SURNAMES;
  const surname = pick(beginnings, Math.floor(random() * 997)) + pick(endings, Math.floor(random() * 991));
  return `${letter}. ${surname}`;
}
