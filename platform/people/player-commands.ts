import { command } from '../command';
import { NewPlayer, signInAddress } from './accounts';
import type { News } from './notifications';

interface Named {
  username: string;
}

/** How tests steer players and their sessions. */
export const commands = {
  /** A new player; answers with the address that signs in. */
  player: command(
    {
      firstname: true,
      lastname: true,
      location: true,
      password: true,
      balance: true,
      freeBets: true,
      bonuses: true,
      isSparse: true,
      refusal: true,
      email: true,
      registration: true,
      isVerified: true,
      form: true,
    },
    ({ accounts }, details: NewPlayer, origin) => {
      const player = accounts.register(details);
      return { address: signInAddress(origin, accounts.signIn(player)), username: player.info.username };
    },
  ),

  /** Ends every session of a player, as the operator's staff can. */
  endSessions: command({ username: true }, ({ accounts }, { username }: Named) => {
    accounts.endSessions(username);
  }),

  /** Gives every session of a player new values. */
  renewSessions: command({ username: true }, ({ accounts }, { username }: Named) => {
    accounts.renewSessions(username);
  }),

  /** Books money to a player's account. */
  book: command(
    { username: true, amount: true },
    ({ accounts }, { username, amount }: Named & { amount: number }) => {
      accounts.book(accounts.named(username), 'balance', amount, { payment: 'T' });
    },
  ),

  /** Pays money in from outside, and tells the player. */
  deposit: command(
    { username: true, amount: true, channel: true },
    ({ accounts }, { username, amount, channel }: Named & { amount: number; channel?: string }) => {
      accounts.deposit(accounts.named(username), amount, channel);
    },
  ),

  /** Tells a player something. */
  notify: command(
    { username: true, notificationType: true, title: true, body: true, data: true },
    ({ accounts, notifications }, { username, ...news }: Named & News) => {
      notifications.notify(accounts.named(username), news);
    },
  ),
};
