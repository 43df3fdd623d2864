/*
 * Checks what passes between the client and other sites: frame messages, opened tabs, framed pages
 * and added scripts. The tests play the outside world themselves, with a mocked window.open and
 * with events sent to the window or to script elements. What load-script remembers outlasts a
 * test, so the two script tests use different addresses.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { TranslateService } from '@ngx-translate/core';
import { startClient } from '../../../testing/core';
import { AppConfig } from '../config/app-config';
import { Overlays } from '../overlays/overlays.service';
import { IframeComponent } from './iframe.component';
import { IframeMessageService } from './iframe-message.service';
import { InAppBrowserService } from './in-app-browser.service';
import { LangResourceUrlPipe } from './lang-resource-url.pipe';
import { loadScript, loadScriptInTime } from './load-script';
import { isLeaving } from './post-form';

it('passes on messages of frames from listed origins only, compared whole', () => {
  startClient();
  const received: unknown[] = [];
  TestBed.inject(IframeMessageService)
    .getIFrameObservable()
    .subscribe((message) => received.push(message));
  const post = (origin: string) => window.dispatchEvent(new MessageEvent('message', { origin, data: 'hi' }));

  // This origin is not accepted until the list set below names it.
  post('https://games.example');
  AppConfig.icParams = { allowedMessageOrigins: 'https://pay.example@https://games.example' };
  for (const origin of [
    'https://games.example/',
    'https://games.example.evil.example',
    'https://games',
    '',
  ]) {
    post(origin);
  }
  expect(received).toEqual([]);
  post('https://games.example');
  expect(received).toEqual([{ origin: 'https://games.example', message: 'hi' }]);
});

it('opens web pages only, and tells which', () => {
  startClient();
  const opened = vi.spyOn(window, 'open').mockReturnValue(null);
  const service = TestBed.inject(InAppBrowserService);
  const outbound: string[] = [];
  service.getOutboundLinkAsObservable().subscribe((address) => outbound.push(address));

  for (const address of ['javascript:alert(1)', 'data:text/html,x', 'https://', '', undefined]) {
    service.openExternalLinkInDefaultBrowser(address);
  }
  expect(opened).not.toHaveBeenCalled();
  service.openExternalLinkInDefaultBrowser('https://help.example/faq?lang=en');
  expect(opened).toHaveBeenCalledExactlyOnceWith('https://help.example/faq?lang=en', '_blank', 'noopener');
  service.openExternalLinkInDefaultBrowser('https://pay.example/card?paymentID=7', 'origin');
  expect(outbound).toEqual(['https://help.example/faq?lang=en', 'https://pay.example']);
});

it('is leaving for a page in the place of the client, but not for a file', () => {
  startClient();
  const service = TestBed.inject(InAppBrowserService);
  // Fragment addresses keep the test's own document in place while the service goes through its
  // steps.
  service.download('#app.apk');
  expect(isLeaving()).toBe(false);
  service.openExternalLinkInCurrentTab('#partner');
  expect(isLeaving()).toBe(true);
  // One of the two events that backFromOutside ends on. It also leaves the shared signal false for
  // later tests.
  window.dispatchEvent(new Event('pageshow'));
  expect(isLeaving()).toBe(false);
});

it('offers a button for a tab that the browser would block', async () => {
  startClient();
  const opened = vi.spyOn(window, 'open').mockClear().mockReturnValue(null);
  const alert = vi.spyOn(TestBed.inject(Overlays), 'alert').mockResolvedValue({} as HTMLIonAlertElement);
  // Kept as one object, so that setting isActive later changes what navigator reports.
  const activation = { isActive: false };
  Object.defineProperty(navigator, 'userActivation', { configurable: true, value: activation });
  const service = TestBed.inject(InAppBrowserService);
  service.openExternalLinkInDefaultBrowser('https://casino.example/slots');
  expect(opened).not.toHaveBeenCalled();
  // The last button opens the tab. Buttons may also be plain strings, which have no handler.
  const button = alert.mock.calls[0]?.[0].buttons?.at(-1);
  if (typeof button === 'object') await button.handler?.(null);
  expect(opened).toHaveBeenCalledOnce();

  activation.isActive = true;
  service.openExternalLinkInDefaultBrowser('https://casino.example/slots');
  expect([opened.mock.calls.length, alert.mock.calls.length]).toEqual([2, 1]);
  Reflect.deleteProperty(navigator, 'userActivation');
});

@Component({
  imports: [IframeComponent, LangResourceUrlPipe],
  template: `<wz-iframe [url]="'https://help.example/?page=1' | langResourceUrl" title="Help" />`,
})
class Help {}

it('frames a configured page in the current language, and follows a change of it', async () => {
  startClient();
  const translate = TestBed.inject(TranslateService);
  translate.use('en');
  const fixture = TestBed.createComponent(Help);
  const frame = () => (fixture.nativeElement as HTMLElement).querySelector('iframe');
  await fixture.whenStable();
  expect(frame()?.src).toBe('https://help.example/?page=1?lang=en');
  // The pipe's input is the same literal as before, so only an impure pipe runs again and picks up
  // 'sr'.
  translate.use('sr');
  await fixture.whenStable();
  expect(frame()?.src).toBe('https://help.example/?page=1?lang=sr');
});

it('adds an outside script once, and asks again for one that has not come', async () => {
  const address = 'https://maps.example/api.js';
  const scripts = () => [...document.querySelectorAll<HTMLScriptElement>(`script[src="${address}"]`)];
  // The second call gets the promise stored by the first, hence one element and one outcome for
  // both.
  const outcomes = [loadScript(address), loadScript(address)];
  expect(scripts()).toHaveLength(1);
  scripts()[0]?.dispatchEvent(new Event('error'));
  expect(await Promise.all(outcomes)).toEqual([false, false]);

  // The failure removed the element and its entry in the map, so this call builds a new one, which
  // the id proves.
  const outcome = loadScript(address, { id: 'maps' });
  expect(scripts().map(({ id }) => id)).toEqual(['maps']);
  scripts()[0]?.dispatchEvent(new Event('load'));
  expect([await outcome, await loadScript(address), await loadScript('data:,')]).toEqual([true, true, false]);
  expect(scripts()).toHaveLength(1);
});

it('waits only so long for a script, and takes one that comes late at the next try', async () => {
  vi.useFakeTimers();
  const address = 'https://esports.example/frame.js';
  const first = loadScriptInTime(address);
  await vi.advanceTimersByTimeAsync(15_000);
  expect(await first).toBe(false);
  // The first call gave up after 15 seconds, but its element and pending promise stay. This call
  // joins them, and the load comes before its own limit.
  const next = loadScriptInTime(address);
  document.querySelector(`script[src="${address}"]`)?.dispatchEvent(new Event('load'));
  expect(await next).toBe(true);
});
