import type { CasinoGame } from '../../../casino/casino-game';
import type { ImageRecord, ImageWithTranslations } from '../../../core/images/image-set';

export interface PromotedGame {
  image: ImageRecord;
  game: CasinoGame;
}

/** The pictures that are about a game. */
export const withGames = (entries: readonly ImageWithTranslations[]): PromotedGame[] =>
  entries.flatMap(({ iImage, casinoGame }) =>
    casinoGame ? [{ image: iImage, game: casinoGame as CasinoGame }] : [],
  );

/** The platform sends null for a picture that isn't shown any more, and no date at all for one that stays. */
export const isImageExpired = ({ expireDate }: ImageRecord, now: number): boolean =>
  expireDate !== undefined && now > (expireDate ?? 0);
