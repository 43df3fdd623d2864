import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { startClient } from '../../../testing/core';
import { ImageSet } from './image-set';
import { ImageService } from './image.service';
import { ProviderService } from './provider.service';

const images = (...ids: number[]): ImageSet => ({
  ImageWithTranslations: ids.map((id) => ({ iImage: { id, fileType: '.png', orderNumber: id } })),
});

describe('what the platform shows and switches on', () => {
  let http: HttpTestingController;
  const request = (path: string) => http.expectOne(({ url }) => url.endsWith(path));

  beforeEach(() => {
    http = startClient({ properties: { context: 'zorb', design: 'vexlor' } });
  });

  it('publishes each set of images to its own screens, and keeps it when a later request fails', () => {
    const service = TestBed.inject(ImageService);
    const poll = () => {
      service.pollAllImages('M', true);
      return request('/async/allImages.json');
    };
    const first = poll();
    expect(first.request.body).toHaveLength(11);
    expect(first.request.body).toContainEqual({
      imageType: 'LEFT_BANNER_2',
      deviceType: 'M',
      recommended: false,
      ignoreMatches: true,
    });
    first.flush({ HOME: images(1), LEFT_BANNER_2: images(2), SOMETHING_NEW: images(3) });
    poll().flush('', { status: 500, statusText: 'Broken' });

    const published: Record<string, unknown> = {};
    service.getHomeImages().subscribe((set) => (published.home = set));
    service.getCasinoImages().subscribe((set) => (published.casino = set));
    service.getLeftBannerImages().subscribe((set) => (published.left = set));
    service.getRightBannerImages().subscribe((set) => (published.right = set));
    expect(published).toEqual({
      home: images(1),
      left: { leftBanner1: null, leftBanner2: images(2), leftBanner3: null },
      right: { rightBanner1: null, rightBanner2: null, rightBanner3: null },
    });
    expect(service.getImageSrc(7, '.png')).toMatch(/\/zorb\/img\/vexlor\/icimage_7\.png$/);
  });

  it('counts a provider as on only when the platform lists it', () => {
    const service = TestBed.inject(ProviderService);
    const ready: boolean[] = [];
    service.isProviderDataReady().subscribe((isReady) => ready.push(isReady));
    const codes = ['ON', 'NONE', 'OTHER', '', undefined];
    const enabled = () => codes.filter((code) => service.isEnableProvider(code));

    service.pollEnabledProviders();
    expect(enabled()).toEqual([]);
    request('/getEnabledProviders.json').flush({ ON: {}, NONE: null, '': {} });
    expect(enabled()).toEqual(['ON']);
    expect(ready).toEqual([false, true]);
  });
});
