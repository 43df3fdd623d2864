/*
 * Builds the address of a virtual sport from two client settings and the launch, after checking
 * the game's id against a fixed list.
 */
import { query } from './address-parts';
import { LaunchRule, setting } from './launch';

/** What "BET_RADAR" calls its sports. */
const SPORTS = 'vfwc vflm vfcc vbl vti vfb vfel vfnc vfec vfas vbi vdk vhk'.split(' ');

const currencies: Partial<Record<string, string>> = { din: 'rsd', KM: 'bam', EUR: 'eur' };

export const isVirtualSport = (gameId: string): boolean => SPORTS.includes(gameId);

/** For money while there is a session. */
export const virtualSport: LaunchRule = ({ game, token, language: lang, currency }) => {
  if (!isVirtualSport(game.gameId)) throw new Error('There is no such sport');
  // A missing setting ends as null in Launcher.follow, while the unknown sport above rejects.
  const address = setting('virtualBettingParams.vti_frame_link.mobile');
  const clientId = setting('virtualBettingParams.clientId');
  // "din" becomes "rsd"; a currency outside the table is passed on as undefined.
  const values = { lang, product: game.gameId, currency: currencies[currency], id: token ?? undefined };
  return address + query({ clientId, ...values });
};
