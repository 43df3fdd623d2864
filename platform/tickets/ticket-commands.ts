import type { Gift } from '../../src/app/profile/gifts/gift';
import { command } from '../command';
import type { Verdict } from './by-hand';
import type { CashOutPlan } from './cash-out';
import type { Plan } from './pay-in';

/** How tests steer what happens to tickets. */
export const commands = {
  /** What the next pay-in gets; several in a row are taken one by one. */
  nextPayIn: command(
    {
      answer: true,
      payInResponse: true,
      message: true,
      messageCode: true,
      messageParams: true,
      transactionErrorMessages: true,
      expressTicket: true,
      ticket: true,
    },
    ({ steering, tickets }, plan: Plan) => {
      steering.add(tickets.payIns.plans, plan);
    },
  ),

  /** The trader decides about a ticket, or about the one that has waited longest; `unheard` while the line is down. */
  decide: command(
    { verdict: true, odd: true, value: true, stake: true, without: true, uuid: true, unheard: true },
    ({ broker, tickets }, { uuid, unheard, ...verdict }: Verdict & { uuid?: string; unheard?: boolean }) => {
      if (unheard) broker.cut();
      const ticket = uuid ? (tickets.find(uuid) ?? undefined) : undefined;
      return { found: tickets.trader.decide(verdict, ticket) };
    },
  ),

  nextCashOut: command(
    { answer: true, amount: true, after: true, lasts: true },
    ({ steering, tickets }, plan: CashOutPlan) => {
      steering.add(tickets.cashOuts.plans, plan);
    },
  ),

  /** Ends a match with a result: goals and points, or sets. Its tickets settle at once. */
  endMatch: command(
    { matchCode: true, home: true, away: true },
    (world, { matchCode, home, away }: { matchCode: number; home: number; away: number }) => {
      world.offer.end(matchCode, [home, away]);
      const fixture = world.offer.fixture({ matchCode });
      if (fixture) world.results.follow(fixture);
      world.live.refresh();
      world.results.refresh();
      world.tickets.refresh();
    },
  ),

  /** Gives a player a ticket for 5 EUR, unless the details say otherwise. */
  gift: command(
    {
      username: true,
      uuid: true,
      giftCode: true,
      giftType: true,
      status: true,
      name: true,
      description: true,
      targetUrl: true,
      promoUrl: true,
      activateBefore: true,
      useBefore: true,
      amount: true,
      minTotalOdd: true,
      matchCode: true,
      round: true,
      leagueId: true,
      leagueSport: true,
      lastDeposit: true,
      bonuses: true,
    },
    ({ accounts, gifts }, { username, ...gift }: Partial<Gift> & { username: string }) =>
      gifts.give(accounts.named(username), gift),
  ),
};
