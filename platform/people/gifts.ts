/*
 * Keeps the players' gifts in memory and leads them from GRANTED through ACTIVATED to USED. The
 * routes call `shownTo`, `activate`, `use` and `assign`, and turn the key of a refusal into a
 * message in the caller's language. `pays` only judges whether a gift fits a ticket; `mark` is
 * what changes its status. New gifts go through `give` and changes through `change`, which replace
 * the list instead of editing it and then notify the player.
 */
import { randomUUID } from 'node:crypto';
import type { ZorbResponse } from '../../src/app/core/http/zorb-response';
import type { Gift, GiftBonus } from '../../src/app/profile/gifts/gift';
import { languageOf, Words, wordsIn } from '../language';
import { Call, forPlayer, PLATFORM, Routes } from '../routing';
import type { Money } from '../tickets/money';
import { matchesOf, Slip } from '../tickets/ticket';
import type { World } from '../world';
import type { Player } from './accounts';
import { demoGifts, GiftDetails, PROMO_CODE, promoGift, TicketBonus } from './demo-gifts';

const DAY = 24 * 3_600_000;

const words = {
  notNow: ['This gift can’t be activated now.', 'Ovaj poklon sada ne može da se aktivira.'],
  late: ['This gift has expired.', 'Ovaj poklon je istekao.'],
  wrongCode: ['There is no gift for this code.', 'Za ovaj kod nema poklona.'],
  usedCode: ['You have used this code already.', 'Ovaj kod ste već iskoristili.'],
} satisfies Record<string, Words>;

/**
 * Methods return the key, not the text, because they don't know the caller's language; `answer`
 * looks it up.
 */
type Refused = keyof typeof words;

/** What the operator has given to its players. */
export class Gifts {
  private readonly gifts = new Map<Player, Gift[]>();
  private readonly demo: Player | undefined;

  constructor(private readonly world: World) {
    // Read once, so the accounts have to exist before the gifts do. Without players there is no
    // demo player.
    this.demo = world.accounts.players[0];
  }

  of(player: Player): Gift[] {
    // Only now: they are for matches, and those come after the players.
    if (player === this.demo && !this.gifts.has(player)) {
      // The empty list has to be stored first: `give` calls `of` again, which would otherwise
      // start filling the list once more, without end.
      this.gifts.set(player, []);
      for (const details of demoGifts(this.world)) this.give(player, details);
    }
    return this.gifts.get(player) ?? [];
  }

  /** As the player sees them. */
  shownTo(player: Player): Gift[] {
    // Looked up at each call and not stored in the gift, so a new deposit counts at once.
    const lastDeposit = this.lastDeposit(player);
    return this.of(player).map((gift) => (gift.giftType === 'LD' ? { lastDeposit, ...gift } : gift));
  }

  /** A ticket for 5 EUR, unless the details say otherwise. */
  give(player: Player, details: GiftDetails): Gift {
    // The details come last and win over the defaults, even where they hold an explicit undefined.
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

  /** Books the bonus, or lets the gift pay for a ticket from now on. Null when all went well. */
  activate(player: Player, uuid: string | undefined, bonusId: number): Refused | null {
    // Taken from `shownTo` and not from `of`, because the bonus below is counted on the
    // `lastDeposit` that only `shownTo` adds.
    const gift = this.shownTo(player).find((one) => one.uuid === uuid);
    const bonus = gift?.bonuses.find(({ id }) => id === bonusId);
    // A gift with bonuses needs one of them chosen. A missing `bonusId` arrives as NaN, which
    // equals no id, and so is refused.
    if (gift?.status !== 'GRANTED' || (gift.bonuses.length > 0 && !bonus)) return 'notNow';
    if ((gift.activateBefore ?? Infinity) < this.world.clock.now()) return 'late';
    if (gift.giftType === 'LD') {
      // The amount is 0 when there is no deposit or it is below the minimum. The gift then stays
      // GRANTED, so the player can try again after a larger deposit.
      const amount = bonus ? bonusOn(gift.lastDeposit?.amount ?? 0, bonus) : 0;
      if (amount === 0) return 'notNow';
      const account = bonus?.accountType === 'FB' ? 'freeBets' : 'balance';
      // The mark `BON` keeps this booking from counting as a deposit, both in `lastDeposit` below
      // and in the deposit limits.
      this.world.accounts.book(player, account, amount, { payment: 'BON' });
    }
    // What the chosen bonus states replaces the gift's own terms: a bonus of 10 with a
    // `minTotalOdd` of 3 sets both, while one of 5 without an odd leaves the gift's odd as it was.
    const { bonusAmount = gift.amount, minTotalOdd = gift.minTotalOdd }: Partial<TicketBonus> = bonus ?? {};
    this.change(player, gift.uuid, { status: 'ACTIVATED', amount: bonusAmount, minTotalOdd });
    return null;
  }

  /** Spins are played by their game. */
  use(player: Player, uuid: string | undefined): Refused | null {
    const gift = this.of(player).find((one) => one.uuid === uuid);
    if (gift?.status !== 'ACTIVATED' || !gift.bonuses[0]?.freeSpins) return 'notNow';
    this.mark(player, gift.uuid, 'USED');
    return null;
  }

  assign(player: Player, code: string | undefined): Refused | null {
    // Upper and lower case are alike here, so `vexlor10` works too.
    if (code?.toUpperCase() !== PROMO_CODE) return 'wrongCode';
    const details = promoGift(this.world);
    // The status doesn't matter, so a gift that is used up or expired still blocks a second one.
    if (this.of(player).some(({ giftCode }) => giftCode === details.giftCode)) return 'usedCode';
    const { name } = this.give(player, details);
    this.world.notifications.push(player, {
      notificationType: 'IUSER_GIFT',
      title: 'Gift',
      body: `You have a gift: ${name ?? ''}.`,
    });
    return null;
  }

  /** Whether a gift pays for a ticket. */
  pays(gift: Gift, slip: Slip, { combinations, maxOdd }: Money): boolean {
    // The stake has to equal the gift's amount: a gift of 10 doesn't pay for a stake of 5. A gift
    // bound to a match, league or round asks that every match of the slip belongs to it, so one
    // other match is enough to rule it out.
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
    this.change(player, uuid, { status });
  }

  private change(player: Player, uuid: string, details: GiftDetails): void {
    const gifts = this.of(player).map((gift) => (gift.uuid === uuid ? { ...gift, ...details } : gift));
    this.gifts.set(player, gifts);
    this.tell(player);
  }

  private lastDeposit(player: Player): Gift['lastDeposit'] {
    // The search runs from the end, so it relies on the movements being in order of time, oldest
    // first.
    const deposit = this.world.movements
      .of(player)
      .findLast(({ kind, amount }) => 'payment' in kind && kind.payment !== 'BON' && amount > 0);
    return deposit && { amount: deposit.amount, depositDate: deposit.at };
  }

  private tell(player: Player): void {
    this.world.notifications.push(player, { notificationType: 'IUSER_GIFT_CHANGE' });
  }
}

/** Counted in hundredths of a cent, halves up. */
function bonusOn(deposit: number, bonus: GiftBonus): number {
  // A deposit of 33.33 at 20 % gives 666.6 cents and so 6.67. The cap comes last: 400 at 20 %
  // would be 80, and a `maxBonus` of 50 makes it 50.
  const { minDeposit = 0, bonusAmount = 0, bonusPercent = 0, maxBonus = Infinity } = bonus;
  if (deposit < minDeposit) return 0;
  const cents = Math.round(bonusAmount * 100) + Math.round(deposit * 100 * bonusPercent) / 100;
  return Math.min(Math.floor(cents + 0.5) / 100, maxBonus);
}

export const byHand = (): string => `The promo code ${PROMO_CODE} brings every player a gift, once.`;

const answer = ({ query }: Call, refused: Refused | null): ZorbResponse => {
  if (!refused) return { zorbResponseStatus: 'OK' };
  const message = wordsIn(languageOf(query.locale), words[refused]);
  return { zorbResponseStatus: 'ERROR', message, data: message };
};

export const routes: Routes = {
  [`GET ${PLATFORM}/profile/gifts.html`]: forPlayer(({ world, player }) => world.gifts.shownTo(player)),
  [`POST ${PLATFORM}/profile/gift/activate.html`]: forPlayer((call) => {
    const { giftUuid, bonusId } = call.query;
    return answer(call, call.world.gifts.activate(call.player, giftUuid, Number(bonusId)));
  }),
  [`POST ${PLATFORM}/profile/gift/use.html`]: forPlayer((call) =>
    answer(call, call.world.gifts.use(call.player, call.query.giftUuid)),
  ),
  [`POST ${PLATFORM}/profile/assignPromoGift.html`]: forPlayer((call) =>
    answer(call, call.world.gifts.assign(call.player, call.query.promoCode)),
  ),
};
