/*
 * Checks how favourite marks are shown, queued, saved and dropped, against a fake HTTP backend. A
 * save takes two requests, a GET of the current list and then a POST of the merged one, so the
 * tests answer them in that order. Between the steps, settled() lets the helper's promise chain
 * move on to its next request.
 */
import { HttpTestingController, TestRequest } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { settled, startClient } from '../../../testing/core';
import { Overlays } from '../../core/overlays/overlays.service';
import { AuthStateService } from '../../core/session/auth-state.service';
import { LobbyHelperService } from './lobby-helper.service';

describe('Favourite games', () => {
  let platform: HttpTestingController;
  let auth: AuthStateService;
  let helper: LobbyHelperService;
  // Counts the toasts, which is how the player hears of a failure.
  let told: number;

  const asked = (): TestRequest =>
    platform.expectOne(({ method, url }) => method === 'GET' && url.includes('favorite'));
  const saved = (): TestRequest => platform.expectOne(({ method }) => method === 'POST');
  const mark = (gameId: string, provider = 'PRAG') =>
    helper.saveFavoriteCasinoGame({ casinoGame: { gameId, provider, gid: 1 } });
  // Takes what stands between "casinoGames=" and the next "&". It needs that parameter to be the
  // first: "?casinoGames=a$B&x=1" splits into "?", "a$B" and "x=1", and the second piece is the
  // list.
  const listIn = ({ request }: TestRequest): string | undefined =>
    request.urlWithParams.split(/casinoGames=|&/)[1];

  beforeEach(async () => {
    told = 0;
    const toast = () => Promise.resolve(told++);
    platform = startClient({}, [{ provide: Overlays, useValue: { toast } }]);
    auth = TestBed.inject(AuthStateService);
    // Comes before any mark, because the helper keeps a loaded list only if somebody was signed in
    // when it asked.
    await auth.saveToken('token', null, 'player', null);
    helper = TestBed.inject(LobbyHelperService);
  });

  it('are saved one after the other, on top of what the platform holds by then', async () => {
    void mark('abc');
    void mark('1234', 'FAZI');
    // Both marks show before a single request has been answered.
    expect([helper.isFavorite('abc', 'PRAG'), helper.isFavorite('1234', 'FAZI')]).toEqual([true, true]);
    await settled();
    asked().flush({ elsewhere: 'ALEA' });
    await settled();
    const first = saved();
    expect(listIn(first)).toBe('elsewhere$ALEA@abc$PRAG');
    // Fails if the second mark has already asked for the list while the first save is still open.
    platform.verify();
    first.flush({});
    await settled();
    asked().flush({ elsewhere: 'ALEA', abc: 'PRAG' });
    await settled();
    // The id "1234" comes first although it was marked last, as JavaScript objects list
    // integer-like keys before the others.
    expect(listIn(saved())).toBe('1234$FAZI@elsewhere$ALEA@abc$PRAG');
  });

  it('lose their mark by another tap, the last one too', async () => {
    helper.populateUserFavoriteCasinoGames();
    await settled();
    asked().flush({ abc: 'PRAG' });
    await settled();
    void mark('abc');
    expect(helper.isFavorite('abc', 'PRAG')).toBe(false);
    await settled();
    asked().flush({ abc: 'PRAG' });
    await settled();
    // An empty list is still sent, or the last mark would stay on the platform.
    expect(listIn(saved())).toBe('');
  });

  it('stay as they are when they can’t be loaded or saved, and the player hears of it', async () => {
    void mark('abc');
    await settled();
    asked().error(new ProgressEvent('error'));
    await settled();
    // No POST may follow a failed load: a save without the platform's list would lose what it
    // holds.
    platform.verify();
    expect([helper.isFavorite('abc', 'PRAG'), told]).toEqual([false, 1]);

    void mark('abc');
    await settled();
    asked().flush({ other: 'PRAG' });
    await settled();
    saved().flush(null, { status: 500, statusText: 'Down' });
    await settled();
    // The list loaded before the failed save is kept, and just the unsaved mark goes.
    expect([helper.getFavoriteGames(), told]).toEqual([{ other: 'PRAG' }, 2]);
  });

  it('go with the session, and what was under way is nobody else’s', async () => {
    void mark('abc');
    await settled();
    const reply = asked();
    await auth.saveToken('other', null, 'somebody', null);
    await settled();
    // The new sign-in cancels the open request and clears the marks, so the failure that follows
    // finds its mark gone and shows no toast.
    expect([reply.cancelled, helper.getFavoriteGames(), told]).toEqual([true, {}, 0]);
    platform.verify();
  });
});
