import type { ParamMap } from '@angular/router';

export interface AddressBet {
  tipType: number;
  odd: number;
}

/** What an address asks for, by match id; null where it names the match only. */
export type AddressSlip = ReadonlyMap<number, AddressBet | null>;

/** `?812=1-1.85` asks for tip type 1 of the match 812 at 1.85. Other parameters have names that are no numbers. */
export function readAddressSlip(params: ParamMap): AddressSlip {
  const ids = params.keys.map(Number).filter((id) => id !== 0 && Number.isSafeInteger(id));
  return new Map(ids.map((id) => [id, readBet(params.get(String(id)))]));
}

function readBet(value: string | null): AddressBet | null {
  const [tipType = 0, odd = 0] = (value ?? '').split('-').map(Number);
  return tipType !== 0 && Number.isFinite(tipType) && odd > 1 && odd < Infinity ? { tipType, odd } : null;
}

/** Equal for addresses that ask for the same. */
export const keyOf = (slip: AddressSlip): string =>
  [...slip].map(([id, bet]) => [id, bet?.tipType, bet?.odd].join('-')).join('&');
