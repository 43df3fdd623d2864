import type { Gift } from '../../src/app/profile/gift';
import type { World } from '../world';
import type { Verdict } from './by-hand';
import type { CashOutPlan } from './cash-out';
import type { Plan } from './pay-in';

/** How tests steer what happens to tickets. */
export const ticketCommands = {
  /** What the next pay-in gets; several in a row are taken one by one. */
  nextPayIn: (world: World, details: unknown): void => {
    world.tickets.payIns.plans.push(details as Plan);
  },

  /** The trader decides about a ticket, or about the one that has waited longest. */
  decide: (world: World, details: unknown): { found: boolean } => {
    const { uuid, ...verdict } = details as Verdict & { uuid?: string };
    const ticket = uuid ? (world.tickets.find(uuid) ?? undefined) : undefined;
    return { found: world.tickets.trader.decide(verdict, ticket) };
  },

  nextCashOut: (world: World, details: unknown): void => {
    world.tickets.cashOuts.plans.push(details as CashOutPlan);
  },

  /** Ends a match with a result: goals and points, or sets. Its tickets settle at once. */
  endMatch: (world: World, details: unknown): void => {
    const { matchCode, home, away } = details as { matchCode: number; home: number; away: number };
    world.offer.end(matchCode, [home, away]);
    world.live.refresh();
    world.tickets.refresh();
  },

  gift: (world: World, details: unknown): Gift => {
    const { username, ...gift } = details as Partial<Gift> & { username: string };
    return world.gifts.give(world.accounts.named(username), gift);
  },
};
