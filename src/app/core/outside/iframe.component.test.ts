/*
 * Checks the frame's dealings with its outside page: when and to which origin the session is
 * posted, when a new frame replaces the old one, and whose messages are heard. Each test starts
 * the client before it creates a component, and fake timers stand in for the wait between load and
 * post.
 */
import { ComponentFixture, TestBed } from '@angular/core/testing';
import { startClient } from '../../../testing/core';
import { IframeComponent } from './iframe.component';

const GAME = 'https://games.example/play';

describe('IframeComponent', () => {
  beforeEach(() => vi.useFakeTimers());
  afterEach(() => vi.useRealTimers());

  function show(inputs: Record<string, unknown>): ComponentFixture<IframeComponent> {
    const fixture = TestBed.createComponent(IframeComponent);
    const all = { title: 'Game', ...inputs };
    for (const [name, value] of Object.entries(all)) fixture.componentRef.setInput(name, value);
    // Runs the effects, which put the frame into the host; before that there is none to find.
    TestBed.tick();
    return fixture;
  }

  function frameOf({ nativeElement }: ComponentFixture<IframeComponent>): HTMLIFrameElement {
    const frame = (nativeElement as HTMLElement).querySelector('iframe');
    if (!frame) throw new Error('There is no frame');
    return frame;
  }

  // As a target of postMessage, '*' would reach a page of any origin. Here it is resolved like a
  // relative address, so the client's own origin is the target.
  it.each([
    ['https://partner.example/play?x=1', 'session', ['https://partner.example']],
    ['*', 'session', [location.origin]],
    ['https://partner.example/play', null, []],
  ])("gives %s the session %s only under the frame's own origin", (url, sessionId, origins) => {
    startClient();
    const frame = frameOf(show({ url, sessionId, userUuid: 'u' }));
    const postMessage = vi.fn();
    Object.defineProperty(frame, 'contentWindow', { value: { postMessage } });
    frame.dispatchEvent(new Event('load'));
    // The post is due 1000 ms after the load: nothing at 999, and the message one millisecond
    // later.
    vi.advanceTimersByTime(999);
    expect(postMessage).not.toHaveBeenCalled();
    vi.advanceTimersByTime(1);
    expect(postMessage.mock.calls).toEqual(origins.map((origin) => [{ sessionId, userUuid: 'u' }, origin]));
  });

  it('loads a page again only for another address, and never one that is no web page', () => {
    startClient();
    const fixture = show({ url: 'https://games.example', allow: 'autoplay' });
    const first = frameOf(fixture);
    expect([first.src, first.getAttribute('allow')]).toEqual(['https://games.example/', 'autoplay']);
    const change = (url: string): void => {
      fixture.componentRef.setInput('url', url);
      // The session changes along with the address, so the first change also shows that a new
      // session alone keeps the frame.
      fixture.componentRef.setInput('sessionId', url);
      TestBed.tick();
    };
    // With the slash it is the same address once parsed, so the computed page stays equal and no
    // new frame is made.
    change('https://games.example/');
    expect(frameOf(fixture)).toBe(first);
    change(GAME);
    expect([frameOf(fixture) === first, frameOf(fixture).src]).toEqual([false, GAME]);
    change('javascript:alert(1)');
    expect(() => frameOf(fixture)).toThrow();
  });

  it('hears its own frame, and no other one of the same origin', () => {
    // Both origins are allowed, so the service lets all three messages through and the component's
    // own filter has to choose.
    startClient({ icParams: { allowedMessageOrigins: 'https://games.example@https://pay.example' } });
    const [own, other] = [show({ url: GAME }), show({ url: GAME })];
    const received: unknown[] = [];
    own.componentInstance.received.subscribe((message) => received.push(message));
    const post = (from: typeof own, origin: string, data: string) =>
      window.dispatchEvent(
        new MessageEvent('message', { origin, data, source: frameOf(from).contentWindow }),
      );
    // The first fails by its source window, the second by its origin, and only the third matches
    // in both.
    post(other, 'https://games.example', 'of another game');
    post(own, 'https://pay.example', 'of a page that it has gone on to');
    post(own, 'https://games.example', 'mine');
    expect(received).toEqual(['mine']);
  });
});
