import { pageAddress } from '../../../core/navigation/page-address';

/** What the partner's script takes to build its frame. */
export interface BifrostOptions {
  /** Absent for visitors. */
  token?: string;
  brandToken?: string;
  baseUrl: string;
  language: string;
  currency: string;
  customDomain: string;
  /** A selector. */
  contentElement: string;
  eventHandler: (event: BifrostEvent | null) => void;
}

/** `route` is the place in the partner's offer: JSON in Base64. */
export interface BifrostEvent {
  type?: string;
  route?: string;
}

declare global {
  /** Brought by the partner's script. */
  interface Window {
    oddin?: { buildBifrost(options: BifrostOptions): void };
  }
}

export const partnersLanguage = (language: string): string =>
  language === 'sr' || language === 'ba' ? 'srl' : language;

/** The place that an address of the page leads to, if any. Only Base64 may stand in the partner's address. */
export function placeIn(address: string): string | null {
  const [, place = ''] = /^\/oddin\/([^/?#]+)/.exec(address) ?? [];
  const decoded = place.replace(/%(?:2B|2F|3D)/gi, decodeURIComponent);
  return /^[\w+/-]+=*$/.test(decoded) ? decoded : null;
}

/** A place can hold a "/", which would end a part of the path. */
export const addressOf = (place: string): string => pageAddress('/oddin', place);
