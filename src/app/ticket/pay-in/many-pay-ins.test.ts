import { HttpBackend } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { MenuController } from '@ionic/angular/menu-controller';
import { NavController } from '@ionic/angular/nav-controller';
import type { Player } from '../../../../platform/people/accounts';
import { footballAhead } from '../../../../platform/offer/football-ahead';
import type { Verdict } from '../../../../platform/tickets/by-hand';
import type { Ticket } from '../../../../platform/tickets/ticket';
import type { Random } from '../../../../platform/random';
import { World } from '../../../../platform/world';
import { settled, startClient } from '../../../testing/core';
import { moveClock } from '../../../testing/moved-clock';
import { esMatch } from '../../../testing/offer';
import { after, PlatformLine, Trouble } from '../../../testing/platform-line';
import { keepDevice, parameters } from '../../../testing/ticket';
import { Overlays } from '../../core/overlays/overlays.service';
import { AuthStateService } from '../../core/session/auth-state.service';
import { UserService } from '../../core/session/user.service';
import { NotificationService } from '../../notifications/notification.service';
import { TicketHelperService } from '../alerts/ticket-helper.service';
import { TicketService } from '../ticket.service';
import { openPayIns } from './open-pay-ins';
import { PaidInSlips } from './paid-in-slips.service';
import { PayInParts } from './pay-in-parts.service';

const PAY_INS = 1000;
/** Seconds that the client waits for the platform. */
const PATIENCE = 0.05;
const LATE = 80;
const HOME_WINS = 101;

interface Road extends Trouble {
  /** What the trader says, and after how many milliseconds: perhaps before the reply is back. */
  trader?: [Verdict, number];
  /** The player goes on with another stake when nobody can say what became of the bet. */
  changes?: boolean;
  /** The player signs out this many milliseconds after the tap, and in again. */
  leaves?: number;
  /** The player closes the page this many milliseconds after the tap, and comes back. */
  closes?: number;
  /** The tap at which the session turns out to have ended: the first is 0. The player signs in again. */
  expires?: number;
}

const accept: Verdict = { verdict: 'accept' };
const roads: Road[] = [
  {},
  { request: LATE },
  { reply: 'lost' },
  { reply: LATE },
  { isDoubled: true },
  { isDoubled: true, reply: 'lost' },
  { trader: [accept, 0], reply: 10 },
  { trader: [accept, 5] },
  { trader: [accept, LATE] },
  { trader: [{ verdict: 'refuse' }, 5] },
  { trader: [{ verdict: 'change', stake: 5 }, 5] },
  { trader: [accept, 0], reply: 'lost' },
  { reply: 'lost', isLookUpLost: true, changes: true },
  { request: 'next', changes: true },
  { request: 'next', changes: true, trader: [accept, 5] },
  { leaves: 0 },
  { trader: [accept, 20], leaves: 5 },
  { trader: [accept, 5], leaves: 10 },
  { closes: 0 },
  { request: 5, closes: 1 },
  { reply: 5, closes: 2 },
  { trader: [accept, 10], closes: 5 },
  { expires: 0 },
  { request: 'next', expires: 1 },
];

/** Any of these troubles at the same time, the same ones in every run. */
function mixedRoad(random: Random): Road {
  const oneOf = <T>(...values: T[]): T | undefined => values[Math.floor(random() * values.length)];
  const wait = (): number => Math.floor(random() * LATE * 1.2);
  const verdict = oneOf<Verdict>(accept, accept, { verdict: 'refuse' }, { verdict: 'change', stake: 5 });
  return {
    request: oneOf<Trouble['request']>(0, 0, wait(), 'next'),
    reply: oneOf<Trouble['reply']>(0, wait(), 'lost'),
    isLookUpLost: random() < 0.2,
    isDoubled: random() < 0.2,
    trader: verdict && random() < 0.5 ? [verdict, wait()] : undefined,
    changes: random() < 0.4,
    leaves: random() < 0.1 ? wait() : undefined,
    closes: random() < 0.1 ? wait() : undefined,
    expires: random() < 0.1 ? oneOf(0, 1) : undefined,
  };
}

let world: World;
/** The stake on the slip at the last tap. */
let played = 0;
let player: Player;
/** The tickets of which the player has read that they are placed. */
const toldOf = new Set<string | null>();
/** The tickets that the player has seen and accepted as the trader has changed them. */
const accepted = new Set<string | null>();
/** Stakes that a player took for placed although the ticket has another one; 0 for what was placed and not refused. */
const misled: number[] = [];
let page: Page;

/** The client in an open page, with a player who reads everything and goes on. */
class Page {
  readonly line: PlatformLine;
  readonly tickets: TicketService;
  road: Road = {};
  covers = 0;
  /** Slips that were paid in, less their outcomes. */
  owed = 0;

  constructor() {
    TestBed.resetTestingModule();
    const restore = keepDevice();
    const notifications = (): NotificationService => TestBed.inject(NotificationService);
    this.line = new PlatformLine(
      world,
      player,
      () => this.road,
      (frame) => {
        notifications().sendNotificationMessage(frame);
      },
    );
    const quiet = { close: () => Promise.resolve(true), toggle: () => Promise.resolve(true) };
    const { parameterValueMap } = world.configuration.parameterMaps();
    startClient(
      {
        properties: { context: 'zorb', context_zorb2: 'restapi' },
        parameterValueMap: { ...parameterValueMap, ...parameters({ BET_AUTHORIZATION_TIMEOUT: PATIENCE }) },
      },
      [
        { provide: HttpBackend, useValue: this.line },
        { provide: MenuController, useValue: quiet },
        { provide: NavController, useValue: { navigateRoot: () => Promise.resolve(true) } },
        { provide: Overlays, useValue: this.overlays() },
      ],
    );
    restore();
    this.signIn();
    notifications().initNotifications();
    this.tickets = TestBed.inject(TicketService);
    this.tickets.getTicketPayedInSuccessfully().subscribe(() => this.owed++);
    TestBed.inject(PaidInSlips).outcomes.subscribe(() => this.owed--);
  }

  async leave(): Promise<void> {
    void TestBed.inject(AuthStateService).saveToken(null, null, null, null);
    TestBed.tick();
    await settled();
    this.signIn();
    TestBed.tick();
    await settled();
  }

  tap(): void {
    played = this.tickets.getTicket().payin ?? played;
    this.tickets.saveTicket(false, true, false, null).catch((error: unknown) => {
      if (!this.line.isClosed) throw error;
    });
  }

  close(): void {
    this.line.isClosed = true;
  }

  /** Ends when the player can go on with the slip. */
  async untilFree(): Promise<void> {
    await TestBed.inject(PayInParts).load();
    TestBed.tick();
    await settled();
    const end = Date.now() + 5000;
    while (this.covers > 0 || this.tickets.saveTicketInProgress || this.owed > 0) {
      if (Date.now() > end) throw new Error('The player cannot go on');
      await pass(10);
    }
  }

  private signIn(): void {
    TestBed.inject(UserService).saveIUserInfo(player.info);
    void TestBed.inject(AuthStateService).saveToken('token', null, null, null);
  }

  private overlays(): Partial<Record<keyof Overlays, unknown>> {
    const never = new Promise<never>(() => undefined);
    const cover = () => {
      this.covers++;
      return { dismiss: () => this.covers-- };
    };
    return {
      loading: () => Promise.resolve(cover()),
      toast: ({ message }: { message: string }) => {
        if (this.line.isClosed) return never;
        const told = world.tickets.of(player).find(({ code }) => message.includes(`${code} is placed`));
        if (told) toldOf.add(told.uuid);
        return Promise.resolve({ onDidDismiss: () => Promise.resolve(), dismiss: () => undefined });
      },
      modal: async (_: unknown, { componentProps }: { componentProps: Record<string, string> }) => {
        if (this.line.isClosed) return never;
        const { ticketUuid, kind, message = '' } = componentProps;
        const uuid = TestBed.inject(TicketHelperService).getTicketUuidInProcessing();
        if (kind === 'error' && world.tickets.find(uuid ?? '')?.state === 'open') misled.push(0);
        if (kind === 'success') {
          toldOf.add(uuid);
          const named = /ticket.stake: ([\d.]+)/.exec(message)?.[1];
          const isOfSlip = !/ticket.(earlier|slip_not_placed)/.test(message) && !accepted.has(uuid);
          const placed = world.tickets.find(uuid ?? '');
          const isWrong = named
            ? placed?.slip.stake !== Number(named)
            : isOfSlip && placed && stakeOn(placed) !== played;
          if (isWrong) misled.push(played);
        }
        const ticket = world.tickets.find(ticketUuid ?? '');
        if (ticket) accepted.add(ticket.uuid);
        const data = ticket && world.tickets.trader.answerChange(ticket, true);
        return Promise.resolve({ onDidDismiss: () => Promise.resolve({ data }), dismiss: () => undefined });
      },
    };
  }
}

async function payIn(number: number, road: Road): Promise<void> {
  const [fixture] = footballAhead(world);
  const matchCode = fixture?.matchCode ?? 0;
  const match = esMatch({ matchCode, round: fixture?.round, kickOffTime: fixture?.kickOff });
  page.tickets.addPrematchTipToTicket(HOME_WINS, world.offer.odd(matchCode, HOME_WINS), null, match, null);
  page.tickets.payInChange(stakeOf(number));
  page.road = { ...road, isSignedOut: road.expires === 0 };
  for (let tries = 0; page.tickets.getMatchFromTicket(matchCode); tries++) {
    if (tries > 5) throw new Error(`Nothing becomes of ${number}: ${JSON.stringify(road)}`);
    page.tap();
    page.tap();
    if (page.road.leaves !== undefined) {
      await pass(page.road.leaves);
      await page.leave();
    }
    if (page.road.closes !== undefined) {
      await pass(page.road.closes);
      page.close();
      page = new Page();
    }
    if (road.expires === tries) {
      while (page.tickets.saveTicketInProgress) await pass(10);
      await page.leave();
    }
    await page.untilFree();
    page.road = { isSignedOut: road.expires === tries + 1 };
    if (road.changes && tries === 0) page.tickets.payInChange(stakeOf(number + PAY_INS));
  }
}

const pass = (milliseconds: number) => new Promise((resolve) => setTimeout(resolve, milliseconds));

/** Tells the pay-ins apart on the platform. */
const stakeOf = (number: number): number => (1000 + number) / 100;

const stakeOn = ({ paidIn, slip }: Ticket): number => (paidIn ?? slip).stake;

/** Has the trader decide as the road says, at the latest when the platform's own patience ends. */
function employTrader(): void {
  const { trader, payIns } = world.tickets;
  const ask = trader.ask.bind(trader);
  vi.spyOn(trader, 'ask').mockImplementation((ticket) => {
    ask(ticket, false);
    const [verdict, wait] = page.road.trader ?? [accept, 0];
    after(wait, () => trader.decide(verdict, ticket));
  });
  const take = payIns.take.bind(payIns);
  vi.spyOn(payIns, 'take').mockImplementation((request) => {
    payIns.plans.splice(0, Infinity, { answer: page.road.trader ? 'trader' : 'accept' });
    return take(request);
  });
}

// Loading takes real time, and would look like a line that is down.
beforeAll(async () => {
  await import('../alerts/ticket-helper.service');
  await import('../authorization/ticket-auth-helper.service');
  await import('@ionic/angular/modal-controller');
}, 60_000);

it('places every bet once, tells the player of each, and never holds up the screen', async () => {
  moveClock();
  world = new World();
  player = world.accounts.register({ balance: 100_000 });
  employTrader();
  vi.spyOn(console, 'error').mockImplementation(() => undefined);
  page = new Page();
  await page.untilFree();
  const random = world.random('troubles');
  for (let number = 0; number < PAY_INS; number++)
    await payIn(number, number % 2 > 0 ? mixedRoad(random) : (roads[(number / 2) % roads.length] ?? {}));

  world.clock.jump(60_000);
  world.tickets.refresh();
  await settled();
  const placed = world.tickets.of(player).filter(({ state }) => state === 'open');
  expect(misled).toEqual([]);
  expect(openPayIns.of(player.info.uuid)).toEqual([]);
  expect(placed.filter(({ uuid }) => !toldOf.has(uuid)).map(stakeOn)).toEqual([]);
  const stakes = placed.map(stakeOn);
  expect(stakes.filter((stake, place) => stakes.indexOf(stake) !== place)).toEqual([]);
  expect(placed.length).toBeGreaterThan(PAY_INS * 0.9);
  world.stop();
}, 120_000);
