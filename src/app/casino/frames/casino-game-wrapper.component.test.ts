/*
 * Tests which launches the wrapper asks for, what it shows in its frame and when a game ends.
 * `start` takes the place of the gameplay service's launch and `displays` that of its stream of
 * games; unless a test says otherwise, `start` publishes an address and then reports "started".
 * `open` builds the client, saves the token and only then creates the component, so the first
 * launch already knows whether there is a player.
 */
import { ComponentFixture, TestBed } from '@angular/core/testing';
import type { ToastOptions } from '@ionic/core';
import { Subject } from 'rxjs';
import { settled, startClient } from '../../../testing/core';
import { Overlays } from '../../core/overlays/overlays.service';
import { AuthStateService } from '../../core/session/auth-state.service';
import type { CasinoGame, OpenGameDisplay } from '../casino-game';
import { GameplayService, LaunchEnd } from '../launch/gameplay.service';
import { CasinoGameWrapperComponent } from './casino-game-wrapper.component';

const game: CasinoGame = { gameId: 'fox', gid: 1, provider: 'KALAMBA', demoAvailable: true };
const URL_OF_GAME = 'https://games.example/fox';

describe('CasinoGameWrapperComponent', () => {
  // Keeps nothing for late listeners. Since `start` publishes during the call, a frame appears
  // only if the component listens before it launches.
  const displays = new Subject<OpenGameDisplay>();
  const start = vi.fn<(demo: boolean, game: CasinoGame) => Promise<LaunchEnd>>();
  let page: HTMLElement;
  let fixture: ComponentFixture<CasinoGameWrapperComponent>;
  let left: number;

  const frame = () => page.querySelector('iframe');
  const publish = (url: string | null, provider = game.provider) => {
    displays.next({ url, provider } as OpenGameDisplay);
  };

  async function open(inputs: { game?: CasinoGame; demo?: boolean; token?: string | null }): Promise<void> {
    startClient();
    const gameplay = TestBed.inject(GameplayService);
    vi.spyOn(gameplay, 'getOpenGameDisplayObservable').mockReturnValue(displays);
    vi.spyOn(gameplay, 'loginAndStartProvider').mockImplementation(start);
    await TestBed.inject(AuthStateService).saveToken(inputs.token ?? null, null, null, null);
    fixture = TestBed.createComponent(CasinoGameWrapperComponent);
    fixture.componentRef.setInput('game', inputs.game ?? game);
    fixture.componentRef.setInput('demo', inputs.demo ?? false);
    left = 0;
    fixture.componentInstance.left.subscribe(() => left++);
    page = document.createElement('div');
    // Holds the component as a page of Ionic would; the events for leaving and entering are sent
    // to this element.
    page.className = 'ion-page';
    page.append(fixture.nativeElement as HTMLElement);
    document.body.append(page);
    await fixture.whenStable();
  }

  beforeEach(() => {
    // The reset also drops one-time answers that an earlier test may have left unused.
    start.mockReset().mockImplementation(() => {
      publish(URL_OF_GAME);
      return Promise.resolve('started');
    });
  });
  afterEach(() => {
    page.remove();
  });

  // The last column lists the `demo` flag of each expected launch. The visitor of the third row
  // asks for real play and still gets true; in the fourth nothing is launched, so there is no
  // frame but a heading about signing in.
  it.each([
    ['a player, as asked', { token: 't', demo: false }, [false]],
    ['a player who wants the demo', { token: 't', demo: true }, [true]],
    ['a visitor, who gets the demo', { demo: false }, [true]],
    ['a visitor, when there is no demo', { game: { ...game, demoAvailable: false } }, []],
  ])('starts the game for %s', async (_who, inputs, demos) => {
    await open(inputs);
    expect(start.mock.calls.map(([demo]) => demo)).toEqual(demos);
    expect(frame()?.src).toBe(demos.length > 0 ? URL_OF_GAME : undefined);
    expect(page.textContent.includes('casino.sign_in_heading')).toBe(demos.length === 0);
  });

  it('says that the game did not start, and tries again', async () => {
    // Holds for the first launch only. It publishes nothing, and the second launch, after the
    // click, falls back to the usual answer.
    start.mockResolvedValueOnce('failed');
    await open({});
    expect(page.textContent).toContain('casino.not_started');
    page.querySelector<HTMLElement>('ion-button')?.click();
    await fixture.whenStable();
    expect(frame()?.src).toBe(URL_OF_GAME);
  });

  it('says that a game takes long, and starts it anew if asked, also at the same address', async () => {
    // Fakes the timeouts alone, so promises still settle by themselves while the test waits in
    // `open`.
    vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
    const toasts: ToastOptions[] = [];
    const dismiss = vi.fn();
    await open({});
    // Early enough although the game is already loading, because the toast is first asked for when
    // the 30 seconds are over.
    vi.spyOn(TestBed.inject(Overlays), 'toast').mockImplementation((options) => {
      toasts.push(options);
      return Promise.resolve({ dismiss } as unknown as HTMLIonToastElement);
    });
    const first = frame();
    vi.advanceTimersByTime(30_000);
    // The same frame element is still there: the message about slowness does not interrupt the
    // game.
    expect([toasts.map(({ message }) => message), frame()]).toEqual([['casino.slow'], first]);
    const again = toasts[0]?.buttons?.[0];
    if (typeof again === 'object') void again.handler?.();
    vi.useRealTimers();
    await fixture.whenStable();
    // The address is equal but the element is not, which shows a real restart. The toast goes away
    // once, together with the loading view.
    expect([dismiss.mock.calls.length, frame() === first, frame()?.src]).toEqual([1, false, URL_OF_GAME]);
  });

  // The second address is one that the client refuses to put into a frame, so it counts like none:
  // `left` fires once and no frame appears.
  it.each([null, 'javascript:alert(1)'])('leads back when the address is %s', async (url) => {
    start.mockImplementation(() => {
      publish(url);
      return Promise.resolve('started');
    });
    await open({});
    expect([left, frame()]).toEqual([1, null]);
  });

  it('goes on while the session is only renewed', async () => {
    await open({ token: 't' });
    const renew = async (token: string) => {
      await TestBed.inject(AuthStateService).saveToken(token, 'r', 'u', null);
      await fixture.whenStable();
      return frame();
    };
    const running = await renew('t');
    expect(running).not.toBeNull();
    // Has to be the very same element, since a new frame would cut off a game that is being
    // played. The changed token alone must not cause a launch.
    expect(await renew('next')).toBe(running);
  });

  it('ends behind another page and with the session, and starts anew', async () => {
    await open({ token: 't' });
    const first = frame();
    page.dispatchEvent(new Event('ionViewWillLeave'));
    await fixture.whenStable();
    expect(frame()).toBeNull();
    // An address that arrives while the page is hidden must not bring a frame back, or the game
    // would run unseen.
    publish('https://games.example/late');
    await settled();
    expect(frame()).toBeNull();

    page.dispatchEvent(new Event('ionViewWillEnter'));
    await fixture.whenStable();
    expect(frame()).not.toBe(first);
    await TestBed.inject(AuthStateService).saveToken(null, null, null, null);
    await fixture.whenStable();
    // The player's launch, the one on coming back, and a demo once the session is gone, since this
    // game has one for visitors.
    expect(start.mock.calls.map(([demo]) => demo)).toEqual([false, false, true]);
  });
});
