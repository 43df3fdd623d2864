/*
 * Checks where a tap on a picture leads, as a table of records with the expected target and
 * address in one string, or null where a tap does nothing. A separate test covers banners, which
 * treat internal links differently.
 */
import { ImageRecord } from './image-set';
import { pictureLink } from './picture-link';

it.each<[Partial<ImageRecord>, string | null]>([
  [{}, null],
  [{ matchId: 7, externalLink: '/elsewhere', target: 'POP_UP' }, 'INTERNAL /match-special/7'],
  [{ externalLink: 'https://a.example/$lang$?then=$lang$' }, 'EXTERNAL https://a.example/sr?then=$lang$'],
  [{ externalLink: 'https://a.example', target: '' }, 'EXTERNAL https://a.example'],
  [{ externalLink: 'https://a.example', target: 'POP_UP' }, 'POP_UP https://a.example'],
  [{ externalLink: '/top-offer?sport=S', target: 'INTERNAL' }, 'INTERNAL /top-offer?sport=S'],
  [{ externalLink: 'https://m.example.com/top-offer', target: 'INTERNAL' }, 'INTERNAL /top-offer'],
  [{ externalLink: 'https://m.example.com', target: 'INTERNAL' }, 'INTERNAL /'],
  [{ externalLink: '/top-offer', target: 'SIDEWAYS' }, null],
  [{ externalLink: '', target: 'POP_UP' }, null],
])('a tap on %o leads to %s', (image, expected) => {
  // Each row gives only the fields that matter to it; the required ones are filled in here.
  const link = pictureLink({ id: 1, fileType: '.png', ...image }, 'sr');
  expect(link && `${link.target} ${link.address}`).toBe(expected);
});

it('a banner opens what it calls internal as it stands, beside the page in view', () => {
  // Without "IN_APP" the host would be cut off and "/sr" would be left as a page of the client.
  const image = { id: 1, fileType: '.png', externalLink: 'https://a.example/$lang$', target: 'INTERNAL' };
  expect(pictureLink(image, 'sr', 'IN_APP')).toEqual({ address: 'https://a.example/sr', target: 'IN_APP' });
});
