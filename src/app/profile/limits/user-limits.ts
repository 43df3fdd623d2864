/** What a limit is about, with the code that a change of it is sent with. */
const KINDS = { deposite: 'd', betting: 'b', losses: 'l' } as const;

/** For how long each holds: its name at the platform, and its code there. */
const PERIODS = { daily: ['DAY', 'd'], weekly: ['WEEK', 'w'], month: ['MONTH', 'm'] } as const;

export type LimitKind = keyof typeof KINDS;
export type LimitPeriod = keyof typeof PERIODS;

export interface UserLimit {
  /** Null while there is none. */
  value: number | null;
  /** Takes the place of `value` at `startingFrom`, in milliseconds since 1970. */
  changedValue: number | null;
  startingFrom: number | null;
  type: (typeof KINDS)[LimitKind];
  period: (typeof PERIODS)[LimitPeriod][1];
}

export type UserLimits = Readonly<Record<LimitKind, Readonly<Record<LimitPeriod, UserLimit>>>>;

/** What isn't set is missing, or null. */
export type SentLimits = Partial<
  Record<
    LimitKind,
    Partial<
      Record<
        (typeof PERIODS)[LimitPeriod][0],
        Partial<Record<'value' | 'changedValue' | 'startingFrom', number | null>>
      >
    >
  >
>;

const entriesOf = <Key extends string, Value>(record: Record<Key, Value>): [Key, Value][] =>
  Object.entries(record) as [Key, Value][];

const eachLimit = (limitOf: (kind: LimitKind, period: LimitPeriod) => UserLimit): UserLimits =>
  Object.fromEntries(
    entriesOf(KINDS).map(([kind]) => [
      kind,
      Object.fromEntries(entriesOf(PERIODS).map(([period]) => [period, limitOf(kind, period)])),
    ]),
  ) as UserLimits;

export const getDefaultData = (): UserLimits =>
  eachLimit((kind, period) => ({
    value: null,
    changedValue: null,
    startingFrom: null,
    type: KINDS[kind],
    period: PERIODS[period][1],
  }));

/** What the platform doesn't speak of stays as it was. */
export const withSent = (limits: UserLimits, sent: SentLimits | null | undefined): UserLimits =>
  eachLimit((kind, period) => {
    const limit = limits[kind][period];
    const news = sent?.[kind]?.[PERIODS[period][0]];
    if (!news) return limit;
    const { value = null, changedValue = null, startingFrom = null } = news;
    return { ...limit, value, changedValue, startingFrom };
  });
