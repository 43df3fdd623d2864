/** The documents that prove who a player is. */
export interface DocumentKind {
  /** As the platform names it. */
  type: 'ID' | 'P' | 'SF';
  /** A text key. */
  label: string;
  /** An identity card has two. */
  sides: 1 | 2;
}

const IDENTITY_CARD: DocumentKind = {
  type: 'ID',
  label: 'pio.identity-verification.identity-card',
  sides: 2,
};

export const DOCUMENT_KINDS: readonly DocumentKind[] = [
  IDENTITY_CARD,
  { type: 'P', label: 'pio.identity-verification.passport', sides: 1 },
  { type: 'SF', label: 'pio.identity-verification.selfie', sides: 1 },
];

export const kindOf = (type: string | undefined): DocumentKind =>
  DOCUMENT_KINDS.find((kind) => kind.type === type) ?? IDENTITY_CARD;

/** Bytes. The platform takes no more. */
export const MOST_BYTES = 1_048_576;

export type FileType = 'jpeg' | 'png' | 'pdf';

/** How the signatures of these files begin in Base64. */
const beginnings: Partial<Record<string, FileType>> = { '/': 'jpeg', i: 'png', J: 'pdf' };

/** The content of a data URL, without what names its type. */
export const payloadOf = (dataUrl: string): string => dataUrl.slice(dataUrl.indexOf(',') + 1);

/** By its content, as a file's name or declared type can be wrong; null for any other. */
export const fileTypeOf = (dataUrl: string): FileType | null =>
  beginnings[payloadOf(dataUrl).charAt(0)] ?? null;

/** Bytes of a Base64 text, near enough. */
export const sizeOf = (payload: string): number => Math.round(payload.length * 0.75);

export interface Size {
  width: number;
  height: number;
}

/** As large as the box allows, without cutting anything off. */
export function fitted({ width, height }: Size, box: Size): Size {
  const scale = Math.min(box.width / width, box.height / height);
  return { width: width * scale, height: height * scale };
}
