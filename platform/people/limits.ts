/*
 * Holds players to the limits they set on deposits, stakes and losses, and lets them exclude
 * themselves. Limits are kept by player and by a key of kind and period; `heldBy` is the way to
 * them, because it brings a due change into force before it is read. `against` counts what was
 * spent from the player's movements each time, so there is no running total to keep in step.
 * Exclusion works apart from this, through a refusal on the player that outlives the sessions it
 * ends.
 */
import type { IcParams } from '../../src/app/core/config/app-config';
import type { SentLimits } from '../../src/app/profile/limits/user-limits';
import type { LimitsReply } from '../../src/app/profile/limits/user-limits.service';
import type { ZorbResponse } from '../../src/app/core/http/zorb-response';
import { Language, languageOf, Words, wordsIn } from '../language';
import { forPlayer, PLATFORM, Refusal, Routes } from '../routing';
import { inMoney } from '../tickets/messages';
import type { World } from '../world';
import type { Player } from './accounts';

const DAY = 24 * 3_600_000;

/** By the codes that a change is sent with. */
const KINDS = { d: 'deposite', b: 'betting', l: 'losses' } as const;
/**
 * The periods are rolling lengths that end now, not calendar ones: a month is the last 30 days.
 */
const PERIODS = { d: ['DAY', DAY], w: ['WEEK', 7 * DAY], m: ['MONTH', 30 * DAY] } as const;

type Kind = keyof typeof KINDS;
type Period = keyof typeof PERIODS;

const words = {
  now: ['Your new limit of # holds from now on.', 'Vaš novi limit od # važi od sada.'],
  later: ['Your new limit of # will hold in 24 hours.', 'Vaš novi limit od # važiće za 24 sata.'],
  refused: ['A limit is a whole amount above 0.', 'Limit je ceo iznos iznad 0.'],
  d: [
    'You have set yourself a limit. You can deposit # now.',
    'Postavili ste limit. Sada možete da uplatite #.',
  ],
  b: [
    'You have set yourself a limit. You can stake # now.',
    'Postavili ste limit. Sada možete da uložite #.',
  ],
  l: [
    'You have set yourself a limit. You can lose # now.',
    'Postavili ste limit. Sada možete da izgubite #.',
  ],
  excluded: ['You have excluded yourself from playing.', 'Isključili ste se iz igre.'],
  noPeriod: ['This period is not offered.', 'Ovaj period nije u ponudi.'],
} satisfies Record<string, Words>;

/**
 * The kind comes first and the period second. `of` takes the key apart by position, so each code
 * has to stay a single letter.
 */
type Key = `${Kind}${Period}`;

interface Limit {
  value: number;
  /** What was played before doesn't count. */
  since: number;
  next?: { value: number; at: number };
}

/** How players hold themselves back. */
export class Limits {
  private readonly limits = new Map<Player, Map<Key, Limit>>();

  constructor(private readonly world: World) {}

  of(player: Player): SentLimits {
    const sent: SentLimits = {};
    for (const [key, { value, next }] of this.heldBy(player)) {
      const [kind, period] = [key[0], key[1]] as [Kind, Period];
      const pending = next && { changedValue: next.value, startingFrom: next.at };
      // Periods of one kind are gathered in one object: the keys `bd` and `bw` both end up under
      // `betting`, as DAY and WEEK. Without a pending change the spread adds nothing.
      sent[KINDS[kind]] = { ...sent[KINDS[kind]], [PERIODS[period][0]]: { value, ...pending } };
    }
    return sent;
  }

  /** A lower limit holds at once, a higher one after a day. */
  change(player: Player, kind: Kind, period: Period, value: number): 'now' | 'later' {
    const now = this.world.clock.now();
    const held = this.heldBy(player);
    const limit = held.get(`${kind}${period}`);
    // A first limit isn't higher than anything, so it holds at once.
    const isHigher = limit !== undefined && value > limit.value;
    const next = isHigher ? { value, at: now + DAY } : undefined;
    // `since` survives a change, so lowering or raising a limit doesn't wipe out what was played.
    // A pending raise is replaced by a later one and dropped by a value that isn't higher: with 80
    // held and 150 pending, sending 80 again leaves just 80.
    held.set(`${kind}${period}`, { value: isHigher ? limit.value : value, since: limit?.since ?? now, next });
    return isHigher ? 'later' : 'now';
  }

  /** Why the player can't pay in so much now; null when nothing is against it. */
  againstDeposit(player: Player, amount: number, language: Language): string | null {
    return this.against(player, 'd', amount, language);
  }

  /** The same for a stake, which can be lost. */
  againstStake(player: Player, stake: number, language: Language): string | null {
    // The betting limit is asked first, so its message is the one shown when both stand against
    // the stake.
    return this.against(player, 'b', stake, language) ?? this.against(player, 'l', stake, language);
  }

  private against(player: Player, kind: Kind, amount: number, language: Language): string | null {
    const held = this.heldBy(player);
    const rooms = (Object.keys(PERIODS) as Period[]).flatMap((period) => {
      const limit = held.get(`${kind}${period}`);
      if (!limit) return [];
      // The later of the two moments counts: a limit set an hour ago looks back one hour, not its
      // whole period.
      const from = Math.max(limit.since, this.world.clock.now() - PERIODS[period][1]);
      return [limit.value - this.spent(player, kind, from)];
    });
    // The narrowest period decides. Without a limit of this kind, `Math.min` of nothing is
    // Infinity and no amount is refused; an overdrawn limit leaves 0, not a negative amount. An
    // amount equal to the room still passes.
    const room = Math.max(0, Math.min(...rooms));
    return amount > room ? wordsIn(language, words[kind]).replace('#', inMoney(room)) : null;
  }

  private spent(player: Player, kind: Kind, from: number): number {
    const amounts = this.world.movements
      .of(player)
      .filter(({ at, account }) => at >= from && account === 'balance')
      .flatMap(({ kind: what, amount }) => {
        if (kind === 'd') return 'payment' in what && what.payment !== 'BON' && amount > 0 ? [amount] : [];
        if (!('ticket' in what || 'game' in what)) return [];
        // Stakes are booked as negative amounts and turned round here. For losses the wins stay in
        // and are taken off: -50 and 40 make a loss of 10, but stakes of 50.
        return kind === 'l' || amount < 0 ? [-amount] : [];
      });
    return amounts.reduce((sum, amount) => sum + amount, 0);
  }

  /** As they are now. */
  private heldBy(player: Player): Map<Key, Limit> {
    const held = this.limits.get(player) ?? new Map<Key, Limit>();
    // Stored even when empty, because `change` writes into the map returned here.
    this.limits.set(player, held);
    for (const [key, { since, next }] of held) {
      // The raised value takes over and the pending change goes, while `since` stays.
      if (next && next.at <= this.world.clock.now()) held.set(key, { value: next.value, since });
    }
    return held;
  }
}

const UNITS: Partial<Record<string, number>> = { d: DAY, m: 30 * DAY };

/** Ends the player's sessions, and refuses the next ones until then. */
function exclude(
  { accounts, clock }: World,
  player: Player,
  { period, type }: Partial<Record<string, string>>,
): boolean {
  const unit = UNITS[type ?? ''];
  const length = Number(period) * (unit ?? 0);
  // With `m`, a period of 3 makes 90 days. A period that isn't a number gives NaN and an unknown
  // type gives 0, and both fail here; only `n` needs no length.
  if (type !== 'n' && !(length > 0)) return false;
  const until = clock.now() + length;
  // The message carries the end of the exclusion in milliseconds, as text. With `n` there is none,
  // since that exclusion has no end.
  player.refusal = { status: 5, ...(type !== 'n' && { message: String(until) }) };
  accounts.endSessions(player.info.username);
  return true;
}

export const parameters = (): IcParams => ({
  self_exclude_enable: 'true',
  self_exclude_period_token: '1_m#3_m#6_m',
});

export const routes: Routes = {
  [`GET ${PLATFORM}/profile/limits.json`]: forPlayer(({ world, player }): LimitsReply => ({
    ccy: 'EUR',
    limits: world.limits.of(player),
  })),

  [`GET ${PLATFORM}/profile/changeLimit.json`]: forPlayer(({ world, player, query }): LimitsReply => {
    const { type = '', period = '' } = query;
    if (!(type in KINDS) || !(period in PERIODS)) throw new Refusal(400, 'There is no such limit');
    const value = Number(query.value);
    const isAmount = Number.isInteger(value) && value > 0;
    const outcome = isAmount ? world.limits.change(player, type as Kind, period as Period, value) : 'refused';
    // The text of a refusal has no `#`, so the value that was turned down doesn't show up in it.
    const message = wordsIn(languageOf(query.locale), words[outcome]).replace('#', inMoney(value));
    return { message, ccy: 'EUR', limits: world.limits.of(player) };
  }),

  [`POST ${PLATFORM}/setSelfExcluded.html`]: forPlayer(({ world, player, query, body }): ZorbResponse => {
    const isExcluded = exclude(world, player, body as Partial<Record<string, string>>);
    const message = wordsIn(languageOf(query.locale), words[isExcluded ? 'excluded' : 'noPeriod']);
    return { zorbResponseStatus: isExcluded ? 'OK' : 'ERROR', message };
  }),
};
