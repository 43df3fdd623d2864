/*
 * Tests the two bridges between the client and a game in a frame. What goes to the game lands in
 * `toGame`, which replaces the `postMessage` of the frame's window. What comes from the game is
 * sent as a window event for "DEZAV", and handed to the callback of the outside library for "NS7".
 * Each test keeps its subscription in `bridge`, which is ended after it.
 */
import { Location } from '@angular/common';
import { TestBed } from '@angular/core/testing';
import { Subscription } from 'rxjs';
import { startClient } from '../../../testing/core';
import { BalanceService } from '../../account/balance.service';
import { DezavIframeResizerService } from './dezav-iframe-resizer.service';
import { VirtualIframeResizerService } from './virtual-iframe-resizer.service';

const ORIGIN = 'https://games.example';
const SCRIPT = 'https://resizer.example/parent.js';

interface Options {
  checkOrigin: string[];
  messageCallback: (data: unknown) => void;
}

describe('game bridges', () => {
  const toGame = vi.fn();
  let frame: HTMLIFrameElement;
  let bridge: Subscription;

  beforeEach(() => {
    toGame.mockClear();
    frame = document.createElement('iframe');
    document.body.append(frame);
    // A frame has a window only while it is in the page, so it has to be appended first.
    if (frame.contentWindow) frame.contentWindow.postMessage = toGame;
  });
  afterEach(() => {
    bridge.unsubscribe();
    frame.remove();
    vi.useRealTimers();
  });

  it('gives a game of "DEZAV" the height that it asks for, and tells it of a new window size', () => {
    // The setting names both origins, so a message from the second one tests the bridge's own
    // comparison with the origin of its game.
    startClient({ icParams: { allowedMessageOrigins: `${ORIGIN}@https://other.example` } });
    bridge = TestBed.inject(DezavIframeResizerService).iFrameResizer(`${ORIGIN}/lucky?a=1`, frame);
    // Events are dispatched synchronously, so the height returned is already the one after the
    // message.
    const post = (data: unknown, origin = ORIGIN) => {
      window.dispatchEvent(new MessageEvent('message', { origin, data }));
      return frame.height;
    };
    const height = (response: unknown) => ({ eventName: 'game_to_iframe', response });

    expect(post(height('900'))).toBe('900');
    // None of these changes the height: null and plain text carry no event name, "tall" becomes
    // NaN, -1 is not above 0, and the last has another event name.
    for (const odd of [null, 'text', height('tall'), height(-1), { eventName: 'other', response: 5 }]) {
      expect(post(odd)).toBe('900');
    }
    expect(post(height(700), 'https://other.example')).toBe('900');
    expect(post(height(700))).toBe('700');

    window.dispatchEvent(new Event('resize'));
    expect(toGame).toHaveBeenCalledExactlyOnceWith({ eventName: 'iframe_to_game' }, ORIGIN);
    // One call ends both directions: the next resize is not told to the game, and the height of
    // 500 is not taken over.
    bridge.unsubscribe();
    window.dispatchEvent(new Event('resize'));
    expect(toGame).toHaveBeenCalledOnce();
    expect(post(height(500))).toBe('700');
  });

  it('lets the outside library size a game of "NS7", and tells the game of money and of a ticket to repeat', async () => {
    vi.useFakeTimers();
    startClient({ properties: { luckySixIFrameResizerUrl: SCRIPT } });
    const balances = TestBed.inject(BalanceService);
    const push = (balance: string) => {
      balances.updateInternetBalance({ accountType: 'I', lscn: 1, balance });
      // Runs the pending effects, so whatever follows the balance through an effect has seen it
      // when `push` returns.
      TestBed.tick();
    };
    push('10.5');
    // The ticket has to be in the history state before the game reports that it has loaded,
    // because it is sent in answer to that.
    TestBed.inject(Location).replaceState('/', '', { ns7externalCode: 'T1' });
    const resize = vi.fn<(options: Options, frame: HTMLIFrameElement) => void>();
    Object.assign(window, { iFrameResize: resize });

    bridge = TestBed.inject(VirtualIframeResizerService).iFrameResizer(`${ORIGIN}/six`, frame, true);
    // The test fires the load event itself, and advancing by 0 then lets the waiting promises go
    // on.
    document.querySelector(`script[src="${SCRIPT}"]`)?.dispatchEvent(new Event('load'));
    await vi.advanceTimersByTimeAsync(0);
    // Without the frame, the library would take hold of all others too.
    expect(resize).toHaveBeenCalledExactlyOnceWith(expect.anything(), frame);
    const [options] = resize.mock.calls[0] ?? [];
    expect(options?.checkOrigin).toEqual([ORIGIN]);

    // Takes the messages out of the record, so each call gives only those sent since the last one.
    const sent = () => toGame.mock.calls.splice(0).map(([message]: unknown[]) => message);
    for (const other of [{}, { message: null }, { message: { type: 'logoutSuccess' } }])
      options?.messageCallback(other);
    expect(sent()).toEqual([]);
    options?.messageCallback({ message: { type: 'contentLoaded' } });
    // After the game reports itself loaded, it gets the ticket first and then the balance, as the
    // number 10.5 and not the text "10.5".
    await vi.advanceTimersByTimeAsync(50);
    expect(sent()).toEqual([
      { type: 'ticketRebet', content: { ticket: { id: 'T1' } } },
      { type: 'balanceChanged', content: { balance: 10.5 } },
    ]);
    push('7');
    expect(sent()).toEqual([{ type: 'balanceChanged', content: { balance: 7 } }]);
    bridge.unsubscribe();
    push('5');
    expect(sent()).toEqual([]);
  });
});
