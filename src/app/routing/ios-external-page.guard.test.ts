/*
 * These tests send a real router through the guard and judge it by what can be seen from outside:
 * the address the router ends at, the call to `window.open`, and the addresses the browser service
 * publishes. The catch-all route carries the guard, while `home` and `results` stay free of it, so
 * a test can first stand on an unguarded page. Each call of `go` sets the device anew and then
 * navigates.
 */
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { Platform } from '@ionic/angular/platform';
import { startClient } from '../../testing/core';
import { Environment } from '../core/device/environment';
import { InAppBrowserService } from '../core/outside/in-app-browser.service';
import { AuthStateService } from '../core/session/auth-state.service';
import { IosExternalPageGuard } from './ios-external-page.guard';

const GAME = '/casino-game/PRAG/12';
const SITE = 'https://m.example';

describe('IosExternalPageGuard', () => {
  const opened = vi.fn();
  // Emptied through its length before each test, because the subscriptions keep pushing into this
  // same array.
  const told: string[] = [];

  beforeEach(() => {
    startClient();
    opened.mockClear();
    told.length = 0;
    vi.spyOn(window, 'open').mockImplementation(opened);
    TestBed.inject(Router).resetConfig([
      { path: 'home', children: [] },
      { path: 'results', children: [] },
      { path: '**', children: [], canActivate: [IosExternalPageGuard] },
    ]);
    Environment.ZORB2_MOBILE_ADDRESS = `${SITE}/`;
    TestBed.inject(InAppBrowserService)
      .getOutboundLinkAsObservable()
      .subscribe((address) => told.push(address));
  });
  afterEach(() => {
    // The address is a static value that outlives the test bed, so it has to be put back by hand.
    Environment.ZORB2_MOBILE_ADDRESS = '';
  });

  /** Answers with the address of the page that is open then. */
  async function go(platforms: string[], url = GAME): Promise<string> {
    // Platforms not named here count as absent, and a later call replaces this answer for the same
    // test.
    vi.spyOn(Platform.prototype, 'is').mockImplementation((name) => platforms.includes(name));
    await TestBed.inject(Router).navigateByUrl(url);
    return TestBed.inject(Router).url;
  }

  it.each([
    ['a browser on an iPhone', ['ios', 'iphone']],
    // Its browser passes for that of a computer.
    ['a browser on an iPad', ['ios', 'ipad', 'desktop']],
    ['the app on Android', ['android', 'capacitor']],
    ['a computer', ['desktop']],
  ])('opens the page in %s', async (_where, platforms) => {
    expect(await go(platforms)).toBe(GAME);
    expect(opened).not.toHaveBeenCalled();
  });

  // The session is added only when both values are there. They are encoded, so `t+1` becomes
  // `t%2B1`, and they follow `&` instead of `?` where the address already has a query.
  it.each([
    ['both values', ['t+1', 'u&2'], GAME, `${SITE}${GAME}?token=t%2B1&utkn=u%262`],
    ['an address with a query', ['t', 'u'], '/casino-lobby?a=1', `${SITE}/casino-lobby?a=1&token=t&utkn=u`],
    ['no second value', ['t', null], GAME, SITE + GAME],
    ['no session', [null, null], GAME, SITE + GAME],
  ] as const)(
    'hands the page of the iOS app over to the device, with %s',
    async (_what, [token, utkn], url, address) => {
      void TestBed.inject(AuthStateService).saveToken(token, null, utkn, null);
      // This first navigation makes `router.navigated` true. Without it the guard would lead home
      // instead of leaving the player on `/results`.
      await go([], '/results');
      expect(await go(['ios', 'capacitor'], url)).toBe('/results');
      expect(opened).toHaveBeenCalledExactlyOnceWith(address, '_blank', 'noopener');
      // Whoever counts such steps doesn't learn the session.
      expect(told.join()).not.toMatch(/token=|utkn=/);
    },
  );

  it('shows the home page when the app starts at such a page', async () => {
    // Nothing was open before, so refusing alone would leave no page in view, and the guard
    // answers with the home address.
    expect(await go(['ios', 'capacitor'])).toBe('/home');
  });
});
