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

export interface ImageRecord {
  id: number;
  /** Holds its own dot. */
  fileType: string;
  /** In pixels. */
  height?: number | null;
  orderNumber?: number | null;
  /** A match before its kick-off, which is shown over the picture. */
  matchId?: number | string | null;
  sport?: string | null;
  /** The tip types that are offered with the match, joined by "#". */
  tipTypeToken?: string | null;
  /** "$lang$" stands for the language. */
  externalLink?: string | null;
  /** Empty means "EXTERNAL". */
  target?: string | null;
  /** After this time a picture isn't shown any more. Milliseconds. */
  expireDate?: number | null;
}

export interface ImageWithTranslations {
  iImage: ImageRecord;
  /** The game that the picture is about; whoever shows the picture knows the whole record. */
  casinoGame?: { gameId: string; provider: string } | null;
}

export interface ImageSet {
  ImageWithTranslations?: ImageWithTranslations[] | null;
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
