/*
 * Runs the side widgets and the ticket banner against a test client and checks which frames
 * appear, when they are replaced and where clicks lead. The start helper sets up the configuration
 * and just the routes a test names, since the existence of a route decides whether Rocketman or
 * the banner's button is offered. Navigation is replaced by a spy, so no test really leaves its
 * page.
 */
import { ComponentFixture, TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslateService } from '@ngx-translate/core';
import { startClient } from '../../../testing/core';
import { parameters } from '../../../testing/ticket';
import { AppConfig } from '../../core/config/app-config';
import { ProviderService } from '../../core/config/provider.service';
import { SideWidgetsComponent } from './side-widgets.component';
import { TicketBannerComponent } from './ticket-banner.component';

/**
 * The two jackpot entries hold a frame and a link, split by ";". The link of the first is no web
 * address, so the first test expects a link from the second entry alone. The placeholders $ccy$
 * and $instnce$ are filled from the values given in start.
 */
const icParams = {
  allowedMessageOrigins: 'https://games.example',
  vuvorWidget: 'https://casino.example/widget',
  rocketman_widget_url: 'https://games.example/rocketman?jackpots=abc',
  alea_widget_url_1: 'https://jackpots.example/$ccy$;javascript:alert(1)',
  alea_widget_url_2: 'https://jackpots.example/$instnce$;https://jackpots.example/all',
  'externalLinks.ticketBannerFrame': 'https://casino.example/slip',
  provider3: 'VUVOR',
};

/**
 * DEZAV_GAME_URL_CONFIGURATION has to contain "rocketman", or that widget would be missing
 * whatever the paths are.
 */
const start = (paths: string[]) =>
  startClient(
    {
      icParams,
      properties: { instanceCode: 'vexlor' },
      parameterValueMap: parameters({ B_VALUTA: 'din', DEZAV_GAME_URL_CONFIGURATION: 'a#rocketman' }),
    },
    [provideRouter(paths.map((path) => ({ path, component: SideWidgetsComponent })))],
  );

/**
 * The frames come in document order: casino, Rocketman, then the two jackpots. The first test
 * relies on this when it takes index 1 for Rocketman.
 */
const framesIn = ({ nativeElement }: ComponentFixture<unknown>) => [
  ...(nativeElement as HTMLElement).querySelectorAll('iframe'),
];

it("loads a partner's page again only when its own address has changed", async () => {
  start(['virtual-game/:provider/:gameId']);
  const translate = TestBed.inject(TranslateService);
  translate.use('en');
  const fixture = TestBed.createComponent(SideWidgetsComponent);
  await fixture.whenStable();
  const before = framesIn(fixture);
  // The currency "din" goes into the jackpot address unchanged. Rocketman's address has no
  // currency placeholder here and gains only the language.
  expect(before.map(({ src }) => src)).toEqual([
    'https://casino.example/widget',
    'https://games.example/rocketman?jackpots=abc&lang=en',
    'https://jackpots.example/din',
    'https://jackpots.example/vexlor',
  ]);
  const links = (fixture.nativeElement as HTMLElement).querySelectorAll('a');
  expect([...links].map(({ href }) => href)).toEqual(['https://jackpots.example/all']);

  // A new object with equal values stands for a configuration that has come again. The addresses
  // worked out from it are the same, so it must not reload a frame; only the change of language
  // may.
  AppConfig.icParams = { ...icParams };
  translate.use('sr');
  await fixture.whenStable();
  const after = framesIn(fixture);
  // Compares the elements themselves and not their addresses: a frame that was built anew is not
  // in the earlier list. Only Rocketman carries the language in its address, hence the single
  // false.
  expect(after.map((frame) => before.includes(frame))).toEqual([true, false, true, true]);
  expect(after[1]?.src).toContain('&lang=sr');

  const goTo = vi.spyOn(TestBed.inject(NavController), 'navigateForward').mockResolvedValue(true);
  // The event names an origin from allowedMessageOrigins and the window of the present Rocketman
  // frame. It has to be taken from after, since the frame in before has been replaced.
  const post = (data: string) =>
    window.dispatchEvent(
      new MessageEvent('message', { data, origin: 'https://games.example', source: after[1]?.contentWindow }),
    );
  // Another message from the same frame must not navigate; only "rocketman.click" does.
  post('rocketman.flies');
  expect(goTo).not.toHaveBeenCalled();
  post('rocketman.click');
  expect(goTo).toHaveBeenCalledExactlyOnceWith('/virtual-game/DEZAV/Rocketman');
});

it('shows no widget of a game that the client has no page for', async () => {
  start([]);
  const fixture = TestBed.createComponent(SideWidgetsComponent);
  await fixture.whenStable();
  // Four widgets are configured, and without a route for its game Rocketman drops out.
  expect(framesIn(fixture)).toHaveLength(3);
});

// The banner leads on only when both hold: the client has the page, and VUVOR is among the enabled
// providers. The second and third rows each take one of them away.
it.each([
  ['external-frame/:link', { VUVOR: {} }, true],
  ['external-frame/:link', {}, false],
  ['elsewhere', { VUVOR: {} }, false],
])(
  'with the page %s and the providers %j, the ticket banner leads on: %j',
  async (path, providers, leads) => {
    const http = start([path]);
    TestBed.inject(ProviderService).pollEnabledProviders();
    // The providers are answered before the component is created, so its first rendering already
    // knows them.
    http.expectOne(({ url }) => url.endsWith('/getEnabledProviders.json')).flush(providers);
    const goTo = vi.spyOn(TestBed.inject(NavController), 'navigateForward').mockResolvedValue(true);
    const fixture = TestBed.createComponent(TicketBannerComponent);
    fixture.componentRef.setInput('isCovered', true);
    await fixture.whenStable();
    // Without a button the optional call does nothing, and the list of calls stays empty, which is
    // what the rows with false expect.
    (fixture.nativeElement as HTMLElement).querySelector('button')?.click();
    expect(goTo.mock.calls).toEqual(leads ? [['/external-frame/vuvor-slot']] : []);
  },
);
