/*
 * Plays the partner by hand: provider replies are flushed, script outcomes dispatched and reports
 * fired on the banner element. The first test goes from the provider poll over the delayed banner
 * to the counts in KeroEvents. The second follows render from the script to the config on the
 * widget. The client and its parameters are set up before each test, ahead of the services that
 * read them.
 */
import { TestBed } from '@angular/core/testing';
import { TranslateService } from '@ngx-translate/core';
import { ProviderService } from '../../core/config/provider.service';
import { AuthStateService } from '../../core/session/auth-state.service';
import { UserInfo } from '../../core/session/user-info';
import { UserService } from '../../core/session/user.service';
import { settled, startClient } from '../../../testing/core';
import { parameters } from '../../../testing/ticket';
import { KeroEvents } from './kero-events';
import { KeroService } from './kero.service';

const WIDGET = 'https://kero.example/widget.js';
/**
 * The line break before "T" is trimmed when the sport map is read, so the codes are still "S" and
 * "T".
 */
const icParams = {
  'kero.scriptUrl': WIDGET,
  'kero.bannerScriptUrl': 'https://kero.example/banner.js',
  'kero.partnerName': 'vexlor',
  'kero.sportMap': 'S:soccer#\nT:tennis',
};

let setProviders: (providers: object) => void;

beforeEach(() => {
  // The currency goes through two steps: "din" becomes "DIN" in capitals, and the partner's code
  // for that is "RSD".
  const http = startClient({ icParams, parameterValueMap: parameters({ B_VALUTA: 'din' }) });
  TestBed.inject(TranslateService).use('sr');
  setProviders = (providers) => {
    TestBed.inject(ProviderService).pollEnabledProviders();
    http.expectOne(({ url }) => url.endsWith('/getEnabledProviders.json')).flush(providers);
  };
});

afterEach(() => {
  vi.useRealTimers();
});

it('counts the events that the partner reports, for as long as it is switched on', () => {
  // The clock has to be fake before the providers are answered, because that answer starts the
  // two-second delay.
  vi.useFakeTimers();
  const events = TestBed.inject(KeroEvents);
  TestBed.inject(KeroService).initialize();
  setProviders({ KEROBET: {} });
  expect(document.querySelector('kero-banner')).toBeNull();
  vi.advanceTimersByTime(2000);

  const banner = document.querySelector('kero-banner');
  expect(banner).toMatchObject({
    config: { partner_name: 'vexlor', lang: 'sr', sports: ['soccer', 'tennis'] },
  });
  const report = (name: string, detail: unknown) => banner?.dispatchEvent(new CustomEvent(name, { detail }));
  // The ids yield "123", "7" and "8". The last two, "123" without "_" and undefined, have no game
  // id and give null in every state.
  const counts = () => [
    events.areEventsAvailable(),
    events.getLiveEventsCount('S'),
    events.getPrematchEventsCount('T'),
    ...['BA_123', 'VX_7_x', 'VX_8', '123', undefined].map((id) => events.getNumberOfMarkets(id)),
  ];
  const nothing = [false, 0, 0, null, null, null, null, null];
  expect(counts()).toEqual(nothing);

  // Game 7 comes without markets and counts as an event with 0 of them, which differs from null
  // for an unknown game. The null entry is dropped, so soccer has two events.
  report('liveEvents', {
    soccer: [{ game_id: 123, markets: [1, 2, 3] }, { game_id: '7' }, null],
    tennis: null,
  });
  expect(counts()).toEqual([true, 2, 0, 3, 0, null, null, null]);
  report('pregameEvents', { tennis: [{ game_id: 8, markets: 5 }] });
  // A report without detail is no news, so the two live events stay. An empty object, as further
  // down, does clear them.
  report('liveEvents', undefined);
  const all = [true, 2, 1, 3, 0, 5, null, null];
  expect(counts()).toEqual(all);

  // Switching the partner off only hides what was reported. Switched on again, the same counts
  // return without a new report.
  setProviders({});
  expect(counts()).toEqual(nothing);
  setProviders({ KEROBET: {} });
  expect(counts()).toEqual(all);
  report('liveEvents', {});
  report('pregameEvents', { tennis: [] });
  expect(counts()).toEqual(nothing);
});

it('gives the widget the player and the match, once its script has come', async () => {
  const service = TestBed.inject(KeroService);
  const container = document.body.appendChild(document.createElement('div'));
  const match = { externalId: 'BA_123', kickOffTime: 1_766_500_000_000, home: 'Ostera', away: 'Lindrova' };
  // The promise is not awaited before the event is dispatched, since render itself waits for the
  // script's outcome.
  const render = async (outcome: 'load' | 'error') => {
    const rendered = service.render(container, match);
    document.querySelector(`script[src="${WIDGET}"]`)?.dispatchEvent(new Event(outcome));
    return rendered;
  };
  // Both the user and the token are needed: without either, render answers false even when the
  // script has loaded.
  TestBed.inject(UserService).saveIUserInfo({ uuid: 'ann' } as UserInfo);
  await TestBed.inject(AuthStateService).saveToken('token', null, null, null);
  await settled();

  expect(await render('error')).toBe(false);
  expect(container.childElementCount).toBe(0);
  expect(await render('load')).toBe(true);
  const player = { partner_name: 'vexlor', token: 'token', user: 'ann', lang: 'sr', currency: 'RSD' };
  const game = { game_id: '123', game_time: 1_766_500_000_000, team_home: 'Ostera', away_home: 'Lindrova' };
  expect(container.firstElementChild).toMatchObject({ initconfig: { ...player, ...game } });
  // No script event is needed this time, as the script is already there. The new widget replaces
  // the old one, and without a match the four game fields are left out altogether.
  await service.render(container);
  expect([...container.children].map((widget) => (widget as { initconfig?: unknown }).initconfig)).toEqual([
    player,
  ]);

  // A container outside the document gets no widget, though script, user and token are all at
  // hand.
  container.remove();
  expect(await service.render(container)).toBe(false);
});
