import { ImageRecord, ImageWithTranslations } from '../../../core/images/image-set';
import { TipTypesRequest } from '../../../offer/client/prematch.service';

/** A record can name a tip type twice, or end its list with a "#". */
export const tipTypesOf = ({ tipTypeToken }: ImageRecord): number[] => [
  ...new Set((tipTypeToken ?? '').split('#').map(Number).filter(Boolean)),
];

/** What is asked for the matches that the pictures carry. */
export function getMatchesWithTipTypes(images: ImageWithTranslations[]): TipTypesRequest {
  return Object.fromEntries(
    images.flatMap(({ iImage }) => {
      const { matchId, sport } = iImage;
      return matchId && sport ? [[matchId, { tipTypes: tipTypesOf(iImage), sport }]] : [];
    }),
  );
}
