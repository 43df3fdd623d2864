import type { CasinoGame } from './casino-game';

export interface CasinoGameType {
  /** The games of the type have it in `type.value`. */
  value: string;
  desc: string;
  order: number;
}

/** The games of the older casino page. */
export interface CasinoGameCatalogue {
  casinoGames?: CasinoGame[] | null;
  gameTypes?: CasinoGameType[] | null;
  newGames?: CasinoGame[] | null;
  /** The operator's choice, not the player's. */
  favoriteGames?: CasinoGame[] | null;
}

export interface CasinoSliderImages {
  iImageWithTranslations?: CasinoSlide[] | null;
}

export interface CasinoSlide {
  iImage: { id: number; fileType: string; casinoGameId?: string | null };
}
