/** One jackpot of the outside provider, as its feed sends it. */
export interface FaziJackpot {
  JackpotType: string;
  JackpotValue?: number | null;
  Currency?: string | null;
  /** Its last wins: "12/20/2026 4:05:11 PM 1250.40;…". */
  LastJackpots?: string | null;
}

export interface FaziJackpotResult {
  Result?: FaziJackpot[] | null;
}

export interface FaziJackpotWinner {
  /** As the provider writes them. */
  date?: string;
  time: string;
  /** Null for a date that can't be read. */
  dateTime: Date | null;
  value?: number;
  currency: string;
}

/** The known ones, the most wanted first. */
const TYPES = ['Diamond', 'Gold', 'Platinum'];

/** The first jackpot of each known type. */
export const knownJackpots = (result: readonly FaziJackpot[]): FaziJackpot[] =>
  TYPES.flatMap((type) => result.find(({ JackpotType }) => JackpotType === type) ?? []);

export const lastWinners = ({ LastJackpots, Currency }: FaziJackpot): FaziJackpotWinner[] =>
  (LastJackpots ?? '')
    .split(';')
    .filter((entry) => entry.trim() !== '')
    .map((entry) => {
      const [date, clock, half, value] = entry.trim().split(' ');
      const time = [clock, half].filter(Boolean).join(' ');
      const dateTime = new Date([date, time].join(' '));
      return {
        date,
        time,
        dateTime: Number.isNaN(dateTime.getTime()) ? null : dateTime,
        value: value === undefined ? undefined : Number(value),
        currency: Currency ?? '',
      };
    });
