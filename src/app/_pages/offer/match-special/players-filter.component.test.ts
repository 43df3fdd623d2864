/*
 * Renders the filter with three sub-matches from a test catalogue and reads the outcome back from
 * the DOM. The catalogue has to be loaded before the component is created and given its matches.
 * The rest is one continuous flow, so each expectation depends on the clicks made before it.
 */
import { TestBed } from '@angular/core/testing';
import { startClient } from '../../../../testing/core';
import { betCatalogue, betPickGroup, esMatch, loadMarkets, position } from '../../../../testing/offer';
import { SlipSummary } from '../../../ticket/slip-summary';
import { PlayersFilterComponent } from './players-filter.component';

const open = (ov: number) => ({ s: 'U', ov });

describe('PlayersFilterComponent', () => {
  it('shows the odds of each player under the player’s own name, and bets on what a pick names', async () => {
    const http = startClient();
    const goals = { ...betPickGroup(10, [1]), name: 'Goals', lineCode: 1 };
    const shots = {
      ...betPickGroup(11, [2]),
      name: 'Shots',
      lineCode: 1,
      displayType: 'MM',
      picks: ['total=1.5', 'total=2.5'].map((specValue) => ({ betPickCode: 2, specValue })),
    };
    const cards = { ...betPickGroup(12, [3]), name: 'Cards', lineCode: 2 };
    const over = { caption: 'Over', label: '', displaySpecifiers: '{total}' };
    const betPickMap = { '2_S': { ...over, betCode: '', betPickCode: '', tipTypeCode: 2, tipTypeName: '' } };
    // Codes follow the position, 1 to 3. No group has line code 3, so Other must not appear as a
    // line.
    const betLines = ['Attack', 'Discipline', 'Other'].map((name, at) => ({ code: at + 1, name }));
    await loadMarkets(http, betCatalogue([goals, shots, cards], { betLines, betPickMap }), [
      position(10, 1),
      position(11, 2, { specialValuePosition: 'I' }),
      position(12, 3),
    ]);

    const fixture = TestBed.createComponent(PlayersFilterComponent);
    const element = fixture.nativeElement as HTMLElement;
    fixture.componentRef.setInput('matches', [
      esMatch({ id: 1, home: 'Vidal', betMap: { 1: { NULL: open(2) }, 3: { NULL: open(9) } } }),
      esMatch({ id: 2, home: 'Moren', betMap: { 2: { 'total=1.5': open(3), 'total=2.5': open(4) } } }),
      esMatch({ id: 3, home: 'Sorel', betMap: { 3: { NULL: open(8) } } }),
    ]);
    await fixture.whenStable();
    const lines = () => [...element.querySelectorAll<HTMLElement>('.line')];
    // Gives one string for each player. The combined selector keeps document order, so every value
    // stands before its own tip.
    const players = () =>
      [...element.querySelectorAll('wz-super-submatch-top')].map((player) =>
        [
          player.querySelector('h2')?.firstChild,
          ...player.querySelectorAll('h3'),
          ...player.querySelectorAll('.value, .tip'),
        ]
          .map((node) => node?.textContent?.trim())
          .filter(Boolean)
          .join(' '),
      );
    expect(lines().map(({ textContent }) => textContent.trim())).toEqual(['Attack', 'Discipline']);
    expect(players()).toEqual([]);

    lines()[0]?.click();
    await fixture.whenStable();
    expect(players()).toEqual([
      'Vidal – Away Goals 2.00',
      'Moren – Away Shots 3.00 Over (1.5) 4.00 Over (2.5)',
    ]);
    // The real slip stays untouched: the callback handed to change is caught, then run by hand
    // with a bare ticket to see what it adds. The last button is the 4.00 odd.
    const change = vi.spyOn(TestBed.inject(SlipSummary), 'change').mockReturnValue();
    [...element.querySelectorAll<HTMLElement>('wz-odd button')].at(-1)?.click();
    const addPrematchTipToTicket = vi.fn();
    change.mock.calls[0]?.[0]({ addPrematchTipToTicket } as never);
    expect(addPrematchTipToTicket.mock.calls[0]?.slice(0, 3)).toEqual([2, 4, 'total=2.5']);

    lines()[1]?.click();
    await fixture.whenStable();
    expect(players()).toEqual(['Vidal – Away Cards 9.00', 'Sorel – Away Cards 8.00']);
    // A second click on the open line closes it.
    lines()[1]?.click();
    await fixture.whenStable();
    expect(players()).toEqual([]);
  });
});
