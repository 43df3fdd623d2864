/*
 * Drives `ImageService` with a fake HTTP backend. The first test polls three times, with a full
 * answer, a failure and a partial answer, and compares what the streams have published after them;
 * the second looks at the sorting alone.
 */
import { TestBed } from '@angular/core/testing';
import { startClient } from '../../../testing/core';
import { ImageSet } from './image-set';
import { ImageService } from './image.service';

const images = (...ids: number[]): ImageSet => ({
  ImageWithTranslations: ids.map((id) => ({ iImage: { id, fileType: '.png', orderNumber: id } })),
});

it('publishes each set of images to its own screens, and keeps it when a later request fails', () => {
  const http = startClient({ properties: { context: 'zorb', design: 'vexlor' } });
  const service = TestBed.inject(ImageService);
  const poll = () => {
    service.pollAllImages('M', true);
    return http.expectOne(({ url }) => url.endsWith('/async/allImages.json'));
  };
  const first = poll();
  // One entry for each of the eleven image kinds, all in a single request.
  expect(first.request.body).toHaveLength(11);
  expect(first.request.body).toContainEqual({
    imageType: 'LEFT_BANNER_2',
    deviceType: 'M',
    recommended: false,
    ignoreMatches: true,
  });
  first.flush({ HOME: images(1), LEFT_BANNER_2: images(2), SOMETHING_NEW: images(3) });
  poll().flush('', { status: 500, statusText: 'Broken' });

  // A stream that has emitted nothing leaves no key here, which tells silence from an emitted
  // null.
  const published: Record<string, unknown> = {};
  service.getHomeImages().subscribe((set) => (published.home = set));
  service.getCasinoImages().subscribe((set) => (published.casino = set));
  service.getLeftBannerImages().subscribe((set) => (published.left = set));
  service.getRightBannerImages().subscribe((set) => (published.right = set));
  // There is no `casino` yet, as a set that never came is not emitted, while the banners come as
  // null.
  expect(published).toEqual({
    home: images(1),
    left: { leftBanner1: null, leftBanner2: images(2), leftBanner3: null },
    right: { rightBanner1: null, rightBanner2: null, rightBanner3: null },
  });
  // HOME is missing from this answer and stays, but the left banner that is missing goes back to
  // null.
  poll().flush({ CASINO: images(4) });
  expect(published).toEqual({
    home: images(1),
    casino: images(4),
    left: { leftBanner1: null, leftBanner2: null, leftBanner3: null },
    right: { rightBanner1: null, rightBanner2: null, rightBanner3: null },
  });
  expect(service.getImageSrc(7, '.png')).toMatch(/\/zorb\/img\/vexlor\/icimage_7\.png$/);
});

it('puts pictures in their order, those without a place last, and leaves the record as it came', () => {
  startClient();
  const service = TestBed.inject(ImageService);
  const set: ImageSet = {
    ImageWithTranslations: [null, 2, undefined, 1].map((orderNumber, index) => ({
      iImage: { id: index, fileType: '.png', orderNumber },
    })),
  };
  const ids = ({ ImageWithTranslations }: ImageSet) => ImageWithTranslations?.map(({ iImage }) => iImage.id);
  // The places by id are none, 2, none, 1. So 3 and 1 lead, and 0 and 2, which tie, keep the order
  // they came in.
  expect(ids(service.sortImages(set))).toEqual([3, 1, 0, 2]);
  expect(ids(set)).toEqual([0, 1, 2, 3]);
  expect(ids(service.sortImages({}))).toEqual([]);
});
