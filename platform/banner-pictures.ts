/*
 * Supplies the banners beside the desktop pages, both as records and as drawn SVG pictures.
 * bannerPictures picks those of one kind and gives each an id made of language and place in the
 * list. drawBannerPicture later gets only that id and works out both again, so the two must count
 * alike.
 */
import type { ImageKind, ImageRecord, ImageWithTranslations } from '../src/app/core/images/image-set';
import { casinoGames, recordOf } from './games/casino-games';
import { virtualGames } from './games/virtual';
import { Language, Words, wordsIn } from './language';
import { pageAddress } from './outside/pages';

/** What stands beside the pages of the desktop, and where it leads. */
interface Banner {
  kind: ImageKind;
  title: Words;
  text: Words;
  /** Lines in a square of 24. */
  drawing: string;
  /**
   * The banners here have either a link or a game; the game's record then travels with the
   * picture.
   */
  link?: Pick<ImageRecord, 'externalLink' | 'target'>;
  /** A game of the casino or a virtual one, by its name. */
  game?: string;
}

/**
 * $lang$ is no template expression but goes out literally, as a placeholder for the language.
 */
const inLanguage = (page: string): string => `${page}?lang=$lang$`;

/**
 * The place in this list is part of the picture's id, so a banner put in the middle shifts the ids
 * of those after it.
 */
const banners: Banner[] = [
  {
    kind: 'LEFT_BANNER_1',
    title: ['Responsible betting', 'Odgovorno klađenje'],
    text: ['Set limits that suit you.', 'Postavite limite po svojoj meri.'],
    drawing: '<path d="M12 3l8 3v6c0 5-4 8-8 9-4-1-8-4-8-9V6z M9 12l2 2 4-4"/>',
    link: { externalLink: inLanguage(pageAddress('responsible')), target: 'POP_UP' },
  },
  {
    kind: 'RIGHT_BANNER_1',
    title: ['VIP club', 'VIP klub'],
    text: ['A contact of your own.', 'Vaš lični kontakt.'],
    drawing: '<path d="M7 4h10l4 5-9 11L3 9z M3 9h18"/>',
    link: { externalLink: inLanguage(pageAddress('vip-club')), target: 'EXTERNAL' },
  },
  {
    kind: 'RIGHT_BANNER_1',
    title: ['Bonus tips', 'Bonus tipovi'],
    text: ['Higher odds, every day.', 'Veće kvote, svakog dana.'],
    drawing: '<path d="M13 3h8v8L11 21 3 13z"/><circle cx="17" cy="7" r="1.5"/>',
    link: { externalLink: inLanguage(pageAddress('promotions')), target: 'POP_UP' },
  },
  {
    kind: 'RIGHT_BANNER_1',
    title: ['Help', 'Pomoć'],
    text: ['Somebody answers at any hour.', 'Javljamo se u svako doba.'],
    drawing: '<circle cx="12" cy="12" r="9"/><path d="M9 9.500a3 3 0 1 1 3 3.500v1 M12 17v.5"/>',
    link: { externalLink: inLanguage(pageAddress('help')), target: 'INTERNAL' },
  },
  {
    kind: 'LEFT_BANNER_1',
    title: ['Night Tram', 'Night Tram'],
    text: ['Ride along, also for fun.', 'Vožnja i za zabavu.'],
    drawing:
      '<path d="M6 4h12v13H6z M6 11h12 M9 20l-2 2 M15 20l2 2"/><circle cx="9" cy="14" r=".5"/><circle cx="15" cy="14" r=".5"/>',
    game: 'Night Tram',
  },
  {
    kind: 'LEFT_BANNER_1',
    title: ['Hen Marathon', 'Hen Marathon'],
    text: ['A race every two minutes.', 'Trka na svaka dva minuta.'],
    drawing: '<path d="M4 12c0 5 4 8 8 8s8-3 8-8V5l-4 4H8C6 9 4 10 4 12z M17 8v.1 M10 20v2 M14 20v2"/>',
    game: 'Hen Marathon',
  },
];

const HEIGHT = 140;
/**
 * The ranges must not meet: 100 ids lie between them, so there is room for 100 banners.
 */
const firstIds: Record<Language, number> = { en: 501, sr: 601 };

export const bannerPictures = (kind: ImageKind, language: Language): ImageWithTranslations[] =>
  banners.flatMap((banner, place) => {
    // Dropped here and not by a filter beforehand, because place must count the whole list. Help,
    // at place 3, is 504 in English and 604 in Serbian, though it is only the third of its kind.
    if (banner.kind !== kind) return [];
    const iImage = { id: firstIds[language] + place, fileType: '.svg', height: HEIGHT, ...banner.link };
    const game = [...casinoGames(0), ...virtualGames].find(({ gameName }) => gameName === banner.game);
    return [{ iImage, ...(game && { casinoGame: recordOf(game) }) }];
  });

/** As wide as its place, because the columns of a laptop are narrower. */
export function drawBannerPicture(id: number): string | null {
  // Undoes the sum: 603 is Serbian, and 603 - 601 = 2 is Bonus tips. An id outside the list finds
  // no banner and gives null.
  const language = id < firstIds.sr ? 'en' : 'sr';
  const banner = banners[id - firstIds[language]];
  if (!banner) return null;
  // There is no viewBox, so a narrower column does not shrink the text. The drawing hangs on the
  // right edge: 24 units times 2.333 are 56 wide, and shifted by 68 they leave a margin of 12.
  return `<svg xmlns="http://www.w3.org/2000/svg" width="100%" height="100%" font-family="sans-serif" fill="#f6f4f1">
    <rect width="100%" height="100%" fill="#18344a"/>
    <svg x="100%" overflow="visible"><g transform="translate(-68 12) scale(2.333)" fill="none" stroke="#66b8ff"
      stroke-width="1.5">${banner.drawing}</g></svg>
    <text x="14" y="88" font-size="18" font-weight="700">${wordsIn(language, banner.title)}</text>
    <text x="14" y="110" font-size="13">${wordsIn(language, banner.text)}</text>
  </svg>`;
}
