/*
 * Tests the way from a chosen game to its published address: navigation, requests to the platform,
 * and launches that fail, are overtaken or lose their session. Http is answered by hand, so a test
 * decides when a reply comes. Navigation only notes its paths in visited. A subscription made
 * before each test collects the published addresses, as the service keeps none for late listeners.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { NavController } from '@ionic/angular/nav-controller';
import { settled, startClient } from '../../../testing/core';
import { moveClock } from '../../../testing/moved-clock';
import { parameters } from '../../../testing/ticket';
import { AuthStateService } from '../../core/session/auth-state.service';
import type { UserInfo } from '../../core/session/user-info';
import { UserService } from '../../core/session/user.service';
import type { CasinoGame } from '../casino-game';
import { GameplayService } from './gameplay.service';

const game = (provider: string, change: Partial<CasinoGame> = {}): CasinoGame => ({
  gid: 7,
  gameId: 'g',
  provider,
  ...change,
});

let http: HttpTestingController;
let gameplay: GameplayService;
/** Addresses of the client, and of games that were published. */
let visited: string[];
let published: (string | null)[];

beforeEach(async () => {
  // Answers true like a navigation that worked, as push returns the new length, which is above
  // zero.
  const nav = { navigateForward: (path: string) => Promise.resolve(visited.push(path) > 0) };
  http = startClient(
    {
      icParams: {
        habaneroGamesUrl: 'hb://go',
        habaneroGamesBrandId: 'brand',
        tangenteGameOperatorId: '5',
        exefeedNewVirtualGamesBaseUrl: 'e://$gameId$',
        exefeedNewVirtualGamesClientUUID: 'client',
      },
      parameterValueMap: parameters({ B_VALUTA: 'EUR' }),
    },
    [{ provide: NavController, useValue: nav }],
  );
  [visited, published] = [[], []];
  gameplay = TestBed.inject(GameplayService);
  gameplay.getOpenGameDisplayObservable().subscribe(({ url }) => published.push(url));
  await settled();
});

async function signIn(): Promise<void> {
  void TestBed.inject(AuthStateService).saveToken('tok', null, null, null);
  TestBed.inject(UserService).saveIUserInfo({ uuid: 'me' } as UserInfo);
  await settled();
}

/**
 * Waits because the service loads the launcher by a dynamic import, so the request isn't there yet
 * when the call returns.
 */
const request = (path: string) =>
  vi.waitFor(() => http.expectOne(({ urlWithParams }) => urlWithParams.includes(path)));

describe('GameplayService', () => {
  it('leads to the page of a game, and visitors who want to play for money to the login', async () => {
    // In turn: a visitor for money, a visitor for fun, then after the sign-in a player for money,
    // and a player with a chosen limit. The slash in "a/b" must be escaped, or it would add a part
    // to the path.
    await gameplay.openGame(game('PRAG'), false);
    await gameplay.openGame(game('PRAG'), true);
    await signIn();
    await gameplay.openGame(game('PRAG'), false);
    await gameplay.openGame(game('PRAG', { selectedLimitId: 'a/b', usedInJackpot: true }), null);
    expect(visited).toEqual([
      '/login',
      '/casino-game/PRAG/7/true/false',
      '/casino-game/PRAG/7',
      '/casino-game/PRAG/7/null/true/a%2Fb',
    ]);
  });

  it.each([
    [
      'TANGENTE',
      '/casino/tangenteGame.json',
      'operatorId=5&gameId=g&platform=GPL_MOBILE&demo=true',
      'string',
    ],
    ['BEEFEE', '/casino/beefeeGameUrl.json', 'gameId=g&platform=MOBILE&demo=true', 'string'],
    ['PRAG', '/casino/pragmatic/launchUrl.json', 'gameId=g&isDemo=true&lobbyUrl=http%253A', 'string'],
    ['GAMEART', '/gameart/gameUrl.json?gameId=g&demo=true', '', 'response'],
  ])('asks the platform for the address of %s', async (provider, path, form, field) => {
    const launch = gameplay.loginAndStartProvider(true, game(provider));
    const asked = await request(path);
    // The lobby address of PRAG is encoded by its rule and again by the form, so "http:" arrives
    // as "http%253A".
    expect(String(asked.request.body ?? '')).toContain(form);
    asked.flush({ [field]: 'x://game' });
    expect(await launch).toBe('started');
    expect(published).toEqual(['x://game']);

    // The same launch again, now answered with 500: the promise resolves to an end and doesn't
    // reject.
    const refused = gameplay.loginAndStartProvider(true, game(provider));
    (await request(path)).flush(null, { status: 500, statusText: 'Down' });
    expect(await refused).toBe('failed');
  });

  it('lets EXEFEED play for money while there is an account, unless for fun', async () => {
    const exefeed = game('EXEFEED', { gameId: 'greyhound-exe' });
    await signIn();
    await gameplay.loginAndStartProvider(true, exefeed);
    // With an account the address carries the player and their session. With null it is the same
    // as the demo.
    for (const account of [{ userUuid: 'me' }, null]) {
      const launch = gameplay.loginAndStartProvider(false, exefeed);
      // The session id is asked for first and the account only after its reply, so the answers
      // have to come in this order.
      (await request('/getSessionId.json')).flush({ string: 'sid' });
      (await request('/iUserAccount.json')).flush(account);
      await launch;
    }
    // No language is chosen in these tests. An empty value still keeps its name in the query, as
    // only undefined is left out.
    const demo = 'e://greyhound?deviceType=mobile&language=&clientUuid=client&ccy=EUR';
    expect(published).toEqual([
      demo,
      'e://greyhound?deviceType=mobile&userUuid=me&sessionUuid=sid&language=&clientName=client&ccy=EUR',
      demo,
    ]);
  });

  it('gives up when the platform never answers', async () => {
    // No reply is given here, so the launch has to end by itself.
    moveClock();
    expect(await gameplay.loginAndStartProvider(true, game('TANGENTE'))).toBe('failed');
  });

  it('publishes nothing of a launch that a newer one has overtaken', async () => {
    const first = gameplay.loginAndStartProvider(false, game('TANGENTE'));
    const asked = await request('/tangenteGame.json');
    // HABANERO needs no request, so the newer launch ends while the older one still waits for its
    // reply.
    const second = gameplay.loginAndStartProvider(true, game('HABANERO'));
    expect(await second).toBe('started');
    asked.flush({ string: 'x://late' });
    expect(await first).toBe('overtaken');
    expect(published).toEqual(['hb://go?brandid=brand&mode=fun&ifrm=1&keyname=g']);
  });

  it('publishes nothing of a session that has ended', async () => {
    await signIn();
    const launch = gameplay.loginAndStartProvider(false, game('TANGENTE'));
    const asked = await request('/tangenteGame.json');
    // The end of the session completes the pending address without a value. firstValueFrom turns
    // that into an error, and the service turns the error into "failed".
    void TestBed.inject(AuthStateService).saveToken(null, null, null, null);
    asked.flush({ string: 'x://mine' });
    expect(await launch).toBe('failed');
    expect(published).toEqual([]);
  });

  it('lists the open tables by their limits, and none after a failure', async () => {
    const table = { gameName: 'Roulette', tableId: '18', limitID: '4' };
    const tables = gameplay.getVivoLiveTablesGames('Roulette;Poker', '7');
    const path = '/vivo/tables.json?gameName=Roulette;Poker&operatorId=7&playerCcy=EUR';
    (await request(path)).flush({ activeTables: [table] });
    // The key joins name, table and limit, here "Roulette", "18" and "4".
    expect(await tables).toEqual({ Roulette_18_4: table });

    const failed = gameplay.getVivoLiveTablesGames('Poker', '7');
    // "=Poker" fits just this request, as the earlier one had "=Roulette;Poker".
    (await request('=Poker')).error(new ProgressEvent('error'));
    expect(await failed).toEqual({});
  });
});
