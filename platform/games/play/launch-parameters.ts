/*
 * Writes the addresses and ids with which clients open the games of each provider. They lead to
 * /play on the partners' origin, followed by the provider's name, and openedBy picks its reading
 * by that name. The names of the values in an address therefore have to agree with the readings in
 * provider-addresses.ts. Parts such as $token$ are places for the client to fill in.
 */
import type { IcParams } from '../../../src/app/core/config/app-config';
import { partnerOrigin } from '../../outside/partners';
import type { Call } from '../../routing';
import { casinoGames } from '../casino-games';

/**
 * The routes in play.ts are built from this too, but the script in game-page.ts has "/play/spin"
 * written out, so a change here needs one there.
 */
export const GAMES = '/play';

/**
 * The reading of VIVO_GAMES takes an address with this operatorID as one for fun. It has to differ
 * from vivoGamesOperatorId, or games for money would open without a player.
 */
export const DEMO_OPERATOR = '1';

/** How clients ask each provider for a game. All of them are the one small game of the platform. */
export function parameters(call: Call): IcParams {
  const at = (provider: string): string => `${partnerOrigin(call)}${GAMES}/${provider}`;
  // No token here: NS7 has no value that says "for fun", so an address without a session counts as
  // such.
  const ns7 = `${at('NS7')}/$gameId$?layout=$layout$&lang=$lang$&currency=$currency$`;
  // With a token the game is for money, and id then has to be the uuid of the player to whom the
  // session belongs.
  const ns7Real = `${at('NS7')}/$gameId$?layout=$layout$&token=$token$&id=$id$&lang=$lang$&currency=$currency$`;
  const alea = casinoGames(0).filter(({ provider }) => provider === 'ALEA');
  // Addresses that end in "?key=" put what follows into one value, which the reading of VEX_CASINO
  // and PT_GAMING unpacks. The demo addresses of these two end in "?" instead, and values given
  // there directly are read as well. ALEA gets one entry for each of its games, "gameId@address",
  // joined by "&&".
  return {
    ns7VirtualGamesMobileDemoUrl: ns7,
    ns7VirtualGamesDeskDemoUrl: ns7,
    ns7VirtualGamesMobileUrl: ns7Real,
    ns7VirtualGamesDeskUrl: ns7Real,
    aleaGamesUrlToken: alea.map(({ gameId }) => `${gameId}@${at('ALEA')}/${gameId}`).join('&&'),
    userInstanceCode: 'vexlor',
    dezavBaseUrl: at('DEZAV'),
    dezavBaseUrlEur: at('DEZAV'),
    dezavInterval: '5',
    faziBaseLinkUrl: at('FAZI'),
    vivoGamesGameUrl: `${at('VIVO_GAMES')}?token=$token$&operatorID=$operatorId$&tableID=$tableid$&limitID=$limitId$&variant=$variant$&language=$language$&isswitchlobby=$isswitchlobby$&application=$Application$`,
    vivoGamesOperatorId: '27',
    vivoLiveGamesDemoOperatorId: DEMO_OPERATOR,
    vivoLiveGamesDemoToken: 'demo',
    vivoGamesSpinomenalUrl: `${at('SPINOMENAL')}?funMode=$funMode$&token=$token$&GameID=$GameID$`,
    vivoGamesBetsoftDemoUrl: `${at('BETSOFT')}?GameID=$gameId$&lang=$lang$`,
    vivoGamesBetsoftUrl: `${at('BETSOFT')}?Token=$Token$&GameID=$GameID$&lang=$lang$`,
    vivoGamesTomHornDemoUrl: `${at('TOM_HORN')}?lang=$lang$&GameID=$gameID$`,
    vivoGamesTomHornUrl: `${at('TOM_HORN')}?lobby=$lobby$&Token=$Token$&lang=$lang$&GameID=$GameID$`,
    vivoGamesPlatipusDemoUrl: `${at('PLATIPUS')}?gameconfig=$gameconfig$&lang=$lang$&lobby=$lobby$`,
    vivoGamesPlatipusUrl: `${at('PLATIPUS')}?token=$token$&lang=$lang$&gameconfig=$gameconfig$`,
    tangenteGameOperatorId: '27',
    spribeGamesDemoBaseUrl: `${at('SPRIBE')}/`,
    spribeGamesBaseUrl: `${at('SPRIBE')}/`,
    spribeGamesOperatorId: 'vexlor',
    kalambaBaseUrl: at('KALAMBA'),
    habaneroGamesUrl: at('HABANERO'),
    habaneroGamesBrandId: 'vexlor',
    exefeedNewVirtualGamesBaseUrl: `${at('EXEFEED')}/$gameId$`,
    exefeedNewVirtualGamesClientUUID: 'vexlor',
    ezugiDemoGamesUrl: `${at('EZUGI')}?openTable=1000&language=en`,
    ezugiGamesUrl: at('EZUGI'),
    ezugiOperatorId: '27',
    isoftbetLauncherUrl: at('ISOFTBET'),
    isoftbetLicenseeId: '27',
    vexCasinoDemoBaseUrl: `${at('VEX_CASINO')}?`,
    vexCasinoBaseUrl: `${at('VEX_CASINO')}?key=`,
    vexCasinoUsername: 'vexlor',
    casimiCasinoUrl: `${at('CASIMI')}/`,
    playsonBaseUrl: at('PLAYSON'),
    playsonPartnerId: 'vexlor',
    ptGamingDemoBaseUrl: `${at('PT_GAMING')}?`,
    ptGamingBaseUrl: `${at('PT_GAMING')}?key=`,
    ptGamingStylename: 'vexlor',
    nsCasinoBaseUrl: `${at('NSCASINO')}/$gameUuid$`,
    leapDirGameUrl: at('LEAP'),
    leapDirSkinid: 'vexlor',
    galaxsysGameLaunchUrl: at('GALAXSYS'),
    galaxsysOperatorId: '27',
    summusBaseGameLaunchUrl: at('SUMMUS'),
    summusSiteToken: 'vexlor',
    'virtualBettingParams.clientId': '27',
    'virtualBettingParams.vti_frame_link.mobile': at('BET_RADAR'),
  };
}

/** The games of "DEZAV", one by one: the widget of "Rocketman" shows only where its game has an address. */
export function dezavParameters(partners: string): Record<string, string> {
  // The id stands twice: before the "@" for the client, and as the last part of the path, where
  // openedBy finds the game because the reading of DEZAV names no value for it.
  const addressOf = (id: string, more = ''): string => `${id}@${partners}${GAMES}/DEZAV/${id}${more}`;
  // One list does for both keys, since a token in the address, or its absence, decides between
  // money and fun.
  const addresses = [addressOf('lucky-balls'), addressOf('Rocketman', '?name=rocketman')].join(';');
  return { DEZAV_GAME_URL_CONFIGURATION: addresses, DEZAV_GAME_DEMOURL_CONFIGURATION: addresses };
}
