import { randomUUID } from 'node:crypto';
import type { Gift } from '../../src/app/profile/gift';
import type { Player } from './accounts';
import { forPlayer, PLATFORM, Routes } from '../routing';
import type { Money } from '../tickets/money';
import { matchesOf, Slip } from '../tickets/ticket';
import type { World } from '../world';

const DAY = 24 * 3_600_000;

/** What the operator has given to its players. */
export class Gifts {
  private readonly gifts = new Map<Player, Gift[]>();

  constructor(private readonly world: World) {
    const [demo] = world.accounts.players;
    if (demo) this.give(demo, {});
  }

  of(player: Player): Gift[] {
    return this.gifts.get(player) ?? [];
  }

  /** A ticket for 5 EUR, unless the details say otherwise. */
  give(player: Player, details: Partial<Gift>): Gift {
    const gift: Gift = {
      uuid: randomUUID(),
      giftCode: 'FIRST-TICKET',
      giftType: 'BT',
      status: 'ACTIVATED',
      name: 'A ticket on us',
      description: 'We pay the stake of a ticket with a total odd of 2.00 or more.',
      useBefore: this.world.clock.now() + 7 * DAY,
      amount: 5,
      minTotalOdd: 2,
      matchCode: null,
      leagueId: null,
      bonuses: [],
      ...details,
    };
    this.gifts.set(player, [...this.of(player), gift]);
    this.tell(player);
    return gift;
  }

  /** Whether a gift pays for a ticket. */
  pays(gift: Gift, slip: Slip, { combinations, maxOdd }: Money): boolean {
    const fixtures = matchesOf(slip).map(({ fixture }) => fixture);
    return (
      gift.status === 'ACTIVATED' &&
      gift.giftType === 'BT' &&
      gift.amount === slip.stake &&
      (gift.useBefore ?? Infinity) > this.world.clock.now() &&
      combinations === 1 &&
      (gift.minTotalOdd ?? 0) <= maxOdd &&
      (!gift.matchCode || fixtures.every(({ matchCode }) => matchCode === gift.matchCode)) &&
      (!gift.leagueId || fixtures.every(({ league }) => league.id === gift.leagueId)) &&
      (!gift.round || fixtures.every(({ round }) => round === gift.round))
    );
  }

  /** Uses a gift up, or gives it back. */
  mark(player: Player, uuid: string, status: Gift['status']): void {
    const gifts = this.of(player).map((gift) => (gift.uuid === uuid ? { ...gift, status } : gift));
    this.gifts.set(player, gifts);
    this.tell(player);
  }

  private tell(player: Player): void {
    this.world.notifications.push(player, { notificationType: 'IUSER_GIFT_CHANGE' });
  }
}

export const routes: Routes = {
  [`GET ${PLATFORM}/profile/gifts.html`]: forPlayer(({ world, player }) => world.gifts.of(player)),
};
