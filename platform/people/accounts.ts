import { randomBytes, randomUUID } from 'node:crypto';
import type { LoginErrorBody, LoginReply } from '../../src/app/account/login-reply';
import type {
  FreebetBonusInfo,
  UserAccount,
  UserForm,
  UserFreeBetAccount,
  UserInfo,
} from '../../src/app/core/session/user-info';
import type { Account, MovementKind } from '../money/movements';
import { forPlayer, PLATFORM, Refusal, Routes } from '../routing';
import { inMoney } from '../tickets/messages';
import type { World } from '../world';
import { blockedOf, freeBetAccount } from './bonuses';
import { toldBy } from './personal-data';

export interface Player {
  info: UserInfo;
  form: UserForm;
  password: string;
  balance: number;
  reserved: number;
  /** With what is still blocked. */
  freeBets: number;
  bonuses: FreebetBonusInfo[];
  /** Answers reach this player without what is false, 0 or empty. */
  isSparse: boolean;
  /** Why this player may not sign in, even with the right password. */
  refusal?: LoginErrorBody;
  /** Who has sent this player, as the affiliate tracker calls them. */
  netreferId?: string;
}

export interface Session {
  player: Player;
  token: string;
  rtkn: string;
  utkn: string;
  cstamp: string;
  /** Every answer to it brings this one. */
  successor?: Session;
}

export interface NewPlayer {
  firstname?: string;
  lastname?: string;
  /** Where the player bets: "internet", or the town of a betting shop. */
  location?: string;
  password?: string;
  balance?: number;
  freeBets?: number;
  /** Blocked parts of the free bets. */
  bonuses?: FreebetBonusInfo[];
  isSparse?: boolean;
  refusal?: LoginErrorBody;
  email?: string;
  /** Set while the second step of the registration is due: then neither country nor identity are known. */
  registration?: string;
  /** Whether the operator has seen the player's documents. Without that, no money leaves the account. */
  isVerified?: boolean;
  /** More of the player's own data. */
  form?: UserForm;
}

/** Who has a bank account, and answers a secret question before money leaves. */
const BANKER: UserForm = {
  bankAccount: 'KS27 2100 0418 4502 0005 1332',
  secretQuestion: 'What was the name of your first pet?',
  secretAnswer: 'Biscuit',
};

const WRONG_PASSWORD: LoginErrorBody = { status: 3, message: 'Wrong name or password' };

const secret = (): string => randomBytes(24).toString('base64url');

/** Players, their money and their sessions. */
export class Accounts {
  readonly players: Player[] = [];
  private readonly sessions = new Map<string, Session>();

  constructor(private readonly world: World) {
    this.register({ firstname: 'Mira', lastname: 'Sorel', balance: 1000, freeBets: 10 });
    this.register({ firstname: 'Tomas', lastname: 'Venn' });

    const inThirtyDays = String(this.world.clock.now() + 30 * 86_400_000);
    this.register({ firstname: 'Iva', lastname: 'Inactive', refusal: { status: 1 } });
    this.register({ firstname: 'Oto', lastname: 'Elsewhere', refusal: { status: 2 } });
    this.register({ firstname: 'Una', lastname: 'Unavailable', refusal: { status: 4 } });
    this.register({ firstname: 'Leo', lastname: 'Excluded', refusal: { status: 5 } });
    this.register({ firstname: 'Pia', lastname: 'Pausing', refusal: { status: 5, message: inThirtyDays } });
    this.register({ firstname: 'Eli', lastname: 'Expired', refusal: { status: 6 } });

    this.register({
      firstname: 'Sana',
      lastname: 'Sparse',
      balance: 1000,
      freeBets: 10,
      isSparse: true,
    });
    this.register({ firstname: 'Nina', lastname: 'Newcomer', balance: 20, registration: 'FIRST_STEP' });
    this.register({
      firstname: 'Bela',
      lastname: 'Banker',
      balance: 1000,
      form: BANKER,
      freeBets: 35,
      bonuses: [
        {
          bonusAmount: 20,
          requiredTurnover: 100,
          diff: 40,
          expiryDate: Number(inThirtyDays),
          minNumOfMatches: 3,
          minTotalOdd: 1.8,
        },
        { bonusAmount: 5, requiredTurnover: 15, diff: 10 },
      ],
    });
    this.register({ firstname: 'Vito', lastname: 'Unverified', balance: 100, isVerified: false });
  }

  register(details: NewPlayer): Player {
    const player = this.create(details, this.players.length + 1);
    this.players.push(player);
    const { balance, freeBets } = player;
    if (balance > 0) this.record(player, 'balance', balance, { payment: 'CARD' });
    if (freeBets > 0) this.record(player, 'freeBets', freeBets, { payment: 'BON' });
    return player;
  }

  /** Somebody who plays, but never signs in. */
  create(details: NewPlayer, number: number): Player {
    const { firstname = 'Ana', lastname = 'Test', balance = 0, freeBets = 0, registration } = details;
    const { isVerified = !registration } = details;
    const username = `${firstname.replace(/\s/g, '')}${String(number)}`.toLowerCase();
    const email = details.email ?? `${username}@example.com`;
    return {
      info: {
        uuid: randomUUID(),
        username,
        code: String(100_000 + number),
        group: 'web',
        location: details.location ?? 'internet',
        terminal: null,
        firstname,
        lastname,
        email,
        country: registration ? '' : 'RS',
        registrationStatus: registration ?? null,
        identificationStatus: registration ? 0 : 2,
        documentStatus: isVerified ? 1 : 0,
        firstDepositDate: balance > 0 ? this.world.clock.now() : null,
      },
      form: { firstname, lastname, email, ...(!registration && toldBy(number)), ...details.form },
      password: details.password ?? username,
      balance,
      reserved: 0,
      freeBets,
      bonuses: details.bonuses ?? [],
      isSparse: details.isSparse ?? false,
      refusal: details.refusal,
    };
  }

  named(username: string): Player {
    const player = this.players.find(({ info }) => info.username === username);
    if (!player) throw new Error(`There is no player ${username}`);
    return player;
  }

  /** Pays into an account of a player, or takes from it. `kind` is what the player reads of it later. */
  book(player: Player, account: Account, amount: number, kind: MovementKind): void {
    player[account] = Math.round((player[account] + amount) * 100) / 100;
    this.record(player, account, amount, kind);
    this.world.notifications.balanceChanged(player);
  }

  private record(player: Player, account: Account, amount: number, kind: MovementKind): void {
    this.world.movements.add(player, { at: this.world.clock.now(), account, amount, kind });
  }

  /** Sets money of the balance aside; less than 0 gives it back. */
  reserve(player: Player, amount: number, kind: MovementKind): void {
    player.reserved = Math.round((player.reserved + amount) * 100) / 100;
    this.book(player, 'balance', -amount, kind);
  }

  /** What was set aside has left the account. */
  spendReserved(player: Player, amount: number): void {
    player.reserved = Math.round((player.reserved - amount) * 100) / 100;
    this.world.notifications.balanceChanged(player);
  }

  deposit(player: Player, amount: number, channel = 'CARD', depositUuid = randomUUID() as string): void {
    const { clock, notifications } = this.world;
    player.info = { ...player.info, firstDepositDate: player.info.firstDepositDate ?? clock.now() };
    this.book(player, 'balance', amount, { payment: channel });
    notifications.notify(player, {
      notificationType: 'DEPOSIT',
      title: 'Deposit',
      body: `Your deposit of ${amount.toFixed(2)} EUR is on your account.`,
      data: { accountType: 'INTERNET', amount, depositUuid, depositAccount: channel },
    });
  }

  /** Players sign in with their name or their e-mail address. */
  authenticate(name: string, password: string): Session {
    const player = this.players.find(({ info }) => [info.username, info.email].includes(name.toLowerCase()));
    const refusal = player?.password === password ? player.refusal : WRONG_PASSWORD;
    if (!player || refusal) throw new Refusal(401, '', refusal);
    return this.signIn(player);
  }

  signIn(player: Player): Session {
    const session = { player, token: secret(), rtkn: secret(), utkn: secret(), cstamp: secret() };
    this.sessions.set(session.token, session);
    return session;
  }

  signOut(token: string): void {
    this.sessions.delete(token);
  }

  endSessions(username: string): void {
    for (const { player, token } of this.sessions.values()) {
      if (player.info.username === username) this.signOut(token);
    }
  }

  /** The old ones stay valid for what is under way with them. */
  renewSessions(username: string): void {
    for (const session of [...this.sessions.values()]) {
      if (session.player.info.username === username) session.successor = this.signIn(session.player);
    }
  }

  sessionOf(token: string | undefined): Session | null {
    return this.sessions.get(token ?? '') ?? null;
  }
}

/** The page address that signs a player in. */
export const signInAddress = (origin: string, { token, utkn }: Session): string =>
  `${origin}/?token=${token}&utkn=${utkn}`;

/** What a demo player is there for. */
function habitsOf(player: Player): string[] {
  const { info, form, bonuses } = player;
  if (player.refusal) return ['is refused'];
  return [
    inMoney(player.balance),
    player.isSparse && 'whose answers leave out what is false, 0 or empty',
    form.secretAnswer && `answers "${form.secretAnswer}" to the secret question`,
    bonuses.length > 0 && `has ${inMoney(blockedOf(player))} of free bets blocked`,
    info.registrationStatus && 'has still to finish the registration',
    !info.registrationStatus && !info.documentStatus && 'has shown no documents, so can’t withdraw',
  ].filter((habit) => typeof habit === 'string');
}

export const byHand = ({ accounts }: World): string => {
  const lines = accounts.players.map((player) => {
    const { username, firstname, lastname } = player.info;
    const who = [`${firstname} ${lastname}`, ...habitsOf(player)].join(', ');
    return `  name ${username}, password ${player.password}: ${who}`;
  });
  return ['Sign in as a demo player:', ...lines].join('\n');
};

export const routes: Routes = {
  [`POST ${PLATFORM}/loginProcess`]: ({ world, body }): LoginReply => {
    const { j_username = '', j_password = '', fcm_token } = body as Partial<Record<string, string>>;
    const { player, token, rtkn, utkn, cstamp } = world.accounts.authenticate(j_username, j_password);
    if (fcm_token) world.pushes.assign(fcm_token, player);
    return { token, rtkn, utkn, cstamp, uuid: player.info.uuid };
  },

  [`GET ${PLATFORM}/logout.html`]: ({ world, query }) => {
    world.accounts.signOut(query['auth-token'] ?? '');
    if (query.fcm_token) world.pushes.assign(query.fcm_token, null);
  },

  [`GET ${PLATFORM}/profile/iUserInfo.json`]: forPlayer(({ player }): UserInfo => player.info),

  [`GET ${PLATFORM}/profile/iUserAccount.json`]: forPlayer(({ player }): UserAccount => {
    const { balance, reserved, info } = player;
    return { balance, reserved, ccy: 'EUR', userUuid: info.uuid };
  }),

  [`GET ${PLATFORM}/profile/iUserFreeBetAccount.json`]: forPlayer(({ player }): UserFreeBetAccount =>
    freeBetAccount(player),
  ),
};
