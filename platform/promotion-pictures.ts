/*
 * Numbers the pictures of the home page anew for each language and draws one from its number
 * alone.
 */
import type { ImageWithTranslations } from '../src/app/core/images/image-set';
import { subjects } from './home-pictures';
import { Language, wordsIn } from './language';
import type { World } from './world';

/**
 * The number has to tell the language as well, so the two ranges must not overlap: English has
 * room for 100 subjects, 301 to 400.
 */
const firstIds: Record<Language, number> = { en: 301, sr: 401 };

/** The pictures that greet at the start: they lead where the slides of the home page do. */
export const promotionPictures = ({ images }: World, language: Language): ImageWithTranslations[] =>
  images.home.numbered(firstIds[language]);

export function drawPromotionPicture(id: number): string | null {
  const language = id < firstIds.sr ? 'en' : 'sr';
  // 403 is Serbian and gives index 2. Numbers outside the list find no subject and return null.
  const subject = subjects[id - firstIds[language]];
  if (!subject) return null;
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 300 300" width="600" height="600">
    <rect width="300" height="300" fill="#18344a"/>
    <g transform="translate(50 20)" fill="none" stroke="#66b8ff" stroke-width="2">${subject.drawing}</g>
    <text x="150" y="268" text-anchor="middle" font-family="sans-serif" font-size="24" font-weight="700"
      fill="#f6f4f1">${wordsIn(language, subject.title)}</text>
  </svg>`;
}
