/*
 * Holds, by provider code, the rules that turn a launch into an address, or into null where there
 * is none. A rule takes game, session, language and currency from the launch and the operator's
 * fixed parts from the settings. Some join these at once, while others ask the platform through
 * the calls in their second argument and give a promise. tokenOf fails for a visitor, so a rule
 * calls it only on the way to real play. The order of fields in a query is their order in the
 * address.
 */
import { AppConfig } from '../../core/config/app-config';
import { newUuid } from '../../core/device/uuid';
import { contained, filled, query } from './address-parts';
import { dezavGame } from './dezav';
import { Launch, LaunchRule, setting, tokenOf, userOf } from './launch';
import { virtualSport } from './virtual-sport';
import { vivoGame } from './vivo-games';

const device = ({ isDesktop }: Launch): string => (isDesktop ? 'desktop' : 'mobile');

/** Of the start: a window that is resized later changes nothing. */
const startedOnPhone = (): boolean => AppConfig.application === 'MOBILE';

/** For games that can be played for money without a session, though only to look at. */
const playerValues = (launch: Launch, [id, session]: [string, string]): Record<string, string> =>
  launch.demo || !launch.token ? {} : { [id]: userOf(launch).uuid, [session]: launch.token };

/** The form that two providers share, each with its own settings. */
const keyedGame =
  (demoUrl: string, url: string, style: string): LaunchRule =>
  (launch) => {
    const { game, demo, language, page } = launch;
    // The setting has to bring its own question mark, since this query starts with nothing. The
    // return comes before tokenOf, which would fail for a visitor.
    if (demo) return setting(demoUrl) + query({ game: game.gameId, language }, '');
    // The page is escaped here and once more with the whole key: its "&" is "%26" in the key and
    // "%2526" in the address, so it still belongs to its value after the key is decoded.
    const key = {
      token: `${tokenOf(launch)}:${newUuid()}`,
      symbol: game.gameId,
      technology: 'H5',
      platform: 'MOBILE',
      language,
      cashierUrl: contained(page),
      lobbyUrl: contained(page),
    };
    // The setting has to bring all up to and including "key=", as only the value is added here.
    return `${setting(url)}${encodeURIComponent(query(key, ''))}&stylename=${setting(style)}`;
  };

/**
 * Goes by the external id of the game, not by gameId. A player keeps their own id in a demo too,
 * and a visitor gets a new one at each launch. Only playmode follows demo.
 */
const leapGame: LaunchRule = (launch) =>
  setting('leapDirGameUrl') +
  query({
    gameID: String(launch.game.externalGameID ?? null),
    skin_id: setting('leapDirSkinid'),
    player_id: launch.token ? userOf(launch).uuid : newUuid(),
    language: launch.language,
    currency: launch.currency,
    playmode: launch.demo ? 'fun' : 'real',
    lobby_URL: encodeURIComponent(launch.exitUrl),
    token: launch.token ?? undefined,
  });

/** How each provider wants to be asked for a game, by its code. Values stand in the address as they are, unless encoded here. */
const launchRules: Partial<Record<string, LaunchRule>> = {
  NS7: (launch) => {
    const { game, token, isDesktop, language: lang, currency } = launch;
    const start = { gameId: game.gameId, layout: isDesktop ? '' : 'mob' };
    // The token decides here, not demo: any player gets the template for money.
    if (!token) {
      const template = isDesktop ? 'ns7VirtualGamesDeskDemoUrl' : 'ns7VirtualGamesMobileDemoUrl';
      return filled(setting(template), { ...start, lang, currency });
    }
    const template = isDesktop ? 'ns7VirtualGamesDeskUrl' : 'ns7VirtualGamesMobileUrl';
    return filled(setting(template), { ...start, token, id: userOf(launch).uuid, lang, currency });
  },

  ALEA: (launch) => {
    const { game, token, language: lang } = launch;
    // One setting lists the games as "id@address", joined by "&&" so that a single "&" can be part
    // of an address. An entry without "@" has no address and counts as not listed.
    const addresses = new Map(
      setting('aleaGamesUrlToken')
        .split('&&')
        .map((entry): [string, string | undefined] => {
          const [id = '', address] = entry.split('@');
          return [id, address];
        }),
    );
    const address = addresses.get(game.gameId);
    if (!address) return null;
    const session = token ? { realMode: 'real', sessionId: token, userUuid: userOf(launch).uuid } : undefined;
    // Spreading an undefined session adds nothing, so a visitor's query begins with lang.
    return address + query({ ...session, lang, instance: AppConfig.icParams.userInstanceCode ?? 'null' });
  },

  DEZAV: dezavGame,

  BET_RADAR: virtualSport,

  /** A script builds it into the page: this is no address to open. */
  LIW: () => setting('liwWidgetURL') && 'frameUrl',

  FAZI: (launch) => {
    const { game, demo, language, currency, page } = launch;
    // Only the branch for money asks for the token, since a demo has to work for visitors.
    const session = demo
      ? { moneyType: '0' }
      : { token: tokenOf(launch), integrationType: '2', moneyType: '1' };
    return (
      setting('faziBaseLinkUrl') +
      query({
        ...session,
        gameName: game.gameId,
        integrationPlayerID: demo ? undefined : userOf(launch).uuid,
        platform: device(launch),
        languageCode: language,
        lobbyUrl: encodeURIComponent(page),
        currency,
      })
    );
  },

  VIVO_GAMES: vivoGame,

  TANGENTE: ({ game, demo }, { post }) =>
    post('/casino/tangenteGame.json', {
      operatorId: setting('tangenteGameOperatorId'),
      gameId: game.gameId,
      platform: 'GPL_MOBILE',
      demo: String(demo),
    }),

  PRAG: (launch, { post }) => {
    const { game, demo, language, isBrowser } = launch;
    const page = encodeURIComponent(launch.page);
    const { PragmaticBaseUrl: host, PragmaticUsername: stylename } = AppConfig.icParams;
    // Without a host in the settings the platform is asked for the address, for demos as well as
    // for money.
    if (!host) {
      const fields = { gameId: game.gameId, isDemo: String(demo), lobbyUrl: page };
      return post('/casino/pragmatic/launchUrl.json', fields);
    }
    if (demo) {
      const values = { lang: language, cur: 'EUR', websiteUrl: page, lobbyURL: page };
      // The setting ends where the id of the game goes, and the query goes on with "&".
      return setting('PragmaticBaseUrlDemo') + game.gameId + query(values, '&');
    }
    // Outside a browser both ways back are left out of the key. In one, the page is escaped here
    // and again with the whole key.
    const wayBack = isBrowser ? contained(launch.page) : undefined;
    const key = {
      token: tokenOf(launch),
      symbol: game.gameId,
      technology: 'H5',
      platform: 'WEB,MOBILE',
      language,
      cashierUrl: wayBack,
      lobbyUrl: wayBack,
    };
    // The key is a query inside one value, so it is encoded whole. An empty stylename becomes
    // undefined and is left out.
    const values = { key: encodeURIComponent(query(key, '')), stylename: stylename || undefined };
    return `https://${host}/gs2c/playGame.do${query(values)}`;
  },

  SPRIBE: (launch) => {
    const { game, demo, language: lang, currency, page } = launch;
    // This address names the game by its external id, not by gameId.
    const id = String(game.externalGameID ?? null);
    if (demo) return setting('spribeGamesDemoBaseUrl') + id + query({ currency, lang });
    const values = {
      user: userOf(launch).uuid,
      token: `${tokenOf(launch)}:${newUuid()}`,
      lang,
      currency,
      operator: setting('spribeGamesOperatorId'),
      return_url: encodeURIComponent(page),
    };
    return setting('spribeGamesBaseUrl') + id + query(values);
  },

  KALAMBA: (launch) => {
    const { game, demo, language: locale } = launch;
    const session = demo
      ? { moneyMode: 'fun' }
      : { moneyMode: 'real', userUuid: userOf(launch).uuid, sessionId: tokenOf(launch) };
    return setting('kalambaBaseUrl') + query({ gameCode: game.gameId, ...session, locale });
  },

  HABANERO: (launch) => {
    const { game, demo, language } = launch;
    // What is undefined drops out, so a demo has neither token nor locale.
    const values = {
      brandid: setting('habaneroGamesBrandId'),
      mode: demo ? 'fun' : 'real',
      ifrm: '1',
      token: demo ? undefined : tokenOf(launch),
      keyname: game.gameId,
      locale: demo ? undefined : language,
    };
    return setting('habaneroGamesUrl') + query(values);
  },

  BEEFEE: ({ game, demo }, { post }) =>
    post('/casino/beefeeGameUrl.json', { gameId: game.gameId, platform: 'MOBILE', demo: String(demo) }),

  /** For money while there is an account. */
  EXEFEED: async (launch, { sessionId, account }) => {
    const { token, language, currency: ccy } = launch;
    const gameId = launch.game.gameId === 'greyhound-exe' ? 'greyhound' : launch.game.gameId;
    const address = filled(setting('exefeedNewVirtualGamesBaseUrl'), { gameId });
    const client = setting('exefeedNewVirtualGamesClientUUID');
    const deviceType = device(launch);
    // Asked one after the other, and only for a player. Without a token the empty session id is
    // never used, as player is null then.
    const sessionUuid = token ? await sessionId() : '';
    const player = token ? await account() : null;
    // The client's id goes out as clientUuid in a demo and as clientName for money, with the same
    // value.
    if (!player) return address + query({ deviceType, language, clientUuid: client, ccy });
    const { userUuid } = player;
    return address + query({ deviceType, userUuid, sessionUuid, language, clientName: client, ccy });
  },

  EZUGI: (launch) => {
    // One address stands for all demos, so the game isn't named.
    if (launch.demo) return setting('ezugiDemoGamesUrl');
    // A dot joins the token and the new id here, where SPRIBE takes a colon.
    const values = {
      token: `${tokenOf(launch)}.${newUuid()}`,
      operatorId: setting('ezugiOperatorId'),
      clientType: 'html5',
      openTable: launch.game.gameId,
      language: launch.language,
    };
    return setting('ezugiGamesUrl') + query(values);
  },

  ISOFTBET: (launch) => {
    const { game, demo, token, language: lang, currency: cur } = launch;
    const address = `${setting('isoftbetLauncherUrl')}/${setting('isoftbetLicenseeId')}/${game.gameId}`;
    // A name is free text, so it is escaped: "a&b" becomes "a%26b" and can't begin another field.
    const user = !demo && token ? contained(userOf(launch).username) : undefined;
    return (
      address + query({ lang, cur, mode: demo ? '0' : '1', user, ...playerValues(launch, ['uid', 'token']) })
    );
  },

  VEX_CASINO: keyedGame('vexCasinoDemoBaseUrl', 'vexCasinoBaseUrl', 'vexCasinoUsername'),

  GAMEART: async ({ game, demo }, { get }) => {
    const address = await get('/gameart/gameUrl.json', { gameId: game.gameId, demo });
    // An empty answer has to fail the launch, or it would be published as if it were an address.
    if (!address) throw new Error('The platform has no address for the game');
    return address;
  },

  CASIMI: (launch) => {
    const { game, language, currency } = launch;
    // A demo or a visitor gives just currency and language. A player for money adds
    // "userUuid=me&sessionId=tok", for example.
    const values = { currency, language, ...playerValues(launch, ['userUuid', 'sessionId']) };
    return `${setting('casimiCasinoUrl')}${game.gameId}/${query(values)}`;
  },

  PLAYSON: (launch) => {
    const { game, demo, isDesktop, language: lang, currency, exitUrl } = launch;
    // The key and the currency go along only for money. exit_url keeps its own "?" and "=", as
    // just &, #, % and + are escaped.
    const values = {
      gameName: game.gameId,
      partner: setting('playsonPartnerId'),
      platform: isDesktop ? 'desk' : 'mob',
      lang,
      exit_url: contained(exitUrl),
      ...(demo ? {} : { key: tokenOf(launch), currency }),
    };
    return setting('playsonBaseUrl') + query(values);
  },

  PT_GAMING: keyedGame('ptGamingDemoBaseUrl', 'ptGamingBaseUrl', 'ptGamingStylename'),

  NSCASINO: (launch) => {
    const { game, language: locale, currency } = launch;
    const values = { locale, currency, ...playerValues(launch, ['userUuid', 'sessionId']) };
    return filled(setting('nsCasinoBaseUrl'), { gameUuid: game.gameId }) + query(values);
  },

  LEAP: leapGame,
  LEAP_DIR: leapGame,

  GALAXSYS: ({ game, demo, token, language: lang, platformHost }) =>
    setting('galaxsysGameLaunchUrl') +
    query({
      gameId: game.gameId,
      playMode: demo ? 'demo' : 'real',
      token: token ?? undefined,
      displayType: '1',
      deviceType: startedOnPhone() ? '2' : '1',
      lang,
      operatorId: setting('galaxsysOperatorId'),
      mainDomain: platformHost,
    }),

  SUMMUS: (launch) => {
    const { game, demo, language: lang, currency, page } = launch;
    // The token here belongs to the site and goes along in demos too. The player's session is sent
    // as sessionToken.
    const values = {
      currency,
      lang,
      gameId: game.gameId,
      gameMode: demo ? 'D' : 'M',
      lobbyUrl: contained(page),
      token: setting('summusSiteToken'),
      devicetype: startedOnPhone() ? 'mobile' : 'desktop',
      ...playerValues(launch, ['playerId', 'sessionToken']),
    };
    return setting('summusBaseGameLaunchUrl') + query(values);
  },
};

/**
 * An unknown code throws, so the launch ends as failed. Only own entries count, since a code such
 * as "toString" would otherwise find a function that the object inherits.
 */
export function ruleOf(code: string): LaunchRule {
  const rule = Object.hasOwn(launchRules, code) ? launchRules[code] : undefined;
  if (!rule) throw new Error(`No way to start games of ${code}`);
  return rule;
}
