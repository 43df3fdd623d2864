import { TestBed } from '@angular/core/testing';
import { startClient } from '../../../testing/core';
import { IframeComponent } from './iframe.component';

describe('IframeComponent', () => {
  beforeEach(() => vi.useFakeTimers());
  afterEach(() => vi.useRealTimers());

  it.each([
    ['https://partner.example/play?x=1', 'session', ['https://partner.example']],
    ['*', 'session', [location.origin]],
    ['https://partner.example/play', null, []],
  ])("gives %s the session %s only under the frame's own origin", (url, sessionId, origins) => {
    startClient();
    const fixture = TestBed.createComponent(IframeComponent);
    fixture.componentRef.setInput('url', url);
    fixture.componentRef.setInput('sessionId', sessionId);
    fixture.componentRef.setInput('userUuid', 'u');
    TestBed.tick();

    const postMessage = vi.fn();
    const frame = { contentWindow: { postMessage } } as unknown as HTMLIFrameElement;
    (fixture.componentInstance as unknown as { uploadDone(frame: HTMLIFrameElement): void }).uploadDone(
      frame,
    );
    vi.advanceTimersByTime(999);
    expect(postMessage).not.toHaveBeenCalled();
    vi.advanceTimersByTime(1);
    expect(postMessage.mock.calls).toEqual(origins.map((origin) => [{ sessionId, userUuid: 'u' }, origin]));
  });
});
