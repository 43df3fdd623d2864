/*
 * Runs `TicketService` in a started client with fake toasts, gifts and bet catalogue, and checks
 * what taps, stakes, restarts, other tabs and gifts do to the slips. `start()` sets up those fakes
 * and waits until the service has settled. The tests then act as a player would and read back the
 * slip, the events and the toasts.
 */
import { computed } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Subject } from 'rxjs';
import { settled, startClient } from '../../testing/core';
import { betCatalogue, esMatch } from '../../testing/offer';
import { keepDevice, parameters } from '../../testing/ticket';
import { Overlays } from '../core/overlays/overlays.service';
import { AuthStateService } from '../core/session/auth-state.service';
import { ViewTypeService } from '../core/view/view-type.service';
import { BetPickService } from '../offer/catalogue/bet-pick.service';
import type { EsMatch } from '../offer/es-match';
import { getMatchesAsArray } from './slip/ticket';
import { TICKET_GIFTS, TicketGift } from './ticket-gift';
import { TicketService } from './ticket.service';

const toasts: unknown[] = [];
/**
 * A plain subject repeats nothing to those who come late, so gifts may be sent only after
 * `start()` has let the service subscribe.
 */
const gifts = new Subject<TicketGift[]>();

class Gifts {
  getGiftsAsObservable = () => gifts;
}

/**
 * Picks 1 and 2 of bet 7, under the keys `1_S` and `2_S`. The texts have gaps to fill: `Goals %s`
 * with `total=1.5` becomes "Goals total=1.5", and `$h wins 1` becomes "Home wins 1".
 */
const catalogue = betCatalogue([], {
  betMap: { 7: { caption: 'Goals %s' } },
  betPickMap: Object.fromEntries(
    [1, 2].map((tipType) => [
      `${tipType}_S`,
      {
        caption: `Pick ${tipType}`,
        label: `$h wins ${tipType}`,
        betCode: '7',
        betPickCode: String(tipType),
        tipTypeCode: tipType,
        tipTypeName: '',
      },
    ]),
  ),
});

async function start(values = {}, isDesktop = false): Promise<TicketService> {
  // Emptied in place, because the fake toast and the tests share this one array.
  toasts.length = 0;
  const parameterValueMap = parameters({
    BET_MAX_BROJ_UTAKMICA: 3,
    BET_MINIMALNA_UPLATA: 1,
    ZORB_DEFAULT_PAYIN: 5,
    ZORB_INCREASE_PAYIN: '1, 2, 5,10',
    ...values,
  });
  startClient({ parameterValueMap }, [
    {
      provide: Overlays,
      useValue: {
        toast: ({ message }: { message: string }) => {
          toasts.push(message);
          return { dismiss: () => undefined };
        },
      },
    },
    Gifts,
    { provide: TICKET_GIFTS, useValue: () => Promise.resolve(Gifts) },
  ]);
  // Has to come before `TicketService` is created: the number of slips, 3 on a desktop and 1
  // elsewhere, is settled when `Slips` is constructed.
  vi.spyOn(TestBed.inject(ViewTypeService), 'isViewTypeDesktop').mockReturnValue(isDesktop);
  vi.spyOn(TestBed.inject(BetPickService), 'data', 'get').mockReturnValue(catalogue);
  const service = TestBed.inject(TicketService);
  await settled();
  return service;
}

/** Toasts wait until the slip has been drawn. */
const drawn = () => new Promise((resolve) => requestAnimationFrame(() => setTimeout(resolve)));

/**
 * An hour ahead, as a match that has started gets an odd of 0 and is dropped from stored slips.
 */
const kickOffTime = Date.now() + 3_600_000;
const match = (matchCode: number) => esMatch({ matchCode, kickOffTime });
const position = { matchListCategory: 'Top meč', matchIndexFromList: 4 } as const;
const odds = (service: TicketService): (number | undefined)[] =>
  getMatchesAsArray(service.getTicket()).map(({ tipTypes }) => tipTypes[0]?.odd);

describe('TicketService', () => {
  it('adds, replaces and removes a tip, and says so once it has', async () => {
    const service = await start();
    const events: unknown[] = [];
    service.getChangedTipInfoObservable().subscribe(({ isTipAdded, tipInfo, matchIndexFromList }) => {
      events.push([isTipAdded, tipInfo.value, matchIndexFromList]);
    });
    service.getTicketTipChangedObservable().subscribe((change) => events.push(change));
    const tap = (odd: number, special: string | null, code = 101) => {
      service.addPrematchTipToTicket(1, odd, special, match(code), null, position);
    };
    const changed = { tipTypeId: 1, matchCode: 101 };

    tap(2, 'total=1.5');
    expect(service.getMatchFromTicket(101)?.tipTypes).toMatchObject([
      { name: 'Pick 1', tipTypeGroupName: 'Goals total=1.5', handicapParam: 'total=1.5', betCode: 7 },
    ]);
    // The same tip type with another special value takes the place of the first tip; tapping the
    // very same tip again takes it off.
    tap(3, 'total=2.5');
    expect(odds(service)).toEqual([3]);
    tap(3, 'total=2.5');
    expect(odds(service)).toEqual([]);
    // Three taps, three pairs of events. The replacement is reported only as the removal of the
    // old tip, with its odd of 2. `splice(0)` also empties the list.
    expect(events.splice(0)).toEqual([[true, 2, 4], changed, [false, 2, 4], changed, [false, 3, 4], changed]);
    await drawn();
    // Of what comes in one frame, the last.
    expect(toasts).toEqual(['Home wins 1']);

    for (const code of [1, 2, 3]) tap(2, null, code);
    await drawn();
    events.length = toasts.length = 0;
    // The parameters allow 3 matches, so a fourth is refused without an event or a toast.
    tap(2, null, 4);
    await drawn();
    expect([events, toasts, odds(service)]).toEqual([[], [], [2, 2, 2]]);
  });

  it('keeps what is known of a match whose league has no risk level', async () => {
    const service = await start();
    const known = { conditions: '3', leagueType: '6', ticketPrintType: 4 };
    const sent: Partial<EsMatch> = esMatch(known);
    // The field has to be missing altogether, as it can be in what is sent.
    delete sent.leagueRiskLevel;
    service.addPrematchTipToTicket(1, 2, null, sent as EsMatch, null);
    expect(service.getMatchFromTicket(101)).toMatchObject(known);
  });

  it('redraws only the odd buttons whose answer changes', async () => {
    const service = await start();
    const answers = [1, 2].map((tipType) => {
      let asked = 0;
      // Counts how often the answer is worked out. A computed signal does so only when something
      // that it has read has changed.
      const isActive = computed(() => (asked++, service.hasTipTypeForMatch(101, tipType, null)));
      return () => [isActive(), asked];
    });
    const read = () => answers.map((answer) => answer());
    expect(read()).toEqual([
      [false, 1],
      [false, 1],
    ]);
    service.addPrematchTipToTicket(1, 2, 'NULL', match(101), null);
    // The new match makes both buttons ask once more, though only the first answer changes.
    // `'NULL'` on the tip and null in the question count as the same special value.
    expect(read()).toEqual([
      [true, 2],
      [false, 2],
    ]);
    // Neither a new odd nor a new stake may make a button ask again: both counts stay at 2.
    service.oddCorrectionOnTicket(101, 1, 2.5);
    service.increasePayin();
    expect([odds(service), read()]).toEqual([
      [2.5],
      [
        [true, 2],
        [false, 2],
      ],
    ]);
  });

  it('moves the stake in steps', async () => {
    const service = await start();
    // Each change works on the stake that the one before has left, so their order matters. The
    // steps are 1, 2, 5 and 10, and the slip starts at 5.
    const stakes = [
      () => undefined,
      () => {
        service.increasePayin();
      },
      () => {
        // 10 is the highest step, so the stake stays there.
        service.increasePayin();
      },
      () => {
        service.payInChange('7.5');
      },
      () => {
        // A typed stake may lie between the steps: from 7.5 the next one down is 5.
        service.decreasePayin();
      },
      () => {
        service.payInChange('0.5');
      },
      () => {
        // No step lies below 0.5, so nothing changes.
        service.decreasePayin();
      },
      () => {
        service.payInChange('');
      },
      () => {
        // The new slip doesn't keep the missing stake: it starts with 1.
        service.newTicket();
      },
    ].map((change) => (change(), service.getTicket().payin));
    expect(stakes).toEqual([5, 10, 10, 7.5, 5, 0.5, 0.5, undefined, 1]);
  });

  it('keeps three slips on the device, and lets early taps wait for them', async () => {
    const service = await start({}, true);
    service.addPrematchTipToTicket(1, 2, null, match(1), null);
    service.switchTicketProcessor(1);
    service.addPrematchTipToTicket(1, 3, null, match(2), null);
    service.addPrematchTipToTicket(1, 4, null, match(3), null);
    service.toogleBankSystem();
    service.selectedVariant(0);
    // Gives the slips time to be written before the device is copied.
    await settled();

    const restore = keepDevice();
    TestBed.resetTestingModule();
    // Not awaited yet: it runs as far as its own first wait, so the service is there while the
    // stored slips are still unread.
    const restarting = start({}, true);
    restore();
    const again = TestBed.inject(TicketService);
    // This tip and the switch after it have to wait for the stored slips, and then run in this
    // order. So the odd of 5 joins the 2 on the first slip, and the second keeps its 3 and 4.
    again.addPrematchTipToTicket(1, 5, null, match(4), null);
    again.switchTicketProcessor(1);
    await restarting;
    expect([odds(again), again.isSystemSelected(), again.getVariantTemp()]).toEqual([
      [3, 4],
      true,
      [{ selected: true }, { selected: false }],
    ]);
    // The system belongs to the second slip alone; the first one has none.
    again.switchTicketProcessor(0);
    expect([odds(again), again.isSystemSelected()]).toEqual([[2, 5], false]);
  });

  it('gives up a slip that another tab has paid in', async () => {
    const service = await start();
    // Copied while the slip is still empty, so that calling it later leaves the device as another
    // tab would after a pay-in.
    const empty = keepDevice();
    service.addPrematchTipToTicket(1, 2, null, match(1), null);
    await settled();
    empty();
    const key = Object.keys(localStorage).find((name) => name.endsWith('/ticket0')) ?? '';
    // Browsers send this event only to the other tabs, never to the one that wrote, so the test
    // has to send it itself.
    window.dispatchEvent(new StorageEvent('storage', { key }));
    await settled();
    expect(odds(service)).toEqual([]);
  });

  it('offers the first gift that fits the slip, to its player only', async () => {
    const service = await start();
    const authState = TestBed.inject(AuthStateService);
    await authState.saveToken('t', null, null, null);
    // Leaves out `matchCode` and `leagueId`. Only null in both means any match, so a gift without
    // them fits nothing by default.
    const gift = { status: 'ACTIVATED', giftType: 'BT', amount: 5 };
    gifts.next([
      { ...gift, uuid: 'used', status: 'USED', matchCode: null, leagueId: null },
      { ...gift, uuid: 'other round', round: 2, matchCode: null, leagueId: null },
      { ...gift, uuid: 'high odd', minTotalOdd: 4, matchCode: null, leagueId: null },
      { ...gift, uuid: 'match', matchCode: 1, round: 1 },
      { ...gift, uuid: 'league', leagueId: 7 },
    ]);
    const offered = () => service.hasGift() && service.getTicketGift()?.uuid;
    const add = (tipType: number, code: number) => {
      service.addPrematchTipToTicket(tipType, 2, null, match(code), null);
      return offered();
    };
    // The first match has an odd of 2, too low for the minimum of 4, so the gift for match 1 is
    // offered. A second match makes 2 × 2 = 4, which is just enough for the gift that comes
    // earlier in the list.
    expect([offered(), add(1, 1), add(1, 2), add(2, 2)]).toEqual([false, 'match', 'high odd', false]);
    // Signing out takes the offer away, although the gifts are still loaded.
    await authState.saveToken(null, null, null, null);
    expect(service.getTicketGift()).toBeNull();
  });
});
