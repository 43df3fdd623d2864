/*
 * Runs the player inside a small host component, with the platform's answers given by hand. A
 * player first asks for the account, and only that answer puts the script into the page or gives
 * the phone's frame its address; the tests therefore start, answer and then look at the document.
 * They cover replacing and removing a player, a page that goes behind another, failures and the
 * phone app.
 */
import { Component, signal } from '@angular/core';
import { ComponentFixture, TestBed } from '@angular/core/testing';
import { HttpTestingController } from '@angular/common/http/testing';
import { Platform } from '@ionic/angular/platform';
import { TranslateService } from '@ngx-translate/core';
import { startClient } from '../../../testing/core';
import { getDisplayTextLang, StatsPerformStream } from './player-script';
import { StatsPerformPlayerComponent } from './stats-perform-player.component';

const SCRIPT = 'https://player.example/player.js';
/**
 * The blank and the signs + / = & must arrive unchanged in the script's attributes but encoded in
 * the query of the phone's page.
 */
const STREAM = { assetId: 'a 1', fixtureId: 'f1', oauthAccessToken: 't+/=&', outletKey: 'o1' };

@Component({
  imports: [StatsPerformPlayerComponent],
  template: `
    @if (stream(); as shown) {
      <wz-stats-perform-player [stream]="shown" (failed)="stream.set(null)" />
    }
  `,
  host: { class: 'ion-page' },
})
class Match {
  /**
   * A failure sets this to null, which takes the player out of the template, so the tests read a
   * failure from here.
   */
  readonly stream = signal<StatsPerformStream | null>(STREAM);
}

describe('StatsPerformPlayerComponent', () => {
  let platform: HttpTestingController;

  async function start(scriptUrl?: string): Promise<ComponentFixture<Match>> {
    // enabledLmt is left out on purpose: the script then has no statsswitch attribute, and the
    // query says "null".
    const icParams = { 'statsPerform.scriptUrl': scriptUrl, 'statsPerform.enabledStats': 'true' };
    platform = startClient({ icParams });
    TestBed.inject(TranslateService).use('sr_ME');
    const fixture = TestBed.createComponent(Match);
    await fixture.whenStable();
    return fixture;
  }
  // expectOne throws unless exactly one such request is waiting, so each call also proves that the
  // player asked once.
  const account = () => platform.expectOne(({ url }) => url.endsWith('/profile/iUserAccount.json'));
  const answerAccount = (): void => {
    account().flush({ userUuid: 'u1' });
  };
  // Searches the whole document, so that a script left behind by an earlier player is found too.
  const scripts = () => [...document.querySelectorAll<HTMLScriptElement>('#statsPerformScript')];

  it('puts one player at a time into the page, which goes with it', async () => {
    const fixture = await start(SCRIPT);
    const show = async (stream: StatsPerformStream | null): Promise<void> => {
      fixture.componentInstance.stream.set(stream);
      await fixture.whenStable();
    };
    answerAccount();
    const [first] = scripts();
    expect(first?.src).toBe(SCRIPT);
    expect(Object.fromEntries(Object.entries(first?.dataset ?? {}))).toEqual({
      uuid: 'f1',
      outletkey: 'o1',
      apptype: 'csb',
      streamuuid: 'a 1',
      streamuser: 'u1',
      oauthtoken: 't+/=&',
      env: 'betting',
      responsive: 'true',
      streamonly: 'true',
      overlaysposition: 'middle',
      overlaysevents: 'xg,shots,passes,tackles,fouls,offsides,corners',
      visswitch: 'true',
      lang: 'hr',
    });

    // A new stream object ends the running player and opens another, even for the same match. HTML
    // attribute names are lower-cased, hence highlightlist in the dataset.
    await show({ ...STREAM, highlightsSupported: true });
    answerAccount();
    expect(scripts().map(({ dataset }) => dataset.highlightlist)).toEqual(['true']);

    await show({ ...STREAM, fixtureId: 'f2' });
    const late = account();
    // The stream goes while its account request is still open: unsubscribing has to cancel the
    // request, or a late answer could still start a player.
    await show(null);
    expect([scripts(), late.cancelled]).toEqual([[], true]);
  });

  it('keeps no place for a player behind another page, where the next match would find it', async () => {
    const fixture = await start(SCRIPT);
    answerAccount();
    // Keeps Angular from drawing this page again, as for a page behind another. Its container then
    // goes only because the player calls detectChanges itself when it closes; otherwise the next
    // script would land in this one, the first of that id in the document.
    fixture.changeDetectorRef.detach();
    (fixture.nativeElement as HTMLElement).dispatchEvent(new Event('ionViewWillLeave'));
    await fixture.whenStable();
    const next = TestBed.createComponent(Match);
    await next.whenStable();
    answerAccount();
    expect(scripts().map((script) => (next.nativeElement as HTMLElement).contains(script))).toEqual([true]);
  });

  // Each row takes away one thing that the player needs: the account, the address, an address of
  // the web, or the script itself.
  it.each([
    [
      'the account',
      SCRIPT,
      () => {
        account().error(new ProgressEvent('error'));
      },
    ],
    ['an address', undefined, answerAccount],
    ['an address of the web', 'data:text/javascript,0', answerAccount],
    [
      'the script',
      SCRIPT,
      () => {
        answerAccount();
        scripts()[0]?.dispatchEvent(new Event('error'));
      },
    ],
  ])('tells that it has failed without %s', async (_what, scriptUrl, answer) => {
    const fixture = await start(scriptUrl);
    answer();
    await fixture.whenStable();
    expect(fixture.componentInstance.stream()).toBeNull();
    expect(scripts()).toEqual([]);
  });

  it("frames the web site's page in the phone app", async () => {
    // Has to come before the start, since the component asks for the platform once, while it is
    // created.
    vi.spyOn(Platform.prototype, 'is').mockImplementation((name) => name === 'capacitor');
    const fixture = await start(SCRIPT);
    answerAccount();
    await fixture.whenStable();
    // Without a frame the address is empty and new URL throws, so the test fails here.
    const { pathname, search } = new URL(document.querySelector('iframe')?.src ?? '');
    expect(pathname).toBe('/assets/external/stats-perform-native');
    // The order is that of the fields in the service's settings. The token t+/=& becomes
    // t%2B%2F%3D%26.
    expect(search).toBe(
      '?userUuid=u1&enabledLmt=null&enabledStats=true&scriptUrl=https%3A%2F%2Fplayer.example%2Fplayer.js' +
        '&lang=hr&assetId=a%201&fixtureId=f1&oauthAccessToken=t%2B%2F%3D%26&outletKey=o1&highlightsSupported=false',
    );
    // The framed page makes the script, not the client's own document.
    expect(scripts()).toEqual([]);
  });
});

it.each([
  ['en', 'en'],
  ['DE', 'de'],
  ['sr', 'hr'],
  ['ba', 'en'],
])('the player speaks %s as %s', (language, expected) => {
  expect(getDisplayTextLang(language)).toBe(expected);
});
