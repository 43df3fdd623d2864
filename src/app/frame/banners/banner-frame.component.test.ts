/*
 * Feeds the banner frame one set of pictures after another through the same fixture and looks at
 * the slide in view. It covers missing and empty sets, the order and height of three banners, a
 * repeated set, and pictures about a game with and without a demo.
 */
import { TestBed } from '@angular/core/testing';
import { startClient } from '../../../testing/core';
import { ImageWithTranslations } from '../../core/images/image-set';
import { BannerFrameComponent } from './banner-frame.component';

const banner = (id: number, change: Partial<ImageWithTranslations> = {}): ImageWithTranslations => ({
  iImage: { id, fileType: '.png', height: 100 * id, externalLink: 'https://a.example' },
  ...change,
});

it('takes no room without a banner, else that of the highest, and begins with the second', async () => {
  vi.stubGlobal(
    'ResizeObserver',
    class {
      observe = (): void => undefined;
      disconnect = (): void => undefined;
    },
  );
  startClient({ icParams: { coreDesign: 'core' }, properties: { design: 'vexlor' } });
  const fixture = TestBed.createComponent(BannerFrameComponent);
  const element = fixture.nativeElement as HTMLElement;
  const show = async (banners: ImageWithTranslations[] | null) => {
    // A missing set goes in as null itself, while an empty list is wrapped in a set, so both ways
    // of having no banner are tried.
    fixture.componentRef.setInput('bannersData', banners && { ImageWithTranslations: banners });
    await fixture.whenStable();
    // Slides out of view are `inert`, so this finds only the content of the one in front.
    return [...element.querySelectorAll<HTMLElement>('.slide:not([inert]) > *')];
  };
  expect(await show(null)).toEqual([]);
  expect(await show([])).toEqual([]);
  expect(element.children).toHaveLength(0);

  const [shown] = await show([banner(1), banner(3), banner(2)]);
  // The frame moves the first banner to the end: 1, 3, 2 becomes 3, 2, 1, and picture 3 leads.
  expect(shown?.querySelector('img')?.src).toMatch(/\/img\/core\/icimage_3\.png$/);
  // The heights are 100, 300 and 200 pixels, and the highest counts.
  expect(element.querySelector('wz-slider')).toHaveProperty('style.height', '300px');
  // The platform sends them all again.
  expect(await show([banner(1), banner(3), banner(2)])).toEqual([shown]);

  // The link of a picture that is about a game is never used.
  const game = { gameId: '1', provider: 'A', demoAvailable: false };
  const isButton = async (casinoGame: typeof game) => {
    const [shown] = await show([banner(1, { casinoGame })]);
    expect(shown?.querySelector('img')).not.toBeNull();
    // The picture has to be there in both cases; only the button around it depends on the game.
    return shown?.querySelector('button') !== null;
  };
  expect(await isButton(game)).toBe(false);
  expect(await isButton({ ...game, demoAvailable: true })).toBe(true);
  vi.unstubAllGlobals();
});
