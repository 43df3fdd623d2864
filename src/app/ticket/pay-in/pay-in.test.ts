import { HttpTestingController, TestRequest } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import type { AlertButton } from '@ionic/core';
import { MenuController } from '@ionic/angular/menu-controller';
import { NavController } from '@ionic/angular/nav-controller';
import { settled, startClient } from '../../../testing/core';
import { esMatch } from '../../../testing/offer';
import { keepDevice, parameters } from '../../../testing/ticket';
import { AppConfig } from '../../core/config/app-config';
import { Overlays } from '../../core/overlays/overlays.service';
import { AuthStateService } from '../../core/session/auth-state.service';
import { UserInfo } from '../../core/session/user-info';
import { UserService } from '../../core/session/user.service';
import { getMatchesAsArray } from '../slip/ticket';
import { TicketService } from '../ticket.service';
import {
  AwaitedBet,
  TICKET_ALERTS,
  TICKET_AUTHORIZATION,
  TicketAlerts,
  TicketAuthorization,
} from './pay-in-neighbours';
import { oddChangeOf, PayinResponse } from './pay-in-reply';

/** What the player and the authorisation have been told, in order. */
const told: unknown[] = [];
let buttons: AlertButton[] | undefined;
let decide: (isTold: boolean) => void;

class Alerts implements TicketAlerts {
  ticketAlert(_header: string, message: string, kind: string, given?: AlertButton[]): void {
    told.push(`${kind}: ${message}`);
    buttons = given;
  }
  expressTicketAlert = () => undefined;
  setTicketUuidInProcessing = () => undefined;
  setIsFreebetInProcessing = () => undefined;
}

class Authorization implements TicketAuthorization {
  listenForOutcome = () => told.push('listens');
  stopListening = () => told.push('stops');
  handleAuthorizationRequired(_uuid: string, isBetBuilder: boolean, bet: AwaitedBet): Promise<boolean> {
    const { isEarlier, matches, stake, decision } = bet;
    const which = isEarlier ? ` for ${matches.join()} at ${stake}` : isBetBuilder ? ' for the builder' : '';
    told.push((decision ?? 'waits') + which);
    return new Promise((resolve) => (decide = resolve));
  }
  tellOnceKnown = () => {
    told.push('warned');
    return new Promise<void>(() => undefined);
  };
  sendTicketPayedInSuccessfully = () => told.push('placed');
}

let http: HttpTestingController;
let service: TicketService;

async function start(player = 'ann'): Promise<void> {
  TestBed.resetTestingModule();
  const restore = keepDevice();
  const parameterValueMap = parameters({
    BET_MAX_BROJ_UTAKMICA: 9,
    BET_MAX_BROJ_KOMBINACIJA: 3,
    BET_MINIMALNA_UPLATA: 1,
    ZORB_DEFAULT_PAYIN: 5,
  });
  const quiet = { close: () => Promise.resolve(true), toggle: () => Promise.resolve(true) };
  http = startClient({ parameterValueMap }, [
    Alerts,
    Authorization,
    { provide: TICKET_ALERTS, useValue: () => Promise.resolve(Alerts) },
    { provide: TICKET_AUTHORIZATION, useValue: () => Promise.resolve(Authorization) },
    { provide: MenuController, useValue: quiet },
    { provide: NavController, useValue: {} },
    { provide: Overlays, useValue: { toast: () => undefined } },
  ]);
  restore();
  TestBed.inject(UserService).saveIUserInfo({ uuid: player } as UserInfo);
  void TestBed.inject(AuthStateService).saveToken('token', null, null, null);
  service = TestBed.inject(TicketService);
  await settled();
  TestBed.tick();
  await settled();
}

const kickOffTime = Date.now() + 3_600_000;
const add = (matchCode: number, tipType = 1) => {
  service.addPrematchTipToTicket(tipType, 2, null, esMatch({ matchCode, kickOffTime }), null);
};
const codes = () => getMatchesAsArray(service.getTicket()).map(({ code }) => code);

const requests = (path: string): TestRequest[] => http.match(({ url }) => url.includes(path));
const only = (path: string): TestRequest => {
  const [found, ...others] = requests(path);
  if (!found || others.length > 0) throw new Error(`${others.length} requests too many, or none: ${path}`);
  return found;
};
const formOf = (request: TestRequest) => new URLSearchParams(String(request.request.body));
const sentSlip = (request: TestRequest) =>
  JSON.parse(formOf(request).get('tjson') ?? formOf(request).get('bbt') ?? '') as { uuid: string };

async function play(betBuilder = false): Promise<TestRequest> {
  void service.saveTicket(false, true, betBuilder, null);
  await settled();
  return only('saveTicketForUser');
}
async function answer(request: TestRequest, reply: PayinResponse): Promise<void> {
  request.flush(reply);
  await settled();
}
async function lookUp(creationDate: number | null | undefined, record = {}): Promise<void> {
  const request = only('getTicketByUuid');
  if (creationDate === undefined) request.error(new ProgressEvent('error'));
  else request.flush({ ITicket: { creationDate, ...record } });
  await settled();
}

beforeEach(async () => {
  localStorage.clear();
  await start();
  told.length = 0;
  vi.spyOn(console, 'error').mockImplementation(() => undefined);
});

describe('a pay-in', () => {
  it('goes out once, and an accepted slip makes room for a new one', async () => {
    add(1);
    const paid: unknown[] = [];
    service.getTicketPayedInSuccessfully().subscribe(({ maxWin }) => paid.push(maxWin));
    void service.saveTicket(false, true, false, null);
    const request = await play();
    expect([...formOf(request).keys()]).toEqual(['tjson', 'c', 'freeBet', 'expressTicketEnable']);
    expect(sentSlip(request)).toMatchObject({ payin: 5, giftUuid: null, apiVersion: 'v3' });
    service.newTicket();
    expect([codes(), service.saveTicketInProgress]).toEqual([[1], true]);

    await answer(request, { payInResponse: 'accepted', message: 'Good luck' });
    expect(told).toEqual(['listens', 'stops', 'placed', 'success: Good luck']);
    expect([codes(), service.getTicket().payin, service.saveTicketInProgress, paid]).toEqual([
      [],
      1,
      false,
      [10],
    ]);

    void buttons?.[1]?.handler?.(undefined);
    add(2);
    service.copyTicketFromLast();
    expect([codes(), service.getTicket().payin]).toEqual([[1], 5]);

    await TestBed.inject(AuthStateService).saveToken(null, null, null, null);
    TestBed.tick();
    await settled();
    expect(service.showPreviousTicket()).toBe(false);
  });

  it('asks for a stake and for no more combinations than are taken', async () => {
    add(1);
    service.payInChange('');
    await service.saveTicket(false, true, false, null);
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
    await TestBed.inject(UserService).clearIUserInfo();
    for (const reply of [null, { uuid: 'ann' }]) {
      void service.saveTicket(false, true, false, null);
      await settled();
      only('iUserInfo').flush(reply);
      await settled();
    }
    expect(told).toEqual(['warning: ticket.payin_not_sent', 'listens']);
    only('saveTicketForUser').error(new ProgressEvent('error'));
    await settled();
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
    const changed = { message: 'New odd', messageCode: 1003, messageParams: ['', '2', '2', '2.5', '1'] };
    const ofMatches = { payInResponse: 'REFUSED', transactionErrorMessages: { 2: [changed], 9: [changed] } };
    await answer(await play(), ofMatches);
    expect([scrolled, service.getMatchFromTicket(2)?.messages]).toEqual([[2], [changed]]);

    const change = oddChangeOf(changed);
    if (change) service.oddCorrectionOnTicket(change.matchCode, change.betPickCode, change.odd);
    service.removeMessageByIndex(2, 0);
    expect(service.getMatchFromTicket(2)).toMatchObject({ messages: [], tipTypes: [{ odd: 2.5 }] });

    const ofOthers = { transactionErrorMessages: { 9: [changed], 8: [{ ...changed, message: 'First' }] } };
    await answer(await play(), ofOthers);
    const reason = { message: 'No 2 alone', messageCode: 10332, messageParams: ['', '2'] };
    await answer(await play(), reason);
    expect(told.filter((one) => String(one).startsWith('error'))).toEqual([
      'error: <div>First</div><div>New odd</div>',
      'error: No Home - Away alone',
    ]);
    expect(codes()).toEqual([1, 2]);
  });

  it('takes only the bet of the builder off the slip', async () => {
    add(1);
    service.setBetBuilder({ betBuilderData: { any: 'thing' }, matchCode: 7 }, 20);
    const request = await play(true);
    expect(sentSlip(request)).toMatchObject({ betBuilderData: { any: 'thing' }, payin: 20, matchCode: 7 });
    await answer(request, { payInResponse: 'AUTHORIZATION_REQUIRED' });
    expect(told).toEqual(['listens', 'waits for the builder']);
    expect([codes(), service.getTicket()]).toMatchObject([[1], { payin: 1, betBuilder: null, maxWin: 2 }]);
  });
});

describe('a pay-in without a reply', () => {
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
    expect(service.saveTicketInProgress).toBe(true);
    await lookUp(1);
    expect([told, codes(), service.saveTicketInProgress]).toEqual([['listens', 'waits'], [], false]);
  });

  it('is given up after the time that a decision may take', async () => {
    add(1);
    const usual = AppConfig.parameterValueMap;
    AppConfig.parameterValueMap = { ...usual, ...parameters({ BET_AUTHORIZATION_TIMEOUT: 0.01 }) };
    const request = await play();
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

    void service.saveTicket(false, true, false, null);
    await settled();
    await lookUp(undefined);
    expect([told.at(-1), requests('saveTicket')]).toEqual(['warning: ticket.payin_unknown', []]);

    void service.saveTicket(false, true, false, null);
    await settled();
    await lookUp(null);
    const again = only('saveTicket');
    expect(sentSlip(again).uuid).toBe(uuid);
    await answer(again, { message: 'No' });
    expect(sentSlip(await play()).uuid).not.toBe(uuid);
  });

  it('is looked up when its player comes back, and by nobody else', async () => {
    add(1);
    await fail();
    await lookUp(undefined);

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
    decide(true);
    await start('ann');
    expect(requests('getTicketByUuid')).toEqual([]);

    add(3);
    await answer(await play(), { payInResponse: 'AUTHORIZATION_REQUIRED' });
    await start('ann');
    await lookUp(null);
    expect(told.at(-1)).toBe('PAYIN_DENIED');
  });

  /** As the platform tells of the bet on the match 1. */
  const first = {
    payIn: 5,
    numOfCombinations: 1,
    ticketStatusSystem: [
      { ticketStatusMatch: [{ code: 1, home: 'Home', away: 'Away', ticketStatusTipType: [{ code: 1 }] }] },
    ],
  };

  it.each<[string, () => void, string, number[]]>([
    ['an odd has moved', () => service.oddCorrectionOnTicket(1, 1, 2.5), 'waits', []],
    ['the same bet is made again', () => (service.newTicket(), service.payInChange(5), add(1)), 'waits', []],
    ['the slip is empty', () => service.newTicket(), '', []],
    ['the stake is another', () => service.payInChange(50), 'waits for Home – Away at 5', [1]],
    ['a match has joined', () => add(2), 'waits for Home – Away at 5', [1, 2]],
    ['another bet is made', () => (service.newTicket(), add(3)), 'waits for Home – Away at 5', [3]],
  ])('takes only what was sent off the slip when %s', async (_, change, outcome, left) => {
    add(1);
    const uuid = await fail();
    await lookUp(undefined);
    change();
    void service.saveTicket(false, true, false, null);
    await settled();
    if (!outcome) return;
    await lookUp(1, first);
    expect([told.at(-1), codes()]).toEqual([outcome, left]);
    if (left.length > 0) expect(sentSlip(await play()).uuid).not.toBe(uuid);
  });

  it('may be answered for when another bet has gone out under its uuid', async () => {
    add(1);
    const uuid = await fail();
    await lookUp(null);
    service.payInChange(50);
    const playAgain = async () => {
      void service.saveTicket(false, true, false, null);
      await settled();
      await lookUp(null);
      return only('saveTicket');
    };
    const second = await playAgain();
    expect(sentSlip(second)).toMatchObject({ uuid, payin: 50 });
    await answer(second, { payInResponse: 'ACCEPTED', message: 'Good luck' });
    await lookUp(1, first);
    expect([told.at(-1), codes()]).toEqual(['BET for Home – Away at 5', [1]]);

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
    const damaged = [null, 5, { uuid }, { uuid, player: 'ann', ticketIndex: 0, sent: [null, { slip: '{' }] }];
    localStorage.setItem('open-pay-ins', JSON.stringify(damaged));
    await start();
    await lookUp(1);
    expect([told.at(-1), codes()]).toEqual(['waits', []]);
  });
});
