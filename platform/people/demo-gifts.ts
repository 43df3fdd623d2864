/*
 * Describes gifts as partial ones, whose gaps `Gifts.give` fills with its defaults. `forMatch`
 * picks a match from the current offer and is the base of both match gifts; it is spread first, so
 * that the fields written after it win. Deadlines count from the world's clock at the moment of
 * the call.
 */
import type { Gift, GiftBonus } from '../../src/app/profile/gifts/gift';
import { pageAddress } from '../outside/pages';
import { PLATFORM } from '../routing';
import type { World } from '../world';

const DAY = 24 * 3_600_000;

/** Brings `promoGift`, once to each player. */
export const PROMO_CODE = 'VEXLOR10';

export type GiftDetails = Partial<Gift>;

/** Pays the stake of a ticket with this odd. */
export type TicketBonus = GiftBonus & { minTotalOdd?: number };

/**
 * The player's choice comes back as the `id`. The first has no `minTotalOdd`, so activating it
 * keeps the gift's own.
 */
const choices: TicketBonus[] = [
  { id: 1, title: '5 EUR for any ticket', bonusAmount: 5 },
  { id: 2, title: '10 EUR for a total odd of 3 or more', bonusAmount: 10, minTotalOdd: 3 },
];

/** For a match some days ahead, so that it doesn't kick off before the player has read of it. */
function forMatch({ offer, clock }: World): GiftDetails {
  // Without a match more than a day ahead, the last top match serves whatever its time. An empty
  // offer gives a `matchCode` of null, which ties the gift to no match.
  const match = offer.top().findLast(({ kickOff }) => kickOff > clock.now() + DAY) ?? offer.top().at(-1);
  return {
    giftType: 'BT',
    status: 'GRANTED',
    minTotalOdd: 0,
    matchCode: match?.matchCode ?? null,
    description: match && `For a ticket with ${match.home.name} against ${match.away.name}.`,
    bonuses: choices,
  };
}

export const promoGift = (world: World): GiftDetails => ({
  ...forMatch(world),
  giftCode: 'PROMO-CODE',
  name: 'Match of the week',
  activateBefore: world.clock.now() + 7 * DAY,
  promoUrl: `${PLATFORM}/img/vexlor/icimage_301.svg`,
  targetUrl: pageAddress('promotions'),
});

/** One of each kind. */
export function demoGifts(world: World): GiftDetails[] {
  const now = world.clock.now();
  const league = world.offer.top()[0]?.league;
  // The empty object takes all of its fields from the defaults. The gifts that aren't a ticket
  // write out `amount: undefined`, because leaving it out would give them the default 5.
  return [
    {},
    { ...forMatch(world), giftCode: 'TWO-WAYS', name: 'One match, two ways', activateBefore: now + 5 * DAY },
    {
      giftCode: 'LEAGUE',
      name: `${league?.name ?? ''} free bet`,
      description: 'We pay the stake of a ticket with matches of this league only.',
      status: 'GRANTED',
      minTotalOdd: 0,
      leagueId: league?.id ?? null,
      leagueSport: league?.sport,
      activateBefore: now + 3 * DAY,
    },
    {
      giftCode: 'WEEKEND',
      giftType: 'LD',
      status: 'GRANTED',
      name: 'Weekend bonus',
      description: 'A bonus on your last deposit.',
      amount: undefined,
      activateBefore: now + 6 * DAY,
      bonuses: [
        { id: 1, title: '20 % for bets, up to 50 EUR', bonusPercent: 20, maxBonus: 50, accountType: 'FB' },
        { id: 2, title: '10 % for the casino, up to 100 EUR', bonusPercent: 10, maxBonus: 100 },
      ],
    },
    {
      giftCode: 'SPINS',
      giftType: 'FS',
      name: '20 free spins in Ember Fox',
      description: 'Each spin is worth 0.10 EUR.',
      amount: undefined,
      targetUrl: pageAddress('games'),
      useBefore: now + 4 * DAY,
      bonuses: [{ id: 1, title: '20 free spins', freeSpins: 20, fsCampaignId: 'EMBER-20' }],
    },
  ];
}
