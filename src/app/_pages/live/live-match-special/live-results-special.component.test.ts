/*
 * Takes the score table through one match, changing its inputs step by step, so each expectation
 * builds on the inputs set before it.
 */
import { TestBed } from '@angular/core/testing';
import { startClient } from '../../../../testing/core';
import { ViewTypeService } from '../../../core/view/view-type.service';
import { LiveResultsSpecialComponent } from './live-results-special.component';

afterEach(() => vi.unstubAllGlobals());

it('follows the match: no result yet, the serve, and a window that becomes wide', async () => {
  // So high that the test window counts as narrow until innerWidth is put above it.
  startClient({ properties: { responsiveThreshold: 10_000 } });
  const view = TestBed.inject(ViewTypeService);
  view.init();
  const fixture = TestBed.createComponent(LiveResultsSpecialComponent);
  // Sets only the inputs it is given and leaves the others, so rows({}) just waits and reads. Each
  // row becomes its text without blanks, with a star where the serve is marked.
  const rows = async (inputs: object): Promise<string[]> => {
    for (const [name, value] of Object.entries(inputs)) fixture.componentRef.setInput(name, value);
    await fixture.whenStable();
    const found = (fixture.nativeElement as HTMLElement).querySelectorAll('tr');
    return [...found].map(
      (row) => `${row.textContent.replace(/\s/g, '')}${row.querySelector('.live-serve') ? '*' : ''}`,
    );
  };
  const liveMatch = { matchCode: 5, home: 'Home', away: 'Away', leagueName: 'League', hasLmt: false };

  expect(await rows({ liveMatch, liveResults: undefined, sport: 'T' })).toEqual([]);
  const serving = (servingPlayer: string) => ({ liveResults: { matchCode: 5, servingPlayer } });
  expect(await rows(serving('HOME'))).toEqual(['12345', 'Home*', 'Away']);
  expect(await rows(serving('AWAY'))).toEqual(['12345', 'Home', 'Away*']);
  // The away side still serves in the result, but the board of this sport doesn't show it.
  expect(await rows({ sport: 'S' })).toEqual(['HT', 'Home', 'Away']);

  vi.stubGlobal('innerWidth', 10_001);
  view.calculateAndSendType();
  expect(await rows({})).toEqual(['LeagueHT', 'Home', 'Away']);
});
