/*
 * Checks the addresses with which the partner's casino is opened, for visitors and players, on
 * desktop, phone and in the app. `start` builds a new client around fake platform, view and
 * browser services, and `signIn` then works on that same client, so it has to come second. Both
 * ways of opening write to `opened`, where a test reads the addresses in the order of the calls.
 */
import { TestBed } from '@angular/core/testing';
import { Platform } from '@ionic/angular/platform';
import { TranslateService } from '@ngx-translate/core';
import { settled, startClient } from '../../testing/core';
import type { IcParams } from '../core/config/app-config';
import { InAppBrowserService } from '../core/outside/in-app-browser.service';
import { AuthStateService } from '../core/session/auth-state.service';
import type { UserInfo } from '../core/session/user-info';
import { UserService } from '../core/session/user.service';
import { ViewTypeService } from '../core/view/view-type.service';
import { CasinoService } from './casino.service';

const icParams = { VUVOR_URL: 'v://slots', casinoLiveUrl: 'v://live', vuvorBuyBonusUrlMob: 'bonus' };

let opened: (string | null)[];
let casino: CasinoService;

interface Start {
  params?: IcParams;
  /** Of the device, such as "android". */
  kinds?: string[];
  isDesktop?: boolean;
}

async function start({ params = icParams, kinds = [], isDesktop = false }: Start = {}): Promise<void> {
  const open = (address: string | null) => opened.push(address);
  startClient({ icParams: params }, [
    { provide: Platform, useValue: { is: (kind: string) => kinds.includes(kind) } },
    { provide: ViewTypeService, useValue: { isViewTypeDesktop: () => isDesktop } },
    {
      provide: InAppBrowserService,
      useValue: { openExternalLinkInDefaultBrowser: open, openExternalLinkInCurrentTab: open },
    },
  ]);
  // A new list for every start, so a list that a test kept from an earlier start stays as it was.
  // `open` reads the variable when it is called and so finds the new one.
  opened = [];
  const translate = TestBed.inject(TranslateService);
  translate.setTranslation('sr_ME', {});
  translate.use('sr_ME');
  casino = TestBed.inject(CasinoService);
  await settled();
}

async function signIn(user: UserInfo | null): Promise<void> {
  void TestBed.inject(AuthStateService).saveToken('tok', null, null, null);
  // Without a user there is a session token but nobody known to it, which is the case that
  // `withSession` answers with null.
  if (user) TestBed.inject(UserService).saveIUserInfo(user);
  await settled();
}

const me = { uuid: 'me' } as UserInfo;

describe("the partner's casino", () => {
  it('opens with the session of a player, and without one for a visitor', async () => {
    await start();
    await casino.openVuvorCasino();
    await signIn(me);
    // The text tries to bring a session of its own. Its "&", "#" and "%" come out as %26, %23 and
    // %25, so all of it stays inside `redirectParams` and the real `sessionId` follows after it.
    await casino.openVuvorCasino('game-7&sessionId=other#%');
    await casino.openLiveVuvorCasino();
    await casino.openBuyBonusSectionVuvor();
    const [visit, session] = ['?deviceType=mobile&v=2&locale=sr', '&sessionId=tok&userUuid=me'];
    expect(opened).toEqual([
      `v://slots${visit}`,
      `v://slots${visit}&redirectParams=game-7%26sessionId=other%23%25${session}`,
      `v://live${visit}${session}`,
      `v://slots${visit}${session}&tab=bonus`,
    ]);
  });

  it('takes the place of the web site, but not of the phone app', async () => {
    await start({ isDesktop: true });
    await casino.redirectToVuvorCasino('game-7');
    // Only the redirect says "desktop"; the other addresses say "desk" for the same view.
    expect(opened).toEqual(['v://slots?deviceType=desktop&v=2&locale=sr&action=game-7']);
    expect(casino.getVuvorUrl()).toBe('v://slots?deviceType=desk&v=2&locale=sr');

    await start({ kinds: ['capacitor', 'android'] });
    await casino.redirectToVuvorCasino();
    // `redirectToVuvorCasino` returns before it opens anything, so not even a null is noted here.
    expect(opened).toEqual([]);
    expect(casino.getVuvorUrl()).toBe('v://slots?deviceType=mobile&v=2&locale=sr&app=true');
  });

  it('has no address without a setting, nor for a player who is not known yet', async () => {
    await start({ params: {} });
    await casino.openVuvorCasino();
    await casino.redirectToVuvorCasino();
    // Two nulls from the client without a setting. The third comes from the next start, which has
    // the setting and a token but no player.
    const before = opened;
    await start();
    await signIn(null);
    await casino.openVuvorCasino();
    expect([...before, ...opened]).toEqual([null, null, null]);
  });
});
