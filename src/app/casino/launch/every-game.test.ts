/*
 * Opens each game, but for those of LIW, as a visitor and as a player, and checks that the
 * provider finds all it needs in the address. Http calls of the client go straight to the
 * platform's handlers, and the finished address goes to openedBy instead of a browser. The world
 * and the signed-in player are shared by all cases, while the client is started anew for each one.
 */
import { HttpBackend, HttpErrorResponse, HttpRequest, HttpResponse } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { TranslateService } from '@ngx-translate/core';
import { of, throwError } from 'rxjs';
import { casinoGames } from '../../../../platform/games/casino-games';
import { parameters as launchParameters } from '../../../../platform/games/play/launch-parameters';
import { virtualGames } from '../../../../platform/games/virtual';
import { routes as playRoutes } from '../../../../platform/games/play/play';
import { openedBy } from '../../../../platform/games/play/provider-addresses';
import { routes as accountRoutes } from '../../../../platform/people/accounts';
import type { Call, Handler } from '../../../../platform/routing';
import { World } from '../../../../platform/world';
import { settled, startClient } from '../../../testing/core';
import { parameters } from '../../../testing/ticket';
import { AuthStateService } from '../../core/session/auth-state.service';
import { UserService } from '../../core/session/user.service';
import { Launcher } from './launcher';

const world = new World();
/** But for the one that has no address. */
const all = [...casinoGames(0), ...virtualGames].filter(({ provider }) => provider !== 'LIW');
const { player, token, utkn } = world.accounts.signIn(world.accounts.named('mira1'));
const request = { socket: { localPort: 4200 }, headers: { 'x-auth-token': token } };
const routes: Partial<Record<string, Handler>> = { ...playRoutes, ...accountRoutes };

/** Asks the platform in this process. */
const backend = {
  // Handlers are looked up by method and path together, such as "GET /some/path". An unknown route
  // and an empty answer both become a 404, which the client sees as a failed request.
  handle: ({ method, urlWithParams, body }: HttpRequest<unknown>) => {
    const { pathname, searchParams } = new URL(urlWithParams);
    const read = (form: URLSearchParams): object => Object.fromEntries(form);
    const call = {
      world,
      player,
      request,
      query: read(searchParams),
      body: read(new URLSearchParams(String(body))),
    };
    const answer = routes[`${method} ${pathname}`]?.(call as unknown as Call);
    return answer
      ? of(new HttpResponse({ body: answer }))
      : throwError(() => new HttpErrorResponse({ status: 404 }));
  },
};

afterAll(() => {
  world.stop();
});

/** What the provider understands of the address that the client makes. */
async function open(gid: number, demo: boolean) {
  const game = all.find((game) => game.gid === gid);
  const address =
    game && (await TestBed.inject(Launcher).addressOf(demo, game, 'http://localhost:4200/casino-lobby'));
  // Without an address the parse still works and leaves path and query empty, so it doesn't throw
  // here.
  const { pathname, searchParams } = new URL(address ?? 'none://');
  return openedBy(world, pathname.replace('/play/', ''), Object.fromEntries(searchParams));
}

it.each(all.map(({ gameName, provider, gid }) => ({ gameName, provider, gid })))(
  '$provider opens $gameName for fun and for money',
  async ({ provider, gid }) => {
    const icParams = launchParameters({ request } as unknown as Call);
    startClient(
      { icParams, properties: { context: 'zorb' }, parameterValueMap: parameters({ B_VALUTA: 'EUR' }) },
      [{ provide: HttpBackend, useValue: backend }],
    );
    const translate = TestBed.inject(TranslateService);
    // An empty set of texts is enough, as the language counts here only as a value in the address.
    translate.setTranslation('sr', {});
    translate.use('sr');
    // Has to come before the sign-in below, since it stands for a visitor.
    const visit = await open(gid, true);
    // One demo stands for all tables of this provider.
    if (provider !== 'EZUGI') expect(visit.game?.gid).toBe(gid);
    expect(visit).toMatchObject({ missing: [], player: null });

    void TestBed.inject(AuthStateService).saveToken(token, null, utkn, null);
    TestBed.inject(UserService).saveIUserInfo(player.info);
    await settled();
    // For money even the tables of EZUGI are told apart, so the gid is checked for all.
    expect(await open(gid, false)).toMatchObject({ missing: [], player, game: { gid } });
    // Being signed in must not put the player into a demo.
    expect((await open(gid, true)).player).toBeNull();
  },
);
