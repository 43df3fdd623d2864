/*
 * Keeps the platform's players, their money and their sessions in memory, and answers the client's
 * questions about the signed-in player. Accounts registers players and opens sessions, which are
 * found again by their token. Changes of money through book also notify the client, while the
 * routes at the end read the player's present state on each request.
 */
import { randomBytes, randomUUID } from 'node:crypto';
import type { UserAccount, UserForm, UserFreeBetAccount, UserInfo } from '../src/app/core/session/user-info';
import { forPlayer, PLATFORM, Routes } from './routing';
import type { World } from './world';

export interface Player {
  info: UserInfo;
  form: UserForm;
  password: string;
  balance: number;
  /**
   * Money set aside, held apart from balance and reported beside it.
   */
  reserved: number;
  freeBets: number;
}

export interface Session {
  player: Player;
  token: string;
  rtkn: string;
  utkn: string;
  cstamp: string;
}

export interface NewPlayer {
  firstname?: string;
  lastname?: string;
  balance?: number;
  freeBets?: number;
}

/**
 * 24 bytes give 32 characters of base64url, which can stand in an address without escaping.
 */
const secret = (): string => randomBytes(24).toString('base64url');

/** Players, their money and their sessions. */
export class Accounts {
  readonly players: Player[] = [];
  private readonly sessions = new Map<string, Session>();

  /**
   * The clock of the world must exist by now, because registering a player with money reads it.
   */
  constructor(private readonly world: World) {
    this.register({ firstname: 'Mira', lastname: 'Sorel', balance: 1000, freeBets: 10 });
    this.register({ firstname: 'Tomas', lastname: 'Venn' });
  }

  register({ firstname = 'Ana', lastname = 'Test', balance = 0, freeBets = 0 }: NewPlayer): Player {
    // Counted from the list, so names stay unique only while no player is removed: the first is
    // mira1 with code 100001. The username is also the first password.
    const number = this.players.length + 1;
    const username = `${firstname}${String(number)}`.toLowerCase();
    const email = `${username}@example.com`;
    const player: Player = {
      info: {
        uuid: randomUUID(),
        username,
        code: String(100_000 + number),
        group: 'web',
        location: 'internet',
        terminal: null,
        firstname,
        lastname,
        email,
        country: 'SR',
        registrationStatus: null,
        identificationStatus: 2,
        documentStatus: 1,
        firstDepositDate: balance > 0 ? this.world.clock.now() : null,
      },
      form: { firstname, lastname, email, country: 'SR' },
      password: username,
      balance,
      reserved: 0,
      freeBets,
    };
    this.players.push(player);
    return player;
  }

  /** Pays into an account of a player, or takes from it. */
  book(player: Player, account: 'balance' | 'freeBets', amount: number): void {
    // A negative amount takes money out. Rounding to cents keeps sums exact to compare: 0.1 + 0.2
    // gives 0.3.
    player[account] = Math.round((player[account] + amount) * 100) / 100;
    this.world.notifications.balanceChanged(player);
  }

  signIn(player: Player): Session {
    // Signing in again adds a session and leaves the player's earlier ones open.
    const session = { player, token: secret(), rtkn: secret(), utkn: secret(), cstamp: secret() };
    this.sessions.set(session.token, session);
    return session;
  }

  signOut(token: string): void {
    this.sessions.delete(token);
  }

  endSessions(username: string): void {
    // A Map may lose entries while it is walked through, so signOut can be called inside the loop.
    for (const { player, token } of this.sessions.values()) {
      if (player.info.username === username) this.signOut(token);
    }
  }

  sessionOf(token: string | undefined): Session | null {
    // A missing token and an unknown one both end in null.
    return this.sessions.get(token ?? '') ?? null;
  }
}

/** The page address that signs a player in. */
export const signInAddress = (origin: string, { token, utkn }: Session): string =>
  `${origin}/?token=${token}&utkn=${utkn}`;

export const accountRoutes: Routes = {
  [`GET ${PLATFORM}/profile/iUserInfo.json`]: forPlayer(({ player }): UserInfo => player.info),

  [`GET ${PLATFORM}/profile/iUserAccount.json`]: forPlayer(({ player }): UserAccount => {
    const { balance, reserved, info } = player;
    return { balance, reserved, ccy: 'EUR', userUuid: info.uuid };
  }),

  [`GET ${PLATFORM}/profile/iUserFreeBetAccount.json`]: forPlayer(({ player }): UserFreeBetAccount => ({
    balance: player.freeBets,
  })),

  [`GET ${PLATFORM}/profile/iUserForm.json`]: forPlayer(({ player }): UserForm => player.form),
};
