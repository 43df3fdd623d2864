import { AppConfig } from '../../core/config/app-config';
import type { UserAccount, UserInfo } from '../../core/session/user-info';
import type { CasinoGame } from '../casino-game';

/** All that an address is made of. */
export interface Launch {
  game: CasinoGame;
  demo: boolean;
  /** Null for a visitor, and where a game for fun would take it as leave to stake money. */
  token: string | null;
  user: Pick<UserInfo, 'uuid' | 'username'> | null;
  /** As the provider names them. */
  language: string;
  currency: string;
  isDesktop: boolean;
  /** The address of the page in view, and of the one where the game was chosen. */
  page: string;
  exitUrl: string;
  isBrowser: boolean;
  /** Host name of the platform. */
  platformHost: string;
}

/** What some providers need the platform for. */
export interface LaunchRequests {
  /** An address that the platform knows. */
  post: (path: string, fields: Record<string, string>) => Promise<string | null>;
  get: (path: string, values: Record<string, string | boolean>) => Promise<string | null>;
  sessionId: () => Promise<string>;
  /** Null when the platform has none for the session. */
  account: () => Promise<UserAccount | null>;
}

/**
 * Gives the address of a game, or null when the installation knows none. Throws when the game can't be started,
 * as when a visitor asks to play for money.
 */
export type LaunchRule = (launch: Launch, requests: LaunchRequests) => string | null | Promise<string | null>;

export class MissingSetting extends Error {}

/** A client parameter that an address can't do without. */
export function setting(name: string): string {
  const value = AppConfig.icParams[name];
  if (!value) throw new MissingSetting(name);
  return value;
}

/** What only a player has. */
export function tokenOf({ token }: Launch): string {
  if (!token) throw new Error('Nobody is signed in');
  return token;
}

export function userOf({ user }: Launch): Pick<UserInfo, 'uuid' | 'username'> {
  if (!user) throw new Error('The player is not known yet');
  return user;
}
