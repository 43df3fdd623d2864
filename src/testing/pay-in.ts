import { HttpTestingController, TestRequest } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import type { AlertButton } from '@ionic/core';
import { MenuController } from '@ionic/angular/menu-controller';
import { NavController } from '@ionic/angular/nav-controller';
import { settled, startClient } from './core';
import { esMatch } from './offer';
import { keepDevice, parameters } from './ticket';
import { Overlays } from '../app/core/overlays/overlays.service';
import { AuthStateService } from '../app/core/session/auth-state.service';
import { UserInfo } from '../app/core/session/user-info';
import { UserService } from '../app/core/session/user.service';
import { getMatchesAsArray } from '../app/ticket/slip/ticket';
import { TicketService } from '../app/ticket/ticket.service';
import { TicketHelperService } from '../app/ticket/alerts/ticket-helper.service';
import { Outcome, TicketAuthHelperService } from '../app/ticket/authorization/ticket-auth-helper.service';
import { PayInParts } from '../app/ticket/pay-in/pay-in-parts.service';
import { PayinResponse } from '../app/ticket/pay-in/pay-in-reply';

/** What the player and the authorisation have been told, in order. */
export const told: unknown[] = [];
/**
 * Belongs to the latest alert only: an alert given no buttons sets this back to undefined.
 */
export let buttons: AlertButton[] | undefined;
/** The trader's answer, and one that comes after the player has read a warning. */
export let decide: (outcome: Outcome) => void;
export let decideLate: (outcome: Outcome) => void;

const alerts: Partial<Record<keyof TicketHelperService, unknown>> = {
  ticketAlert: (_header: string, message: string, kind: string, given?: AlertButton[]) => {
    told.push(`${kind}: ${message}`);
    buttons = given;
    return Promise.resolve({ dismiss: () => told.push('gives way') });
  },
  setTicketUuidInProcessing: () => undefined,
  setIsFreebetInProcessing: () => undefined,
};

const authorization: Partial<Record<keyof TicketAuthHelperService, unknown>> = {
  listenForOutcome: () => told.push('listens'),
  stopListening: () => undefined,
  isRefused: () => false,
  // The promise stays pending until the test calls `decide`, which does not exist before this has
  // run. A second call replaces `decide`, and the earlier promise can then no longer be resolved
  // through it.
  handleAuthorizationRequired: () => {
    told.push('waits');
    return new Promise((resolve) => (decide = resolve));
  },
  lateOutcome: () => new Promise((resolve) => (decideLate = resolve)),
};

let http: HttpTestingController;
export let service: TicketService;

export async function start(player = 'ann'): Promise<void> {
  TestBed.resetTestingModule();
  // Read before `startClient` and written back before the services are injected below, so a second
  // `start` acts like a reopened app on the same device.
  const restore = keepDevice();
  const parameterValueMap = parameters({
    BET_MAX_BROJ_UTAKMICA: 9,
    BET_MAX_BROJ_KOMBINACIJA: 3,
    BET_MINIMALNA_UPLATA: 1,
    ZORB_DEFAULT_PAYIN: 5,
  });
  const quiet = { close: () => Promise.resolve(true), toggle: () => Promise.resolve(true) };
  http = startClient({ parameterValueMap }, [
    { provide: TicketHelperService, useValue: alerts },
    { provide: TicketAuthHelperService, useValue: authorization },
    { provide: MenuController, useValue: quiet },
    { provide: NavController, useValue: {} },
    { provide: Overlays, useValue: { toast: () => undefined } },
  ]);
  restore();
  TestBed.inject(UserService).saveIUserInfo({ uuid: player } as UserInfo);
  void TestBed.inject(AuthStateService).saveToken('token', null, null, null);
  service = TestBed.inject(TicketService);
  await TestBed.inject(PayInParts).load();
  await settled();
  // The tick runs pending effects and change detection; the second wait lets the work they begin
  // finish.
  TestBed.tick();
  await settled();
}

const kickOffTime = Date.now() + 3_600_000;
export const add = (matchCode: number, tipType = 1) => {
  service.addPrematchTipToTicket(tipType, 2, null, esMatch({ matchCode, kickOffTime }), null);
};
export const codes = () => getMatchesAsArray(service.getTicket()).map(({ code }) => code);

/**
 * `match` also takes what it finds off the pending list, so asking again for the same path gives
 * only newer requests.
 */
export const requests = (path: string): TestRequest[] => http.match(({ url }) => url.includes(path));
export const only = (path: string): TestRequest => {
  const [found, ...others] = requests(path);
  // Three matches report "2 requests too many"; no match reports 0.
  if (!found || others.length > 0) throw new Error(`${others.length} requests too many, or none: ${path}`);
  return found;
};
export const formOf = (request: TestRequest) => new URLSearchParams(String(request.request.body));
export const sentSlip = (request: TestRequest) =>
  JSON.parse(formOf(request).get('tjson') ?? formOf(request).get('bbt') ?? '') as { uuid: string };

export async function play(betBuilder = false): Promise<TestRequest> {
  // Not awaited, because the request gets its reply only after this helper has returned it.
  void service.saveTicket(false, true, betBuilder, null);
  await settled();
  return only('saveTicketForUser');
}
export async function answer(request: TestRequest, reply: PayinResponse): Promise<void> {
  request.flush(reply);
  await settled();
}
export async function lookUp(creationDate: number | null | undefined, record = {}): Promise<void> {
  const request = only('getTicketByUuid');
  // Undefined stands for a failed connection, whereas null is a successful reply whose
  // `creationDate` is null. Fields in `record` are spread last and win.
  if (creationDate === undefined) request.error(new ProgressEvent('error'));
  else request.flush({ ITicket: { creationDate, ...record } });
  await settled();
}
