/*
 * Shares one address to Facebook from different devices and checks where it ends up: with the
 * phone's plugin, on the network's web page, or with both in turn. The platform, the plugin and
 * window.open are replaced, so each row of the table decides what the device can do.
 */
import { TestBed } from '@angular/core/testing';
import { settled, startClient } from '../../../testing/core';
import { UtilsService } from '../device/utils.service';
import { SocialSharingService } from './social-sharing.service';

const ADDRESS = 'https://tickets.example/t-1';
const PAGE = `https://facebook.example/sharer/sharer.php?u=${ADDRESS}`;

// The plugin sits on window and would otherwise reach later cases, while the last row needs a page
// without it.
afterEach(() => {
  vi.restoreAllMocks();
  delete window.plugins;
});

interface Case {
  phone: 'Android' | 'iOS' | null;
  /** The networks' apps on it; null without the shell's plugin. */
  apps: string[] | null;
  /**
   * Whether the plugin's share operation reports success.
   */
  shares: boolean;
  shared: string[];
  opened: string[];
}

// In the second row the app is there but its share fails, and still no page opens. In the fourth
// no platform is known, so sharing is tried without asking for an app, and its failure opens the
// page.
it.each<Case>([
  { phone: 'Android', apps: ['com.facebook.katana'], shares: true, shared: [ADDRESS], opened: [] },
  { phone: 'iOS', apps: ['com.apple.social.facebook'], shares: false, shared: [ADDRESS], opened: [] },
  { phone: 'Android', apps: [], shares: true, shared: [], opened: [PAGE] },
  { phone: null, apps: [], shares: false, shared: [ADDRESS], opened: [PAGE] },
  { phone: null, apps: null, shares: false, shared: [], opened: [PAGE] },
])('shares from $phone with the apps $apps', async ({ phone, apps, shares, shared, opened }) => {
  startClient({ icParams: { 'socialSharing.facebookHost': 'https://facebook.example' } });
  const utils = TestBed.inject(UtilsService);
  vi.spyOn(utils, 'isPlatformAndroid').mockReturnValue(phone === 'Android');
  vi.spyOn(utils, 'isPlatformIos').mockReturnValue(phone === 'iOS');
  const open = vi.spyOn(window, 'open').mockReturnValue(null);
  const taken: string[] = [];
  const share = (
    _: unknown,
    __: unknown,
    address: string,
    done: () => void,
    failed: (why: string) => void,
  ) => {
    // Noted before the outcome, so a failed try counts too.
    taken.push(address);
    (shares ? done : failed)('');
  };
  if (apps) {
    const socialsharing = {
      canShareVia: (app: string, ...rest: unknown[]) => {
        // The plugin's canShareVia takes its two callbacks last, success first.
        const [done, failed] = rest.slice(-2) as [() => void, () => void];
        (apps.includes(app) ? done : failed)();
      },
      shareViaFacebook: share,
      shareViaTwitter: share,
    };
    window.plugins = { socialsharing };
  }

  await TestBed.inject(SocialSharingService).shareUrlViaFacebook(ADDRESS, false);
  await settled();
  expect(taken).toEqual(shared);
  expect(open.mock.calls.map(([address]) => address)).toEqual(opened);
});
