export const IMAGE_KINDS = [
  'HOME',
  'COMMERCIAL',
  'CASINOGAME',
  'CASINO',
  'TOPGAME',
  'RIGHT_BANNER_1',
  'RIGHT_BANNER_2',
  'RIGHT_BANNER_3',
  'LEFT_BANNER_1',
  'LEFT_BANNER_2',
  'LEFT_BANNER_3',
] as const;
export type ImageKind = (typeof IMAGE_KINDS)[number];

export interface ImageRequest {
  imageType: ImageKind;
  deviceType: string;
  recommended: boolean;
  ignoreMatches: boolean;
}

export interface ImageWithTranslations {
  /** `fileType` holds its own dot. */
  iImage: { id: number; fileType: string; orderNumber: number };
  /** In casino sets only. */
  casinoGame?: { gameId: string; provider: string };
}

export interface ImageSet {
  ImageWithTranslations: ImageWithTranslations[];
}

export type ImageReply = Partial<Record<ImageKind, ImageSet>>;

export interface LeftBanners {
  leftBanner1: ImageSet | null;
  leftBanner2: ImageSet | null;
  leftBanner3: ImageSet | null;
}

export interface RightBanners {
  rightBanner1: ImageSet | null;
  rightBanner2: ImageSet | null;
  rightBanner3: ImageSet | null;
}
