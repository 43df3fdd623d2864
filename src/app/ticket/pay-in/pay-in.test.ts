/*
 * Plays a pay-in from the tap to what the player is told, with the platform's replies given by
 * hand in between. A case fills the slip, starts the pay-in and answers its request; where the
 * reply is lost, it answers the lookup by uuid as well. Then it compares told, the slip and the
 * requests that are left. Storage and told are shared by the cases and emptied before each one. A
 * further start within a case keeps the storage, so a pay-in left open is met again.
 */
import { TestBed } from '@angular/core/testing';
import { settled } from '../../../testing/core';
import {
  add,
  answer,
  buttons,
  codes,
  decide,
  formOf,
  lookUp,
  only,
  play,
  requests,
  sentSlip,
  service,
  start,
  told,
} from '../../../testing/pay-in';
import { DeviceStore } from '../../core/device/device-store';
import { DeviceKey } from '../../core/device/stored-keys';
import { RouteTable } from '../../core/navigation/route-table.service';
import { AuthStateService } from '../../core/session/auth-state.service';
import { UserInfo } from '../../core/session/user-info';
import { UserService } from '../../core/session/user.service';
import { oddChangeOf } from './pay-in-reply';

beforeEach(async () => {
  localStorage.clear();
  await start();
  // Emptied in place, since an imported binding can't be assigned, and after the start, so that a
  // case sees only its own entries.
  told.length = 0;
  // A pay-in whose request fails logs the error, which several cases bring about on purpose.
  vi.spyOn(console, 'error').mockImplementation(() => undefined);
});

/**
 * The name serves as token and as uuid of the record. With null there is only the sign-out.
 */
const signIn = (player: string | null) => {
  void TestBed.inject(AuthStateService).saveToken(player, null, null, null);
  if (player) TestBed.inject(UserService).saveIUserInfo({ uuid: player } as UserInfo);
};

describe('a pay-in', () => {
  it('goes out once, and an accepted slip makes room for a new one', async () => {
    add(1);
    const paid: unknown[] = [];
    service.getTicketPayedInSuccessfully().subscribe(({ maxWin }) => paid.push(maxWin));
    void service.saveTicket(false, true, false, null);
    const request = await play();
    expect([...formOf(request).keys()]).toEqual(['tjson', 'c', 'freeBet', 'expressTicketEnable']);
    expect(sentSlip(request)).toMatchObject({ payin: 5, giftUuid: null, apiVersion: 'v3' });
    // The slip can't be cleared while its pay-in is under way: match 1 has to be there still.
    service.newTicket();
    expect([codes(), service.saveTicketInProgress]).toEqual([[1], true]);

    // Lower case on purpose: outcomes are compared in capitals.
    await answer(request, { payInResponse: 'accepted', message: 'Good luck' });
    expect(told).toEqual(['listens', 'success: Good luck']);
    // The slip is empty and back at stake 1. The 10 is the highest win of the paid slip, stake 5
    // at odd 2.
    expect([codes(), service.getTicket().payin, service.saveTicketInProgress, paid]).toEqual([
      [],
      1,
      false,
      [10],
    ]);

    void buttons?.[1]?.handler?.(undefined);
    add(2);
    // The slip paid in last takes the place of the one with match 2, its stake of 5 included.
    service.copyTicketFromLast();
    expect([codes(), service.getTicket().payin]).toEqual([[1], 5]);

    await TestBed.inject(AuthStateService).saveToken(null, null, null, null);
    // Runs the effects that wait on the sign-out; the slip of the player who left must not be
    // offered afterwards.
    TestBed.tick();
    await settled();
    expect(service.showPreviousTicket()).toBe(false);
  });

  it('goes out from a browser that blocks its storage, and its locks with it', async () => {
    const request = () => Promise.reject(new DOMException('Denied', 'SecurityError'));
    // Must be in place before the tap, as a pay-in has to get through even when the lock is
    // denied. The stub is taken back at the end, or later cases would run without locks.
    vi.stubGlobal('navigator', Object.create(navigator, { locks: { value: { request } } }));
    onTestFinished(() => void vi.unstubAllGlobals());
    add(1);
    await answer(await play(), { payInResponse: 'accepted', message: 'Good luck' });
    expect(told).toEqual(['listens', 'success: Good luck']);
  });

  it('asks for a stake and for no more combinations than are taken', async () => {
    add(1);
    service.payInChange('');
    // Can be awaited without answering anything: a slip with a problem is turned back before the
    // first request.
    await service.saveTicket(false, true, false, null);
    // The stake is checked before the combinations, so it has to be there again for the second
    // warning to be reached.
    service.payInChange('1');
    add(1, 2);
    add(2);
    add(2, 2);
    await service.saveTicket(false, true, false, null);
    expect(told).toEqual(['warning: ticket.enter_PayIn_message', 'warning: ticket.maxNumberOfCombination']);
    expect(requests('saveTicket')).toEqual([]);
  });

  it('goes out only when it is known whose it is', async () => {
    add(1);
    await TestBed.inject(DeviceStore).remove(DeviceKey.userInfo);
    // With the stored record gone, the player has to be asked for. An empty reply names nobody and
    // stops the pay-in with a warning; the second one names ann and lets it out.
    for (const reply of [null, { uuid: 'ann' }]) {
      void service.saveTicket(false, true, false, null);
      await settled();
      only('iUserInfo').flush(reply);
      await settled();
    }
    expect(told).toEqual(['warning: ticket.payin_not_sent', 'listens']);
    only('saveTicketForUser').error(new ProgressEvent('error'));
    await settled();
    // Neither the pay-in nor the lookup gets an answer, so the pay-in stays open under ann's uuid
    // and is looked up anew at the next start.
    await lookUp(undefined);
    await start('ann');
    await lookUp(1);
    expect(told.at(-1)).toBe('waits');
  });

  it('shows a refusal at the matches that it is about', async () => {
    add(1);
    add(2);
    const scrolled: number[] = [];
    service.getScrollToTicketMatchSubjectObservable().subscribe((code) => scrolled.push(code));
    // Read by place: match code 2 at 1, odd 2.5 at 3, bet pick code 1 at 4. Place 2 is not read.
    const changed = { message: 'New odd', messageCode: 1003, messageParams: ['', '2', '2', '2.5', '1'] };
    // Match 9 is not on the slip, so its message is dropped as long as match 2 has one.
    const ofMatches = { payInResponse: 'REFUSED', transactionErrorMessages: { 2: [changed], 9: [changed] } };
    await answer(await play(), ofMatches);
    expect([scrolled, service.getMatchFromTicket(2)?.messages]).toEqual([[2], [changed]]);

    const change = oddChangeOf(changed);
    if (change) service.oddCorrectionOnTicket(change.matchCode, change.betPickCode, change.odd);
    service.removeMessageByIndex(2, 0);
    expect(service.getMatchFromTicket(2)).toMatchObject({ messages: [], tipTypes: [{ odd: 2.5 }] });

    // Neither match is on the slip, so the texts are joined in an alert, 8 before 9. Without an
    // outcome the reply counts as a refusal.
    const ofOthers = { transactionErrorMessages: { 9: [changed], 8: [{ ...changed, message: 'First' }] } };
    await answer(await play(), ofOthers);
    // This code belongs to the messages that name a match, so the 2 in the text gives way to the
    // teams.
    const reason = { message: 'No 2 alone', messageCode: 10332, messageParams: ['', '2'] };
    await answer(await play(), reason);
    await answer(await play(), {
      payInResponse: 'REFUSED',
      transactionErrorMessages: { 2: [null], 9: null },
    });
    // Four refusals but three alerts: the first was shown at match 2 instead.
    expect(told.filter((one) => String(one).startsWith('error'))).toEqual([
      'error: <div>First</div><div>New odd</div>',
      'error: No Home - Away alone',
      'error: ticket.not_taken',
    ]);
    expect(codes()).toEqual([1, 2]);
  });

  it('can be given up by who has too little money for it', async () => {
    // The deposit button depends on the payments route being there.
    vi.spyOn(TestBed.inject(RouteTable), 'has').mockReturnValue(true);
    add(1);
    await answer(await play(), { messageCode: 10355, message: 'Too little' });
    expect(buttons?.map(({ text }) => text)).toEqual(['profile.button.deposit.payin', 'OK']);
  });

  it.each([
    [null, 'error: Sign in'],
    ['bob', 'listens'],
  ])('leaves nothing open when its refusal ends the session, and %s is there', async (next, last) => {
    // The session changes between request and reply. With nobody signed in the refusal is told;
    // with bob there it is kept from him, so the last entry is still the one from sending. Either
    // way ann's next start has nothing to look up.
    add(1);
    const request = await play();
    signIn(next);
    await answer(request, { payInResponse: 'REFUSED', message: 'Sign in' });
    expect([told.at(-1), codes()]).toEqual([last, [1]]);
    await start('ann');
    expect(requests('getTicketByUuid')).toEqual([]);
  });

  it.each([
    ['is there', undefined],
    ['comes late', { uuid: 'bob' }],
    ['never comes', null],
  ])('is never sent for the next player, whose record %s, and stays open for its own', async (_, record) => {
    add(1);
    (await play()).error(new ProgressEvent('error'));
    await settled();
    await lookUp(null);
    void service.saveTicket(false, true, false, null);
    await settled();
    // The platform doesn't know the uuid, so the second tap sends the slip again under it. Bob's
    // token then arrives before the reply.
    await lookUp(null);
    const request = only('saveTicketForUser');
    void TestBed.inject(AuthStateService).saveToken('bob', null, null, null);
    if (record === undefined) TestBed.inject(UserService).saveIUserInfo({ uuid: 'bob' } as UserInfo);
    await answer(request, { payInResponse: 'REFUSED', message: 'Sign in' });
    // Finds nothing to answer when bob's record was saved above; otherwise the reply is his record
    // or none at all.
    for (const asked of requests('iUserInfo')) asked.flush(record ?? null);
    await settled();
    expect([requests('saveTicketForUser'), service.saveTicketInProgress]).toEqual([[], false]);
    // The refusal met another session and proved nothing about the first sending, so ann's pay-in
    // is still open and turns out to be placed.
    await start('ann');
    await lookUp(1, { payIn: 5, status: 1 });
    expect(told.at(-1)).toBe('success: ticket.successfully_saved');
  });

  it('is told to its player who has signed in anew, once their record is there', async () => {
    add(1);
    const request = await play();
    void TestBed.inject(AuthStateService).saveToken('anew', null, null, null);
    await answer(request, { payInResponse: 'REFUSED', message: 'Too much' });
    // Until the record arrives, the new token could be anyone's, so nothing is told. Afterwards
    // the lookup decides, and not the refusal text that came before.
    only('iUserInfo').error(new ProgressEvent('error'));
    await settled();
    expect(told).toEqual(['listens']);
    TestBed.inject(UserService).saveIUserInfo({ uuid: 'ann' } as UserInfo);
    await settled();
    await lookUp(null);
    expect([told.at(-1), codes()]).toEqual(['error: user-notification-bet-positive', [1]]);
  });

  it('goes out at the odds of the tap when another tab moves them just then, and not with another bet', async () => {
    add(1);
    await settled();
    const key = Object.keys(localStorage).find((name) => name.endsWith('/ticket0')) ?? '';
    const held = localStorage.getItem(key) ?? '';
    const playWhile = async (slip: string) => {
      void service.saveTicket(false, true, false, null);
      // Written right after the tap, while the pay-in is still waiting on its first steps. The
      // event is sent by hand, since a browser gives it only to other tabs.
      localStorage.setItem(key, slip);
      window.dispatchEvent(new StorageEvent('storage', { key }));
      await settled();
      return requests('saveTicketForUser').map(sentSlip);
    };
    const moved = held.replaceAll('\\"odd\\":2,', '\\"odd\\":3,');
    // Guards the search text: the slip is JSON within JSON, hence the escaped quotes, and a miss
    // would leave the case testing nothing.
    expect(moved).not.toBe(held);
    // A stake of 50 instead of 5 makes it another bet, so nothing goes out. A moved odd doesn't,
    // and the request below still carries the 2 of the tap.
    expect(await playWhile(held.replaceAll('\\"payin\\":5', '\\"payin\\":50'))).toEqual([]);
    service.payInChange('5');
    await settled();
    expect(await playWhile(moved)).toMatchObject([{ systems: [{ matches: [{ tipTypes: [{ odd: 2 }] }] }] }]);
  });

  it('takes only the bet of the builder off the slip', async () => {
    add(1);
    service.setBetBuilder({ betBuilderData: { any: 'thing' }, matchCode: 7 }, 20);
    const request = await play(true);
    expect(sentSlip(request)).toMatchObject({ betBuilderData: { any: 'thing' }, payin: 20, matchCode: 7 });
    await answer(request, { payInResponse: 'AUTHORIZATION_REQUIRED' });
    expect(told).toEqual(['listens', 'waits']);
    // Match 1 stays with the starting stake of 1, which at odd 2 gives 2.
    expect([codes(), service.getTicket()]).toMatchObject([[1], { payin: 1, betBuilder: null, maxWin: 2 }]);
  });

  it('tells an earlier bet of the builder from the one that has taken its place', async () => {
    service.setBetBuilder({ betBuilderData: 'first', matchCode: 7 }, 20);
    (await play(true)).error(new ProgressEvent('error'));
    await settled();
    await lookUp(undefined);
    service.setBetBuilder({ betBuilderData: 'second', matchCode: 7 }, 20);
    void service.saveTicket(false, true, true, null);
    await settled();
    // The tap for the second bet first asks after the open one. That is with the trader, so the
    // second is not sent.
    await lookUp(1, { payIn: 20, status: 0 });
    expect([told.at(-1), requests('saveTicket')]).toEqual(['waits', []]);
    decide({ word: 'refused' });
    await settled();
    expect(told.at(-1)).toMatch(/^error: ticket.earlier_refused<br><br><b>ticket.stake: 20.00 /);
    expect(service.getTicket().betBuilder?.betBuilderData).toBe('second');
  });

  it.each([
    [2, 'second'],
    [3, undefined],
  ])('knows by its odd of %s which bet of the builder was taken', async (maxTotalOdd, held) => {
    // Both bets share stake, match and uuid; only the price tells them apart in the platform's
    // record.
    const build = (Price: number, name: string) => {
      service.setBetBuilder({ betBuilderData: { BetBuilder: { Price }, name }, matchCode: 7 }, 20);
    };
    build(2, 'first');
    (await play(true)).error(new ProgressEvent('error'));
    await settled();
    await lookUp(null);
    build(3, 'second');
    void service.saveTicket(false, true, true, null);
    await settled();
    await lookUp(null);
    await answer(only('saveTicketForUser'), { payInResponse: 'ACCEPTED' });
    // The acceptance speaks for the uuid and not for a certain bet. At odd 2 the first was taken
    // and the second stays on the slip; at 3 the second was taken and leaves it.
    await lookUp(1, { payIn: 20, maxTotalOdd });
    expect(service.getTicket().betBuilder?.betBuilderData).toEqual(
      held && { BetBuilder: { Price: 3 }, name: held },
    );
  });

  it('lets the platform say what a visitor with a bet of the builder is missing', async () => {
    void TestBed.inject(AuthStateService).saveToken(null, null, null, null);
    service.setBetBuilder({ betBuilderData: 'any', matchCode: 7 }, 20);
    await answer(await play(true), { payInResponse: 'REFUSED', message: 'Sign in' });
    (await play(true)).error(new ProgressEvent('error'));
    await settled();
    expect(told).toEqual(['error: Sign in', 'warning: ticket.payin_not_sent']);
    // No lookup follows the lost reply either, because a visitor's request can't have made a
    // ticket.
    expect(requests('')).toEqual([]);
  });
});
