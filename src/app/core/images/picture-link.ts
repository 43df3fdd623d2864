import { ImageRecord } from './image-set';

/** Where a tap on a picture leads. */
export interface PictureLink {
  address: string;
  /** A page of the client, the phone's in-app browser, a page over the client, or a tab of its own. */
  target: 'INTERNAL' | 'IN_APP' | 'POP_UP' | 'EXTERNAL';
}

/** Null when a tap does nothing. A match goes before a link. */
export function pictureLink(
  image: ImageRecord,
  language: string,
  internal: 'INTERNAL' | 'IN_APP' = 'INTERNAL',
): PictureLink | null {
  const { matchId, externalLink } = image;
  const target = image.target || 'EXTERNAL';
  if (matchId) return { address: `/match-special/${matchId}`, target: 'INTERNAL' };
  if (!externalLink) return null;
  const address = externalLink.replace('$lang$', () => language);
  switch (target) {
    case 'INTERNAL':
      if (internal === 'IN_APP') return { address, target: internal };
      // The client's own pages may be named with their host.
      return { address: address.replace(/^https?:\/\/[^/]*/i, '') || '/', target };
    case 'POP_UP':
    case 'EXTERNAL':
      return { address, target };
    default:
      return null;
  }
}
