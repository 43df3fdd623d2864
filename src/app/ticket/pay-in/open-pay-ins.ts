import { pageStore } from '../../core/device/page-store';
import { PageKey } from '../../core/device/stored-keys';
import { readTicket, writeTicket } from '../slip/stored-ticket';
import { TicketBetBuilder } from '../slip/ticket';
import { isTaken, PayInState } from './pay-in-course';
import { SentBet } from './sent-bet';

/** A pay-in whose outcome is not known yet. */
export interface OpenPayIn {
  uuid: string;
  ticketIndex: number;
  /** The player's uuid. */
  player: string;
  betBuilder: boolean;
  /**
   * What was sent under the uuid, oldest first. The player may have changed the slip after a request that seemed
   * lost, and the platform took the one that arrived first. Empty when the device has lost it.
   */
  sent: readonly SentBet[];
  state: PayInState;
}

interface StoredBet {
  slip: string;
  freeBet: boolean;
  betBuilder?: TicketBetBuilder | null;
}

type StoredPayIn = Pick<OpenPayIn, 'uuid' | 'ticketIndex' | 'player'> & {
  state?: PayInState;
  betBuilder?: boolean;
  sent?: StoredBet[];
};

const STATES: readonly unknown[] = ['sent', 'missing', 'taken', 'unconfirmed'] satisfies PayInState[];

/** Milliseconds after which every tab reads what one has stored. */
const UNTIL_READABLE = 100;

/**
 * Outlive the page: a request without a reply may still have placed the bet. Until the platform has answered,
 * the slip can only be sent under the same uuid, which the platform takes once.
 */
export const openPayIns = {
  of(player: string): OpenPayIn[] {
    return read().filter((open) => open.player === player);
  },

  /**
   * The one of a slip that waits for an answer, else `fresh`, which is kept from now on. Two tabs that pay a slip
   * in at the same moment get the same one. A bet of the outside builder is none of the slip's. The phone app has
   * no tabs, and no locks without https.
   */
  begin(fresh: OpenPayIn): Promise<OpenPayIn> {
    const begin = (): OpenPayIn => {
      const open = openPayIns
        .of(fresh.player)
        .find(
          ({ ticketIndex, betBuilder, state }) =>
            ticketIndex === fresh.ticketIndex && betBuilder === fresh.betBuilder && !isTaken(state),
        );
      if (!open) openPayIns.keep(fresh);
      return open ?? fresh;
    };
    return new Promise((resolve) => {
      const beginUnlocked = (): void => {
        resolve(begin());
      };
      if ('locks' in navigator) {
        navigator.locks
          .request(PageKey.openPayIns, async () => {
            resolve(begin());
            await new Promise((end) => setTimeout(end, UNTIL_READABLE));
          })
          // Where the storage is blocked, so are the locks, and no tabs share a slip.
          .catch(beginUnlocked);
      } else beginUnlocked();
    });
  },

  /** Also takes the place of the one with its uuid. */
  keep(payIn: OpenPayIn): void {
    write([...read().filter(({ uuid }) => uuid !== payIn.uuid), payIn]);
  },

  remove(uuid: string): void {
    write(read().filter((open) => open.uuid !== uuid));
  },
};

/** A damaged entry must not keep the player from betting, nor the others from being found. */
function read(): OpenPayIn[] {
  try {
    const stored: unknown = JSON.parse(pageStore.get(PageKey.openPayIns) ?? '[]');
    return Array.isArray(stored) ? stored.filter(isPayIn).map(fromStored) : [];
  } catch {
    return [];
  }
}

function write(payIns: OpenPayIn[]): void {
  if (payIns.length > 0) pageStore.set(PageKey.openPayIns, JSON.stringify(payIns.map(toStored)));
  else pageStore.remove(PageKey.openPayIns);
}

const isPayIn = (value: Partial<StoredPayIn> | null): value is StoredPayIn =>
  typeof value?.uuid === 'string' && typeof value.player === 'string' && Number.isInteger(value.ticketIndex);

const toStored = ({ sent, ...payIn }: OpenPayIn): StoredPayIn => ({
  ...payIn,
  sent: sent.map(({ ticket, freeBet }) => ({
    slip: writeTicket(ticket),
    freeBet,
    betBuilder: ticket.betBuilder,
  })),
});

const fromStored = ({ sent, state = 'sent', ...payIn }: StoredPayIn): OpenPayIn => ({
  ...payIn,
  state: STATES.includes(state) ? state : 'sent',
  betBuilder: payIn.betBuilder === true,
  sent: (Array.isArray(sent) ? (sent as (Partial<StoredBet> | null)[]) : []).flatMap((bet) => {
    const ticket = readTicket(bet?.slip ?? '');
    return ticket ? [{ ticket: { ...ticket, betBuilder: bet?.betBuilder }, freeBet: !!bet?.freeBet }] : [];
  }),
});
