import { TestBed } from '@angular/core/testing';
import { MenuController } from '@ionic/angular/menu-controller';
import { Subject } from 'rxjs';
import { settled, startClient } from '../../testing/core';
import { moveClock } from '../../testing/moved-clock';
import { esMatch } from '../../testing/offer';
import { parameters } from '../../testing/ticket';
import { MeasuredRows } from '../core/analytics/measured-rows';
import { UserSteps } from '../core/analytics/user-steps';
import { Overlays } from '../core/overlays/overlays.service';
import { PaidInSlips } from '../ticket/pay-in/paid-in-slips.service';
import { addTip, emptyTicket } from '../ticket/slip/edits';
import { TicketEvents } from '../ticket/ticket-events';
import { GoogleAnalyticsHelperService } from './google-analytics-helper.service';
import { GoogleAnalyticsService } from './google-analytics.service';

interface Pushed {
  event: string;
  ecommerce?: { items: { index: number; item_category5?: string }[] };
}

const ORIGINS = 'GA4_TICKET_TIP_CATEGORIES';
const EVENTS =
  'phone#filter applied#view_item_list#select_item#view_item#add_to_cart#remove_from_cart#purchase';
const match = esMatch({ id: 9, matchCode: 101, kickOffTime: NaN });
const fromTop = { matchListCategory: 'Top offer meč', matchIndexFromList: 4 } as const;
const tipInfo = { value: 2, name: '1', specialValue: null };

const pushed = (): Pushed[] => (window.dataLayer?.splice(0) ?? []) as Pushed[];

function start(enabledAnalyticsEvents = EVENTS, ga4TagManager = 'id'): void {
  delete window.dataLayer;
  const configuration = {
    icParams: { enabledAnalyticsEvents },
    properties: { ga4TagManager },
    parameterValueMap: parameters({ BET_MAX_BROJ_UTAKMICA: 20 }),
  };
  startClient(configuration, [
    { provide: MenuController, useValue: {} },
    { provide: Overlays, useValue: {} },
  ]);
  vi.spyOn(TestBed.inject(MeasuredRows), 'seen').mockReturnValue(new Subject());
}

const tell: UserSteps['tell'] = (step) => {
  TestBed.inject(UserSteps).tell(step);
};

it('hears what was told before it was loaded, and sends only what the operator has listed', async () => {
  start('phone');
  tell({ kind: 'match opened', match, ...fromTop });
  tell({ kind: 'phone tapped', phoneNumber: '0800' });
  TestBed.inject(GoogleAnalyticsService).initialize();
  expect(pushed()).toEqual([
    {
      event: 'G_Event',
      eventCategory: 'contact',
      eventAction: 'phone',
      eventLabel: '0800',
      eventValue: location.href,
    },
  ]);

  start('failed');
  TestBed.inject(GoogleAnalyticsService).initialize();
  tell({ kind: 'deposit failed' });
  await settled();
  expect(pushed()).toMatchObject([{ eventCategory: 'deposit payment', eventLabel: 'new deposit' }]);

  start(EVENTS, '');
  TestBed.inject(GoogleAnalyticsService).initialize();
  tell({ kind: 'phone tapped', phoneNumber: '0800' });
  expect(window.dataLayer).toBeUndefined();
});

it('names the list of origin up to the purchase, whatever the device has held before', () => {
  start();
  const old = ['5_X', { category: 'Top meč', matchIndexFromList: 1, ttl: 1 }];
  localStorage.setItem(ORIGINS, JSON.stringify([old, ['broken'], null]));
  localStorage.setItem('GA4_MATCH_SPECIAL_ORIGIN', 'no JSON');
  TestBed.inject(GoogleAnalyticsService).initialize();
  const { changedTipInfo } = TestBed.inject(TicketEvents);
  const onPage = { matchListCategory: 'Special meč', matchIndexFromList: 0 } as const;
  const change = (isTipAdded: boolean) => {
    changedTipInfo.next({ match, isTipAdded, indexOnSlip: 2, tipInfo, ...onPage });
  };

  tell({ kind: 'match opened', match, ...fromTop });
  tell({ kind: 'match shown', match, category: 'Special meč' });
  change(true);
  change(false);
  change(true);
  expect(localStorage.getItem(ORIGINS)).not.toContain('5_X');

  const tip = { code: 1, name: '1', odd: 2, isLive: false };
  const slip = { code: 101, tipTypes: [], messages: [] };
  const paidIn = TestBed.inject(PaidInSlips);
  for (const uuid of ['refused', 'placed', 'of another tab']) {
    if (uuid !== 'of another tab') paidIn.send(uuid);
    paidIn.report(uuid, 'ann', addTip(emptyTicket(5), slip, tip));
  }
  paidIn.settle('placed', true);
  paidIn.settle('refused', false);
  paidIn.settle('of another tab', true);

  const events = pushed();
  expect(events.map(({ event, ecommerce }) => [event, ecommerce?.items[0]?.index])).toEqual([
    ['select_item', 4],
    ['view_item', 4],
    ['add_to_cart', 4],
    ['remove_from_cart', 2],
    ['add_to_cart', 4],
    ['purchase', 4],
  ]);
  expect(new Set(events.map(({ ecommerce }) => ecommerce?.items[0]?.item_category5))).toEqual(
    new Set(['Top offer meč']),
  );
  expect(events.at(-1)).toMatchObject({
    ecommerce: { transaction_id: 'placed', coupon: null },
    contentIds: ['101'],
  });
});

it('tells once of matches that stay in view, twelve at a time', async () => {
  moveClock();
  start();
  TestBed.inject(GoogleAnalyticsService).initialize();
  const helper = TestBed.inject(GoogleAnalyticsHelperService);
  const see = async (...ids: number[]) => {
    for (const id of ids) helper.addMatch(esMatch({ id }), 'Top meč');
    await vi.advanceTimersByTimeAsync(500);
    await settled();
    return pushed().map(({ ecommerce }) => ecommerce?.items.map(({ index }) => index));
  };
  const places = (count: number) => Array.from({ length: count }, (_, index) => index);
  expect(await see(...places(30))).toEqual([places(12), places(12), places(6)]);
  expect(await see(28, 29, 30)).toEqual([[0]]);
  expect(await see(29, 30)).toEqual([]);
});
