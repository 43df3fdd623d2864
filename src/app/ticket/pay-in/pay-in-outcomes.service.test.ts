/*
 * Plays bets whose request fails or goes unanswered, then answers the lookup of their ticket and
 * checks three things: what the player is told, which match codes stay on the slip and what is
 * sent next. The argument of `lookUp` steers each test: with 1 the platform has the ticket, with
 * null it has none, and with undefined the question itself stays open. `start` stands for opening
 * the page again, so what a test expects after it must come from what was kept of the pay-in.
 */
import { settled } from '../../../testing/core';
import {
  add,
  answer,
  codes,
  decide,
  decideLate,
  lookUp,
  only,
  play,
  requests,
  sentSlip,
  service,
  start,
  told,
} from '../../../testing/pay-in';
import { parameters } from '../../../testing/ticket';
import { pageStore } from '../../core/device/page-store';
import { AppConfig } from '../../core/config/app-config';

// The storage is emptied before the start, which would otherwise look up a pay-in left by the test
// before. `told` is emptied after it, so that it holds only what the test itself brings about.
beforeEach(async () => {
  localStorage.clear();
  await start();
  told.length = 0;
  vi.spyOn(console, 'error').mockImplementation(() => undefined);
});

describe('a pay-in without a reply', () => {
  // Without a reply the request ends in a network error. The uuid is returned for comparison with
  // that of a later request.
  const fail = async (reply?: object) => {
    const request = await play();
    if (reply) request.flush(reply);
    else request.error(new ProgressEvent('error'));
    await settled();
    return sentSlip(request).uuid;
  };

  it('is looked up, and a ticket that the platform has leaves the slip', async () => {
    add(1);
    await fail();
    // The slip stays locked after the failure until the lookup is answered.
    expect(service.saveTicketInProgress).toBe(true);
    await lookUp(1);
    expect([told, codes(), service.saveTicketInProgress]).toEqual([['listens', 'waits'], [], false]);
  });

  it('is known again when the gift that paid for it is spent', async () => {
    add(1);
    service.payWithGift({ uuid: 'gift', amount: 5 });
    // The bet goes out with the gift and is asked for again without it. It must still count as the
    // same bet, or it would stay on the slip and could be paid twice.
    void service.saveTicket(false, true, false, 'gift');
    await settled();
    only('saveTicketForUser').error(new ProgressEvent('error'));
    await settled();
    await lookUp(undefined);
    void service.saveTicket(false, true, false, null);
    await settled();
    await lookUp(1);
    expect([told.at(-1), codes()]).toEqual(['waits', []]);
  });

  it('is given up after the time that a decision may take', async () => {
    add(1);
    const usual = AppConfig.parameterValueMap;
    AppConfig.parameterValueMap = { ...usual, ...parameters({ BET_AUTHORIZATION_TIMEOUT: 0.01 }) };
    const request = await play();
    // Restored once the request is out, so that the short limit applies to that request and not to
    // the lookup after it.
    AppConfig.parameterValueMap = usual;
    await vi.waitUntil(() => request.cancelled);
    await settled();
    await lookUp(1);
    expect(told).toEqual(['listens', 'waits']);
  });

  it('is sent again under its uuid until the platform has answered', async () => {
    add(1);
    const uuid = await fail({}); // An answer that says nothing is none.
    await lookUp(null);
    expect([told.at(-1), codes()]).toEqual(['warning: nx_ticket.authorization.timeout', [1]]);
    await start();
    told.length = 0;
    await lookUp(null);
    expect([told, codes()]).toEqual([[], [1]]); // The player has read it before.

    // No answer to the lookup means that the platform may have the ticket, so nothing is sent.
    void service.saveTicket(false, true, false, null);
    await settled();
    await lookUp(undefined);
    expect([told.at(-1), requests('saveTicket')]).toEqual(['warning: ticket.payin_unknown', []]);

    void service.saveTicket(false, true, false, null);
    await settled();
    // Now the ticket is known to be missing, so the bet goes out again under the same uuid. The
    // refusal ends that uuid, and the next pay-in gets a new one.
    await lookUp(null);
    const again = only('saveTicket');
    expect(sentSlip(again).uuid).toBe(uuid);
    await answer(again, { message: 'No' });
    expect(sentSlip(await play()).uuid).not.toBe(uuid);
  });

  it('keeps its uuid in a page that can’t store anything', async () => {
    add(1);
    vi.spyOn(console, 'warn').mockImplementation(() => undefined);
    const full = vi.spyOn(Storage.prototype, 'setItem').mockImplementation(() => {
      throw new DOMException('Full', 'QuotaExceededError');
    });
    const uuid = await fail();
    await lookUp(null);
    void service.saveTicket(false, true, false, null);
    await settled();
    await lookUp(null);
    expect(sentSlip(only('saveTicket')).uuid).toBe(uuid);
    full.mockRestore();
    // The pay-in was kept while the storage refused it, so clearing the storage before the next
    // test would not be enough.
    pageStore.remove('open-pay-ins');
  });

  it('ends when the trader has refused it, whatever the platform repeats for its uuid', async () => {
    add(1);
    const uuid = await fail();
    await lookUp(undefined);
    service.payInChange(50);
    void service.saveTicket(false, true, false, null);
    await settled();
    await lookUp(null);
    const again = only('saveTicket');
    expect(sentSlip(again).uuid).toBe(uuid);
    // The reply says that the ticket is waiting, yet the lookup after it finds none. The slip then
    // goes out by itself under a new uuid, with the stake of 50 that it holds by now.
    await answer(again, { payInResponse: 'AUTHORIZATION_REQUIRED' });
    await lookUp(null);
    const anew = only('saveTicket');
    expect(sentSlip(anew)).toMatchObject({ payin: 50 });
    expect(sentSlip(anew).uuid).not.toBe(uuid);
    await answer(anew, { payInResponse: 'ACCEPTED' });
    expect([told.at(-1), codes()]).toEqual(['success: ticket.successfully_saved', []]);
  });

  it('gives way to a later outcome, which takes the bet off the slip', async () => {
    add(1);
    await fail();
    await lookUp(null);
    told.length = 0;
    decideLate({ word: 'placed', isToasted: true });
    await settled();
    await lookUp(1);
    // The player has read the outcome in a toast, so the warning is withdrawn and no second
    // message follows.
    expect([told, codes()]).toEqual([['gives way'], []]);
    await start();
    expect(requests('getTicketByUuid')).toEqual([]);
  });

  it('is looked up when its player comes back, and by nobody else', async () => {
    add(1);
    await fail();
    await lookUp(undefined);

    // Bob shares the device: Ann's pay-in is not looked up for him, and the slip stays as it is.
    await start('bob');
    expect([requests('getTicketByUuid'), codes()]).toEqual([[], [1]]);
    await start('ann');
    await lookUp(1);
    expect([told.at(-1), codes()]).toEqual(['waits', []]);

    // Nobody has told her yet what came of it. Meanwhile the slip is free for another pay-in.
    await start('ann');
    await lookUp(1);
    add(2);
    await answer(await play(), { payInResponse: 'ACCEPTED' });
    decide({ word: 'placed' });
    await start('ann');
    expect(requests('getTicketByUuid')).toEqual([]);

    add(3);
    await answer(await play(), { payInResponse: 'AUTHORIZATION_REQUIRED' });
    await start('ann');
    // The platform had answered for this ticket, so its absence is told as an error and not as a
    // missing confirmation.
    await lookUp(null);
    expect(told.at(-1)).toBe('error: user-notification-bet-positive');
  });

  /** As the platform tells of the bet on the match 1. */
  const first = {
    payIn: 5,
    numOfCombinations: 1,
    ticketStatusSystem: [
      { ticketStatusMatch: [{ code: 1, home: 'Home', away: 'Away', ticketStatusTipType: [{ code: 1 }] }] },
    ],
  };

  const moveOdd = () => {
    service.oddCorrectionOnTicket(1, 1, 2.5);
  };
  const join = () => {
    add(2);
  };
  const remake = (stake: number, matchCode: number) => () => {
    service.newTicket();
    service.payInChange(stake);
    add(matchCode);
  };
  const naming = (stake: string) =>
    `success: ticket.earlier_placed<br><br><b>Home – Away<br>ticket.stake: ${stake} </b><br><br>ticket.slip_not_placed`;

  // The last column holds the codes left on the slip. The sent bet is match 1 for 5: made again
  // alike it leaves, but with a stake of 50 it stays.
  it.each<[string, () => void, number[]]>([
    ['an odd has moved', moveOdd, []],
    ['the same bet is made again', remake(5, 1), []],
    ['the stake is another', remake(50, 1), [1]],
    ['a match has joined', join, [1, 2]],
    ['another bet is made', remake(5, 3), [3]],
  ])('takes only what was sent off the slip when %s', async (_, change, left) => {
    add(1);
    const uuid = await fail();
    await lookUp(undefined);
    change();
    void service.saveTicket(false, true, false, null);
    await settled();
    await lookUp(1, first);
    expect([told.at(-1), codes()]).toEqual(['waits', left]);
    decide({ word: 'placed' });
    await settled();
    const isNamed = left.length > 0;
    // The trader has lowered the stake, and taken a match out.
    const removed = [{ ticketStatusMatch: [{ home: 'No', away: 'More', deleted: true }] }];
    const changed = { payIn: 4, ticketStatusSystem: [...first.ticketStatusSystem, ...removed] };
    // The outcome carries no record, so naming the bet takes another lookup. It shows a stake of
    // 4.00 and omits the deleted match.
    if (isNamed) await lookUp(1, changed);
    expect(told.at(-1)).toBe(isNamed ? naming('4.00') : 'success: ticket.successfully_saved');
    if (isNamed) expect(sentSlip(await play()).uuid).not.toBe(uuid);
  });

  it('may be answered for when another bet has gone out under its uuid', async () => {
    add(1);
    const uuid = await fail();
    await lookUp(null);
    service.payInChange(50);
    // A tap on an open pay-in asks for the ticket first, and sends only when there is none.
    const playAgain = async () => {
      void service.saveTicket(false, true, false, null);
      await settled();
      await lookUp(null);
      return only('saveTicket');
    };
    const second = await playAgain();
    expect(sentSlip(second)).toMatchObject({ uuid, payin: 50 });
    await answer(second, { payInResponse: 'ACCEPTED', message: 'Good luck' });
    // Bets for 5 and for 50 went out under one uuid. The record shows 5, so the slip with 50
    // stays, and the reply's own words give way to a message that names the earlier bet.
    await lookUp(1, first);
    expect([told.at(-1), codes()]).toEqual([naming('5.00'), [1]]);

    // A refusal may be meant for the first as well, but ends the uuid: the slip goes out under its own.
    const third = await fail();
    await lookUp(null);
    service.payInChange(20);
    await answer(await playAgain(), { message: 'Too much' });
    const fourth = only('saveTicket');
    expect(sentSlip(fourth)).toMatchObject({ payin: 20 });
    expect(sentSlip(fourth).uuid).not.toBe(third);
    await answer(fourth, { payInResponse: 'ACCEPTED', message: 'Good luck' });
    expect([told.at(-1), codes()]).toEqual(['success: Good luck', []]);
  });

  it('is found although the device has damaged what was kept of it', async () => {
    add(1);
    const uuid = await fail();
    await lookUp(undefined);
    // Entries that are no pay-ins, and a sent slip that can't be parsed, must not keep the ticket
    // from being looked up and taken off the slip.
    const damaged = [null, 5, { uuid }, { uuid, player: 'ann', ticketIndex: 0, sent: [null, { slip: '{' }] }];
    localStorage.setItem('open-pay-ins', JSON.stringify(damaged));
    await start();
    await lookUp(1);
    expect([told.at(-1), codes()]).toEqual(['waits', []]);
  });
});
