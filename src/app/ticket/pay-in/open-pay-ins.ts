import { pageStore } from '../../core/device/page-store';
import { PageKey } from '../../core/device/stored-keys';

/** A pay-in whose outcome is not known yet. */
export interface OpenPayIn {
  uuid: string;
  ticketIndex: number;
  /** The player's uuid. */
  player: string;
  betBuilder: boolean;
  /** The platform has the ticket and is deciding. The slip is free again, for a pay-in of its own. */
  isAnswered?: boolean;
  /** The platform doesn't know it, and the player has been told so. */
  isWarned?: boolean;
}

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
   * in at the same moment get the same one. The phone app has no tabs, and no locks without https.
   */
  begin(fresh: OpenPayIn): Promise<OpenPayIn> {
    const begin = (): OpenPayIn => {
      const open = openPayIns
        .of(fresh.player)
        .find(({ ticketIndex, isAnswered }) => ticketIndex === fresh.ticketIndex && !isAnswered);
      if (!open) openPayIns.keep(fresh);
      return open ?? fresh;
    };
    return new Promise((resolve) => {
      if ('locks' in navigator) {
        void navigator.locks.request(PageKey.openPayIns, async () => {
          resolve(begin());
          await new Promise((end) => setTimeout(end, UNTIL_READABLE));
        });
      } else resolve(begin());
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

function read(): OpenPayIn[] {
  try {
    const stored: unknown = JSON.parse(pageStore.get(PageKey.openPayIns) ?? '[]');
    return Array.isArray(stored) ? (stored as OpenPayIn[]) : [];
  } catch {
    return [];
  }
}

function write(payIns: OpenPayIn[]): void {
  if (payIns.length > 0) pageStore.set(PageKey.openPayIns, JSON.stringify(payIns));
  else pageStore.remove(PageKey.openPayIns);
}
