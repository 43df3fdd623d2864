/*
 * Remembers, for as long as the program runs, whether a player takes part in contests and by which
 * ways the CRM may write. Both stores hold only what differs from the start: a player without an
 * entry takes part and has the default consents. The routes translate between these and the texts
 * of the client.
 */
import type { ConsentsReply, CrmConsents } from '../../src/app/profile/settings.service';
import { forPlayer, PLATFORM, Routes } from '../routing';
import type { Player } from './accounts';

/** At first, the CRM may write by e-mail only. */
const CONSENTS: Required<CrmConsents> = {
  ft_email_enabled: true,
  ft_sms_enabled: false,
  ft_telephone_enabled: false,
  ft_siteNotification_enabled: false,
  ft_pushNotification_enabled: false,
};

/** What players have chosen about contests and the operator's letters. */
export class Settings {
  /**
   * Weak, so that an entry does not keep a player alive.
   */
  private readonly consents = new WeakMap<Player, CrmConsents>();
  private readonly withoutContests = new WeakSet<Player>();

  consentsOf(player: Player): CrmConsents {
    // The default object is shared by all who have not chosen; callers must not change it.
    return this.consents.get(player) ?? CONSENTS;
  }

  consent(player: Player, change: CrmConsents): void {
    // Merges into a new object: switching SMS on leaves e-mail as it was.
    this.consents.set(player, { ...this.consentsOf(player), ...change });
  }

  takesPart(player: Player): boolean {
    return !this.withoutContests.has(player);
  }

  joinContests(player: Player, takesPart: boolean): void {
    if (takesPart) this.withoutContests.delete(player);
    else this.withoutContests.add(player);
  }
}

export const routes: Routes = {
  [`GET ${PLATFORM}/profile/getNoActiveContest.json`]: forPlayer(({ world, player }) => ({
    string: String(!world.settings.takesPart(player)),
  })),

  [`POST ${PLATFORM}/profile/saveNoActiveContest.html`]: forPlayer(({ world, player, body }) => {
    // The client sends the opposite of taking part, so 'true' means leaving.
    world.settings.joinContests(player, (body as Record<string, string>).noActiveContest !== 'true');
    return { string: 'SUCCESS' };
  }),

  [`GET ${PLATFORM}/profile/getFasttrackConsents.html`]: forPlayer(({ world, player }): ConsentsReply => {
    const consents = Object.entries(world.settings.consentsOf(player));
    return { data: consents.map(([type, optedId]) => ({ type, optedId })) };
  }),

  [`POST ${PLATFORM}/profile/updateFastTrackConsents.json`]: forPlayer(({ world, player, body }) => {
    // Values arrive as text: only 'true' becomes consent, anything else false.
    const changes = Object.entries(body as Record<string, string>).filter(([key]) => key in CONSENTS);
    world.settings.consent(
      player,
      Object.fromEntries(changes.map(([key, value]) => [key, value === 'true'])),
    );
  }),
};
