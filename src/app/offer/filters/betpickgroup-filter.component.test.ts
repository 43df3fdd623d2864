/*
 * Drives the phone's market filter through its rendered buttons and records each column it emits.
 * `beforeEach` starts a client with a fake modal, subscribes to the output and sets the sport;
 * `markets` then delivers a catalogue with the given ids and columns. The tests tap buttons by
 * place and compare the visible names, the pressed one and the last column. They cover a reload,
 * the narrowing to favourites, a pick in the modal and markets that share a column.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { ComponentFixture, TestBed } from '@angular/core/testing';
import { startClient } from '../../../testing/core';
import { betCatalogue, betPickGroup, loadMarkets, position } from '../../../testing/offer';
import { Overlays } from '../../core/overlays/overlays.service';
import { FavoriteService } from '../favorites/favorite.service';
import { BetPickGroupFilterComponent } from './betpickgroup-filter.component';

describe('BetPickGroupFilterComponent', () => {
  let http: HttpTestingController;
  let fixture: ComponentFixture<BetPickGroupFilterComponent>;
  let element: HTMLElement;
  let picked: number | undefined;
  const columns: number[] = [];

  beforeEach(async () => {
    // The fake closes at once and hands back whatever `picked` holds at that time, so a test sets
    // it before tapping the last button.
    const modal = () => Promise.resolve({ onDidDismiss: () => Promise.resolve({ data: picked }) });
    http = startClient({}, [{ provide: Overlays, useValue: { modal } }]);
    Element.prototype.scrollIntoView = () => undefined;
    fixture = TestBed.createComponent(BetPickGroupFilterComponent);
    element = fixture.nativeElement as HTMLElement;
    // Emptied rather than replaced, since the constant is shared by all tests.
    columns.length = 0;
    // Subscribed before the sport is set, so that the first emission is caught as well.
    fixture.componentInstance.columnOutput.subscribe((column) => columns.push(column));
    fixture.componentRef.setInput('sport', 'S');
    await fixture.whenStable();
  });

  const markets = async (...places: [id: number, column: number][]): Promise<void> => {
    const catalogue = betCatalogue(places.map(([id]) => betPickGroup(id, [id])));
    await loadMarkets(
      http,
      catalogue,
      places.map(([id, column]) => position(id, column)),
    );
    await fixture.whenStable();
  };
  const buttons = () => [...element.querySelectorAll<HTMLButtonElement>('button')];
  // The first button switches the favourites on and off and the last one opens the modal, so both
  // are cut away to leave the markets.
  const names = () =>
    buttons()
      .slice(1, -1)
      .map(({ textContent }) => textContent.trim());
  const chosen = () => element.querySelector('.name[aria-pressed=true]')?.textContent.trim();
  const tap = async (place: number): Promise<void> => {
    buttons().at(place)?.click();
    await fixture.whenStable();
  };

  it('announces the first market once it arrives, and keeps a chosen one when all arrive anew', async () => {
    expect(columns).toEqual([]);
    await markets([10, 1], [20, 2], [30, 3]);
    expect([names(), columns.at(-1)]).toEqual([['Group 10', 'Group 20', 'Group 30'], 1]);
    await tap(2);
    expect(columns.at(-1)).toBe(2);
    await markets([10, 1], [20, 2], [30, 3]);
    expect([chosen(), columns.at(-1)]).toEqual(['Group 20', 2]);
  });

  it('narrows to the favourites in their own order, and keeps the column when there are none', async () => {
    await markets([10, 1], [20, 2], [30, 3]);
    await tap(1);
    // Nothing is marked yet, so narrowing leaves no market to select. The effect then emits
    // nothing and the last column is still 1.
    await tap(0);
    expect([names(), columns.at(-1)]).toEqual([[], 1]);

    const marks = [
      { id: 30, sport: 'S', orderNumber: 1, favorite: true },
      { id: 20, sport: 'S', orderNumber: 2, favorite: true },
      { id: 10, sport: 'S', orderNumber: 3, favorite: false },
    ];
    const favorites = TestBed.inject(FavoriteService);
    // A change made during the read of the device would be put off; waiting here makes the marks
    // below take effect at once.
    await favorites.initFavorites();
    favorites.updateGroupFavoriteList(marks);
    await fixture.whenStable();
    // No market was selected, so the first favourite is taken: 30 by its order number 1, which
    // stands in column 3.
    expect([names(), columns.at(-1)]).toEqual([['Group 30', 'Group 20'], 3]);

    // Market 10 is not a favourite, so picking it has to end the narrowing: all three names return
    // and column 1 is emitted.
    picked = 10;
    await tap(-1);
    await fixture.whenStable();
    expect([names().length, chosen(), columns.at(-1)]).toEqual([3, 'Group 10', 1]);
  });

  it('has nothing to choose where markets share a column', async () => {
    await markets([10, 1], [20, 1]);
    expect(buttons()).toEqual([]);
  });
});
