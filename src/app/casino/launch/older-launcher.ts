import { inject, Injectable } from '@angular/core';
import type { CasinoGame } from '../casino-game';
import { query } from './address-parts';
import { Launch, setting, tokenOf } from './launch';
import { ruleOf } from './launch-rules';
import { Launcher } from './launcher';
import { gameNumber, LANGUAGE, vivoGame } from './vivo-games';

/** Providers as the older game list names them, by what the launcher calls them. */
const codes: Partial<Record<string, string>> = {
  FAZI: 'FAZI',
  VIVO_GAMES: 'VIVO_GAMES',
  KALAMBA: 'KALAMBA',
  GAMEART: 'GAMEART',
  VEX_CASINO: 'VEX_CASINO',
  PTGaming: 'PT_GAMING',
  PT_GAMING: 'PT_GAMING',
};

const BY_SESSION_ID = ['FAZI', 'VIVO_GAMES'];

/** Addresses of games that take the place of the client. Some differ from those that a frame shows. */
@Injectable({ providedIn: 'root' })
export class OlderLauncher {
  private readonly launcher = inject(Launcher);

  /** Null when the installation knows no address for the game; rejects when it can't be started. */
  async addressOf(demo: boolean, provider: string, game: CasinoGame): Promise<string | null> {
    const code = codes[provider];
    if (!code) throw new Error(`No way to start games of ${provider}`);
    const usual = await this.launcher.launchOf(code, demo, game);
    const launch = demo || !BY_SESSION_ID.includes(code) ? usual : await this.withAccount(usual);
    const rule = code === 'VIVO_GAMES' ? olderVivoGame : ruleOf(code);
    return this.launcher.follow(rule, code === 'FAZI' ? { ...launch, isDesktop: false } : launch);
  }

  private async withAccount(launch: Launch): Promise<Launch> {
    const { sessionId, account } = this.launcher.requests;
    const token = await sessionId();
    const player = await account();
    if (!player?.userUuid) throw new Error('The platform has no account for the session');
    return { ...launch, token, user: { uuid: player.userUuid, username: '' }, currency: player.ccy };
  }
}

interface Studio {
  demoSetting: string;
  setting: string;
  demo: (id: string, game: CasinoGame) => Record<string, string>;
  real: (id: string, game: CasinoGame, token: string) => Record<string, string>;
}

/** Where a setting is only the beginning of an address, what follows it. */
const studios: Partial<Record<string, Studio>> = {
  SPINOMENAL: {
    demoSetting: 'vivoGamesSpinomenalUrl',
    setting: 'vivoGamesSpinomenalUrl',
    demo: (_id, { gameId }) => ({
      funMode: 'true',
      operatorID: setting('vivoGamesOperatorId'),
      GameID: gameId,
    }),
    real: (_id, { gameId }, token) => ({ token, operatorID: setting('vivoGamesOperatorId'), GameID: gameId }),
  },
  BETSOFT: {
    demoSetting: 'vivoGamesBetsoftDemoUrl',
    setting: 'vivoGamesBetsoftUrl',
    // Its address has had this "&" all along.
    demo: (id) => ({ '&gameId': id, lang: LANGUAGE, bankId: setting('vivoGamesBetsoftDemoBankId') }),
    real: (id, _game, Token) => ({
      Token,
      OperatorId: setting('vivoGamesOperatorId'),
      GameID: id,
      lang: LANGUAGE,
    }),
  },
  'TOM HORN': {
    demoSetting: 'vivoGamesTomHornDemoUrl',
    setting: 'vivoGamesTomHornUrl',
    demo: (id) => ({ bankId: setting('vivoGamesTomHornDemoBankId'), lang: LANGUAGE, gameID: id }),
    real: (id, _game, Token) => ({
      lobby: 'false',
      Token,
      lang: LANGUAGE,
      OperatorID: setting('vivoGamesOperatorId'),
      GameID: id,
    }),
  },
};

/** Neither live tables nor other studios. */
function olderVivoGame(launch: Launch): string {
  const { game, demo } = launch;
  const studio = studios[game.gameProducer ?? ''];
  if (!studio) throw new Error(`No way to start games of ${String(game.gameProducer)}`);
  const address = setting(demo ? studio.demoSetting : studio.setting);
  if (address.includes('$')) return vivoGame(launch);
  const id = String(gameNumber(game));
  return address + query(demo ? studio.demo(id, game) : studio.real(id, game, tokenOf(launch)));
}
