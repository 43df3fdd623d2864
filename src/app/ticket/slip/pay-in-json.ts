/*
 * Picks out of a slip the members that are sent, one shape for an ordinary pay-in and another for
 * a bet of the outside builder. Both functions only build plain objects; it is the later JSON
 * serialising that drops undefined members and writes null ones.
 */
import { Ticket } from './ticket';

/** A slip as it is sent for pay-in. What is absent stays out; a null is sent. */
export const getJson = ({ payin, systems, uuid, giftUuid }: Ticket): TicketPayinJson => ({
  payin,
  systems: systems.map(({ hits, matches }) => ({
    hits,
    matches: matches.map(({ code, round, tipTypes }) => ({
      code,
      round,
      tipTypes: tipTypes.map((tip) => ({
        code: tip.code,
        odd: tip.odd,
        specialValue: tip.specialValue,
        live: tip.isLive,
        liveBetPickCode: tip.liveBetPickCode,
        betPickCode: tip.betPickCode,
        betCode: tip.betCode,
        betPickGroupId: tip.betPickGroupId,
        tipTypeCode: tip.tipTypeCode,
      })),
    })),
  })),
  apiVersion: 'v3',
  uuid,
  giftUuid,
});

export interface TicketPayinJson extends Pick<Ticket, 'payin' | 'uuid' | 'giftUuid'> {
  /**
   * The compiler checks nothing inside a system; the test that compares the whole JSON text does.
   */
  systems: object[];
  apiVersion: 'v3';
}

/** The bet of the outside builder alone. */
export const getBetBuilderJson = ({ betBuilder, payin, uuid }: Ticket): BetBuilderTicketJson => ({
  betBuilderData: betBuilder?.betBuilderData,
  payin,
  matchCode: betBuilder?.matchCode,
  apiVersion: 'v2',
  uuid,
});

export interface BetBuilderTicketJson extends Pick<Ticket, 'payin' | 'uuid'> {
  betBuilderData: unknown;
  /**
   * Undefined when the slip has no such bet.
   */
  matchCode: number | undefined;
  apiVersion: 'v2';
}
