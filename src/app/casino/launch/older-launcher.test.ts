/*
 * Compares whole addresses from OlderLauncher with expected text, using a client with known
 * settings and HTTP replies given by hand. Each test awaits start first, which sets the shared
 * backend and launcher. forMoney then plays the platform for a launch with money, while demo
 * launches call addressOf directly because they need neither the session's id nor the account.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { TranslateService } from '@ngx-translate/core';
import { settled, startClient } from '../../../testing/core';
import { launchSettings } from '../../../testing/launch-settings';
import { parameters } from '../../../testing/ticket';
import { AuthStateService } from '../../core/session/auth-state.service';
import { UserInfo } from '../../core/session/user-info';
import { UserService } from '../../core/session/user.service';
import { ViewTypeService } from '../../core/view/view-type.service';
import type { CasinoGame } from '../casino-game';
import { OlderLauncher } from './older-launcher';

/** Beginnings of addresses, where newer installations have places to fill. */
const beginnings = {
  vivoGamesSpinomenalUrl: 's://',
  vivoGamesBetsoftDemoUrl: 'b://demo',
  vivoGamesBetsoftUrl: 'b://real',
  vivoGamesBetsoftDemoBankId: '80',
  vivoGamesTomHornDemoUrl: 'h://demo',
  vivoGamesTomHornUrl: 'h://real',
  vivoGamesTomHornDemoBankId: '81',
};

let http: HttpTestingController;
let launcher: OlderLauncher;

async function start(settings = {}): Promise<void> {
  http = startClient({
    icParams: { ...launchSettings, ...settings },
    parameterValueMap: parameters({ B_VALUTA: 'din' }),
  });
  // The empty translations are registered before the language is chosen, so there is nothing left
  // to load. The expected addresses turn "sr" into "srb" for FAZI and keep it for PTGaming.
  const translate = TestBed.inject(TranslateService);
  translate.setTranslation('sr', {});
  translate.use('sr');
  // The view is a desktop on purpose: "platform=mobile" in the FAZI address then shows that the
  // launcher overrides it.
  vi.spyOn(TestBed.inject(ViewTypeService), 'isViewTypeDesktop').mockReturnValue(true);
  // This token differs from the "sid" of the replies, so an address with "sid" proves that the
  // session's id took its place.
  void TestBed.inject(AuthStateService).saveToken('tok', null, null, null);
  TestBed.inject(UserService).saveIUserInfo({ uuid: 'me' } as UserInfo);
  await settled();
  launcher = TestBed.inject(OlderLauncher);
}

const game = (provider: string, gameProducer = ''): CasinoGame => ({
  gid: 1,
  provider,
  gameProducer,
  gameId: 'XX_12',
});

/** The address for money, after the platform has told the session's id and its account. */
async function forMoney(chosen: CasinoGame, account: object | null = { userUuid: 'me', ccy: 'EUR' }) {
  // Not awaited yet, since the promise can't settle before both replies below are given. The
  // account is requested only after the id has arrived, so each expectOne is retried until its
  // request exists.
  const address = launcher.addressOf(false, chosen.provider, chosen);
  const asked = (path: string) => vi.waitFor(() => http.expectOne(({ url }) => url.endsWith(path)));
  (await asked('/getSessionId.json')).flush({ string: 'sid' });
  (await asked('/iUserAccount.json')).flush(account);
  return address;
}

it('names the account and its session to FAZI, always as to a phone', async () => {
  await start();
  expect(await forMoney(game('FAZI'))).toBe(
    `f://go?token=sid&integrationType=2&moneyType=1&gameName=XX_12&integrationPlayerID=me&platform=mobile&languageCode=srb&lobbyUrl=${encodeURIComponent(location.href)}&currency=EUR`,
  );
  await expect(forMoney(game('FAZI'), null)).rejects.toThrow();
});

// Each row holds the studio, its demo address and its address for money. "XX_12" is cut to "12"
// except for SPINOMENAL, which gets the whole id.
it.each([
  ['SPINOMENAL', 's://?funMode=true&operatorID=7&GameID=XX_12', 's://?token=sid&operatorID=7&GameID=XX_12'],
  ['BETSOFT', 'b://demo?&gameId=12&lang=EN&bankId=80', 'b://real?Token=sid&OperatorId=7&GameID=12&lang=EN'],
  [
    'TOM HORN',
    'h://demo?bankId=81&lang=EN&gameID=12',
    'h://real?lobby=false&Token=sid&lang=EN&OperatorID=7&GameID=12',
  ],
])('goes on from the beginning of an address of %s', async (studio, demo, real) => {
  await start(beginnings);
  const chosen = game('VIVO_GAMES', studio);
  expect(await launcher.addressOf(true, 'VIVO_GAMES', chosen)).toBe(demo);
  expect(await forMoney(chosen)).toBe(real);
});

it('fills the places of newer settings, and knows no other studios or providers', async () => {
  await start();
  // This setting has places to fill, so the launcher hands over to vivoGame and appends no query.
  expect(await forMoney(game('VIVO_GAMES', 'BETSOFT'))).toBe('b://real?t=sid&g=12&l=EN');
  expect(await launcher.addressOf(true, 'PTGaming', game('PTGaming'))).toBe(
    'pt://demo?game=XX_12&language=sr',
  );
  // PLATIPUS is refused although vivoGame knows it, because the older launcher looks in its own
  // table of studios first.
  await expect(launcher.addressOf(true, 'VIVO_GAMES', game('VIVO_GAMES', 'PLATIPUS'))).rejects.toThrow();
  await expect(launcher.addressOf(true, 'PRAG', game('PRAG'))).rejects.toThrow();
});
