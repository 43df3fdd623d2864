/*
 * Fills the places in address settings for the games of one provider. vivoGame chooses a studio by
 * the game's producer and falls back to a live table when the producer has no entry. Demo and
 * money mostly read different settings, and a launch for money without a token throws in tokenOf.
 */
import type { CasinoGame } from '../casino-game';
import { contained, filled } from './address-parts';
import { Launch, setting, tokenOf } from './launch';

export const LANGUAGE = 'EN';

/**
 * Keys have to equal externalGameID exactly, case included, whereas `application` below finds a
 * name anywhere in the id and ignores case.
 */
const variants: Partial<Record<string, string>> = {
  roulette: 'roul3d',
  baccarat: 'bac3d',
  blackjack: 'bj3d',
};

const applications = ['roulette', 'baccarat', 'blackjack', 'casinoholdem'];

const application = ({ externalGameID }: CasinoGame): string => {
  const id = externalGameID?.toLowerCase() ?? '';
  // "Live_Roulette_1" gives "roulette". Without a match the result is the text "null", so the
  // address still gets a value.
  return applications.find((name) => id.includes(name)) ?? 'null';
};

/** "1204" of "SP_1204". */
export const gameNumber = ({ gameId }: CasinoGame): string | undefined => gameId.split('_')[1];

/** Studios whose games the provider hands on, each with addresses of its own. */
const studios: Partial<Record<string, (launch: Launch, id: string | undefined) => string>> = {
  // One setting serves both modes. tokenOf is called only for money, so a visitor can still open
  // the demo.
  SPINOMENAL: (launch) =>
    filled(setting('vivoGamesSpinomenalUrl'), {
      funMode: String(launch.demo),
      token: launch.demo ? null : tokenOf(launch),
      GameID: launch.game.gameId,
    }),

  BETSOFT: (launch, id) =>
    launch.demo
      ? filled(setting('vivoGamesBetsoftDemoUrl'), { gameId: id, lang: LANGUAGE })
      : filled(setting('vivoGamesBetsoftUrl'), { Token: tokenOf(launch), GameID: id, lang: LANGUAGE }),

  'TOM HORN': (launch, id) =>
    launch.demo
      ? filled(setting('vivoGamesTomHornDemoUrl'), { lang: LANGUAGE, gameID: id })
      : filled(setting('vivoGamesTomHornUrl'), {
          lobby: 'false',
          Token: tokenOf(launch),
          lang: LANGUAGE,
          GameID: id,
        }),

  // The demo address carries the page as its lobby, encoded so that a "?" or "&" in it isn't read
  // as part of the outer address.
  PLATIPUS: (launch, id) =>
    launch.demo
      ? filled(setting('vivoGamesPlatipusDemoUrl'), {
          gameconfig: id,
          lang: LANGUAGE,
          lobby: encodeURIComponent(launch.page),
        })
      : filled(setting('vivoGamesPlatipusUrl'), {
          token: tokenOf(launch),
          lang: LANGUAGE,
          gameconfig: id,
        }),
};

/** A game of one of the studios, else a live table. */
export function vivoGame(launch: Launch): string {
  const { game, demo } = launch;
  const studio = studios[game.gameProducer ?? ''];
  if (studio) return studio(launch, gameNumber(game));
  // The table is the last part of the id, not the second as in gameNumber: "XX_A_12" gives "12"
  // here and "A" there.
  return filled(setting('vivoGamesGameUrl'), {
    token: demo ? setting('vivoLiveGamesDemoToken') : tokenOf(launch),
    operatorId: setting(demo ? 'vivoLiveGamesDemoOperatorId' : 'vivoGamesOperatorId'),
    tableid: game.gameId.split('_').at(-1),
    // It may come from the address of the page.
    limitId: game.selectedLimitId && contained(game.selectedLimitId),
    variant: variants[game.externalGameID ?? ''],
    language: LANGUAGE,
    isswitchlobby: 'false',
    Application: application(game) + (demo ? '' : '&modeselection=3D&securedomain=true'),
  });
}
