import { numberParameter } from '../../../../core/config/parameter-helper';

/** A bet as the outside builder describes it. The platform gets all of it; the client reads only this. */
export interface BuilderBet {
  Home?: string;
  Away?: string;
  BetBuilder: {
    BetBuilderID?: unknown;
    Price?: unknown;
    Stake?: unknown;
    Selections?: unknown;
  };
}

export interface BuilderSelection {
  MarketName?: string;
  SelectionName?: string;
  Line?: string | number | null;
}

export interface BuilderMessage {
  /** "AddBet", "UpdateBet" or "PlaceBet"; anything else asks for nothing. */
  action: unknown;
  body: BuilderBet;
}

/** Null for whatever holds no bet. */
export function readMessage(message: unknown): BuilderMessage | null {
  if (!isRecord(message)) return null;
  const { action, body } = message;
  return isBet(body) ? { action, body } : null;
}

export const isBet = (value: unknown): value is BuilderBet => isRecord(value) && isRecord(value.BetBuilder);

/** 0 for a bet without one, which nobody can win. */
export const priceOf = ({ BetBuilder: { Price } }: BuilderBet): number => numberOf(Price) ?? 0;

/** Null for a bet without one. */
export const stakeOf = ({ BetBuilder: { Stake } }: BuilderBet): number | null => numberOf(Stake);

export const selectionsOf = ({ BetBuilder: { Selections } }: BuilderBet): BuilderSelection[] =>
  Array.isArray(Selections) ? Selections.filter(isRecord) : [];

/** A limit that the operator hasn't set doesn't limit. */
export const isWithinLimits = (stake: number | null): boolean =>
  stake !== null &&
  stake > 0 &&
  stake >= (numberParameter('BET_MINIMALNA_UPLATA') ?? 0) &&
  stake <= (numberParameter('BET_MAKSIMALNA_UPLATA') ?? Infinity);

const numberOf = (value: unknown): number | null =>
  typeof value === 'number' && Number.isFinite(value) ? value : null;

const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null;
