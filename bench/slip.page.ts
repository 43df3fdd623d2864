/*
 * Builds a large slip with the app's own edit functions and times three kinds of work on it:
 * turning it into JSON, counting its combinations, and changing an odd and writing the result. The
 * configuration has to be set before the slip is built and worked on. The outcome is offered as a
 * global, through which a script evaluated in the page can start it.
 */
import { AppConfig } from '../src/app/core/config/app-config';
import {
  addTip,
  emptyTicket,
  selectedVariant,
  toogleBankSystem,
  withOdd,
} from '../src/app/ticket/slip/edits';
import { writeTicket } from '../src/app/ticket/slip/stored-ticket';
import { Ticket } from '../src/app/ticket/slip/ticket';
import { calculateNumberOfCombinations } from '../src/app/ticket/slip/totals';

const MATCHES = 20;
const RUNS = 100;
/** In each run: the browser's clock is coarse. */
const TURNS = 200;

AppConfig.parameterValueMap = {
  BET_MAX_BROJ_UTAKMICA: { value: MATCHES + 1, level: 'ROOT' },
  BET_MAKSIMALNA_ISPLATA: { value: 100_000, level: 'ROOT' },
};

/** Every match with three tips, every variant played. */
function largeSlip(): Ticket {
  let slip = emptyTicket(10);
  for (let code = 1; code <= MATCHES; code++) {
    const match = {
      code: 100_000 + code,
      home: `Home team ${code}`,
      away: `Away team ${code}`,
      leagueName: 'First league',
      leagueType: 'L',
      round: 512,
      ticketPrintType: 1,
      leagueRiskLevel: 1,
      sport: 'S',
      kickOffTime: 1_700_000_000_000,
      leagueId: 77,
      bonusDisabled: false,
      tipTypes: [],
      messages: [],
    };
    // The odds are spread by a formula and so are the same in each run, between 1.15 and 5.14.
    // Match 1 with tip 1 gives 37 + 61 = 98, so (115 + 98) / 100 = 2.13.
    for (const tipType of [1, 2, 3]) {
      slip = addTip(slip, match, {
        code: tipType,
        name: String(tipType),
        odd: (115 + ((code * 37 + tipType * 61) % 400)) / 100,
        specialValue: null,
        tipTypeGroupId: 1,
        tipTypeGroupName: 'Final result',
        specialBetValueType: null,
        handicapParam: 'NULL',
        handicapParamDisplay: null,
        betPickCode: tipType,
        betPickDisplaySpecifiers: null,
        betCode: 1,
        betDisplaySpecifiers: null,
        betPickGroupId: null,
        isLive: false,
        tipTypeCode: tipType,
      });
    }
  }
  // The places count from 0 to 19, and each call of selectedVariant gets the slip that the one
  // before returned, starting with what toogleBankSystem made of it.
  return Array.from({ length: MATCHES }, (_, place) => place).reduce(selectedVariant, toogleBankSystem(slip));
}

/**
 * Gives the median of 100 averages, each over 200 calls, so a few slow runs hardly move it. The
 * times are sorted as numbers, and index 50 is the upper of the two in the middle.
 */
function medianOf(work: () => unknown): number {
  const times = Array.from({ length: RUNS }, () => {
    const start = performance.now();
    for (let turn = 0; turn < TURNS; turn++) work();
    return (performance.now() - start) / TURNS;
  });
  return times.sort((one, other) => one - other)[RUNS >> 1] ?? NaN;
}

/** The part that runs in the browser. All times are in milliseconds. */
export const slipBench = {
  run(): { recompute: number; stringify: number; edit: number } {
    const slip = largeSlip();
    // Grows by 0.01 with each edit, so no call writes the same odd as the one before. The slip
    // itself is not reassigned: each edit starts from the same one.
    let odd = 2;
    return {
      stringify: medianOf(() => JSON.stringify(slip)),
      recompute: medianOf(() => calculateNumberOfCombinations(slip)),
      edit: medianOf(() => writeTicket(withOdd(slip, 100_001, 1, (odd += 0.01)))),
    };
  },
};

// A bundle in the iife format keeps its names to itself, so the bench has to be put on the global
// object to be reached.
Object.assign(globalThis, { slipBench });
