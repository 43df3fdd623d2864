/*
 * Checks the live menu from outside: messages go into the live store, choices into the filter
 * service or the rendered lines, and the result is read back from the page as short strings. Each
 * test starts with a new component on the live offer's address and an empty list. Helpers wait for
 * rendering before they read, so a test can send a message and compare the entries right after.
 */
import { ComponentFixture, TestBed } from '@angular/core/testing';
import { By } from '@angular/platform-browser';
import { Router } from '@angular/router';
import { firstValueFrom } from 'rxjs';
import { startClient } from '../../../testing/core';
import { AppConfig } from '../../core/config/app-config';
import { ProviderService } from '../../core/config/provider.service';
import { NavService } from '../../core/navigation/nav.service';
import { LiveFilterService } from '../../live/filters/live-filter.service';
import { LiveMessageProcessorService } from '../../live/store/live-message-processor.service';
import { LiveFilterKind } from '../../live/store/live-records';
import type { WireHeader } from '../../live/store/wire-records';
import { KeroEvents } from '../../offer/extra-events/kero-events';
import { FavoriteService } from '../../offer/favorites/favorite.service';
import { OpenPages } from '../open-pages';
import { LeftMenuLiveComponent } from './left-menu-live.component';

/**
 * The id is ten times mc, so match 3 is known elsewhere as '30'. The changes are spread last and
 * so win over the defaults, such as ls for a match that ends.
 */
const header = (mc: number, s: string, change: Partial<WireHeader> = {}): WireHeader => ({
  mc,
  id: mc * 10,
  h: 'Home',
  a: 'Away',
  s,
  ls: 'RUNNING',
  liv: true,
  ba: true,
  ...change,
});

describe('LeftMenuLiveComponent', () => {
  let store: LiveMessageProcessorService;
  let filters: LiveFilterService;
  let fixture: ComponentFixture<LeftMenuLiveComponent>;
  let element: HTMLElement;
  let field: HTMLInputElement;

  beforeEach(async () => {
    startClient();
    // Set before the component is created, because the menu reads the route to decide whether a
    // choice has to lead to the live list.
    TestBed.inject(NavService).updateCurrentRouteUrl('/live-offer');
    store = TestBed.inject(LiveMessageProcessorService);
    filters = TestBed.inject(LiveFilterService);
    fixture = TestBed.createComponent(LeftMenuLiveComponent);
    element = fixture.nativeElement as HTMLElement;
    field = fixture.debugElement.query(By.css('input')).nativeElement as HTMLInputElement;
    await fixture.whenStable();
  });

  /** Each entry with its count, the chosen ones with a star. */
  const entries = async () => {
    await fixture.whenStable();
    // An entry without a count keeps the blank after its name: 'global.sports_all *' is chosen and
    // has no number yet.
    return [...element.querySelectorAll('.row .line')].map((line) => {
      const count = line.querySelector('.count')?.textContent ?? '';
      const name = line.querySelector('.name')?.textContent ?? '';
      return `${name} ${count}${line.ariaPressed === 'true' ? '*' : ''}`;
    });
  };
  const press = (name: string) => {
    const lines = [...element.querySelectorAll<HTMLElement>('.row .line')];
    // Takes the first line that contains the text, with regard to case: 'S' skips
    // 'global.sports_all'. If none fits, nothing is clicked and no error tells.
    lines.find((line) => line.textContent.includes(name))?.click();
  };
  const type = (text: string) => {
    field.value = text;
    // Setting the value from code fires no event, so the component would not hear of it without
    // this.
    field.dispatchEvent(new Event('input'));
  };

  it('counts the running matches of the chosen kind, and all running favourites', async () => {
    expect(await entries()).toEqual(['global.sports_all *']);

    store.handleInitMessage(
      {
        liveHeaders: {
          1: header(1, 'S', { ssv: 1 }),
          2: header(2, 'S', { ssv: 1 }),
          3: header(3, 'T', { ssv: 2 }),
        },
      },
      false,
    );
    expect(await entries()).toEqual(['global.sports_all 3*', 'S 2', 'T 1']);

    // '30' is the id of match 3, the only one of sport T.
    TestBed.inject(FavoriteService).addOrRemoveLiveMatchFavorite('2999-01-01', '30');
    filters.updateFilter(LiveFilterKind.STREAM);
    // No match has ss yet, so the chosen kind counts 0 and both sports go. The favourite still
    // counts, as its number does not depend on the kind.
    expect(await entries()).toEqual(['global.favorites 1', 'global.sports_all 0*']);

    store.handleHeadersMessage([header(1, 'S', { ssv: 1, ss: 'x' })]);
    // Match 1 comes again, now with ss. It replaces its earlier header and brings S back with 1.
    expect(await entries()).toEqual(['global.favorites 1', 'global.sports_all 1*', 'S 1']);
  });

  it('lists the extra events of a sport last, also when it has no match of the chosen kind', async () => {
    // The sport map ties S to soccer, which is why the soccer event below is listed as belonging
    // to S.
    AppConfig.icParams = { 'kero.scriptUrl': 'x', 'kero.partnerName': 'x', 'kero.sportMap': 'S:soccer' };
    vi.spyOn(TestBed.inject(ProviderService), 'isEnableProvider').mockReturnValue(true);
    const navigate = vi.spyOn(TestBed.inject(Router), 'navigateByUrl').mockResolvedValue(true);
    store.handleInitMessage({ liveHeaders: { 1: header(1, 'S'), 2: header(2, 'T', { ss: 'x' }) } }, false);
    TestBed.inject(KeroEvents).updateLiveEvents({ soccer: [{ game_id: '1', markets: 0 }] });
    vi.spyOn(TestBed.inject(OpenPages), 'isOpen').mockReturnValue(true);
    const last = ['PROVIDER_ODDIN ', 'kero.menu_item · S 1'];
    // The total of 2 is S and T alone; the extra event is not added to it.
    expect(await entries()).toEqual(['global.sports_all 2*', 'S 1', 'T 1', ...last]);
    filters.updateFilter(LiveFilterKind.STREAM);
    // Only match 2 has ss, so S goes while the extra entries stay.
    expect(await entries()).toEqual(['global.sports_all 1*', 'T 1', ...last]);

    press('kero.menu_item');
    // Pressing the extra entry also chooses its sport, so S is listed again with 0 and takes over
    // the star.
    expect(await entries()).toEqual(['global.sports_all 1', 'S 0*', 'T 1', ...last]);
    expect(navigate.mock.calls.map(([address]) => String(address))).toEqual(['/kero-sports']);
  });

  it('keeps what is typed and chosen while sports begin and end', async () => {
    store.handleInitMessage({ liveHeaders: { 1: header(1, 'S'), 2: header(2, 'T') } }, false);
    type(' ho ');
    // One message both adds and removes: B begins, and T goes because its match has finished.
    store.handleHeadersMessage([header(3, 'B'), header(2, 'T', { ls: 'FINISHED' })]);
    expect(await entries()).toEqual(['global.sports_all 2*', 'S 1', 'B 1']);
    // The field keeps the blanks while the filter service gets the trimmed term.
    expect([field.value, await firstValueFrom(filters.getSearchTermAsObservable())]).toEqual([' ho ', 'ho']);

    press('S');
    store.handleHeadersMessage([header(4, 'V')]);
    // Choosing S moves the star, and V joins without disturbing it. The typed text is dropped by
    // the choice, as the next check shows.
    expect(await entries()).toEqual(['global.sports_all 3', 'S 1*', 'B 1', 'V 1']);
    expect(field.value).toBe('');
  });
});
