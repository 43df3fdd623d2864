/*
 * Pins the addresses that the launcher gives, letter by letter, so that the order of their fields
 * counts too. Each row of the first table is launched for fun as a visitor and for money as a
 * player, with a client started anew each time. The second table changes the circumstances, such
 * as language, currency or a setting, and looks just for the part of the address that they touch.
 * The last test covers launches that must be refused.
 */
import { TestBed } from '@angular/core/testing';
import { TranslateService } from '@ngx-translate/core';
import { firstValueFrom } from 'rxjs';
import { settled, startClient } from '../../../testing/core';
import { launchSettings } from '../../../testing/launch-settings';
import { parameters } from '../../../testing/ticket';
import type { IcParams } from '../../core/config/app-config';
import { AuthStateService } from '../../core/session/auth-state.service';
import type { UserInfo } from '../../core/session/user-info';
import { UserService } from '../../core/session/user.service';
import type { CasinoGame } from '../casino-game';
import { Launcher } from './launcher';

/**
 * The page of the launch, as written by rules that encode it whole. Rows with the bare
 * location.href belong to rules that escape just &, #, % and +.
 */
const PAGE = encodeURIComponent(location.href);

/**
 * What differs from a visitor who reads "sr" and pays in "din" under the shared settings. What is
 * left out stays like that.
 */
interface Start {
  player?: boolean;
  language?: string;
  settings?: IcParams;
  values?: Record<string, string>;
}

/**
 * Builds the whole situation before it hands out the launcher: the client with its settings, then
 * the language, then the session. The client must come first, because the other steps take their
 * services from it.
 */
async function start({ player, language = 'sr', settings, values }: Start = {}): Promise<Launcher> {
  // The given settings and values are spread last, so they replace the usual ones, as B_VALUTA
  // "eur" replaces "din".
  startClient({
    icParams: { ...launchSettings, ...settings },
    parameterValueMap: parameters({ B_VALUTA: 'din', ...values }),
    application: 'MOBILE',
  });
  const translate = TestBed.inject(TranslateService);
  translate.setTranslation(language, {});
  await firstValueFrom(translate.use(language));
  if (player) {
    void TestBed.inject(AuthStateService).saveToken('tok', null, null, null);
    // The name holds characters that would end a value in an address. ISOFTBET must send it as
    // "a%26b%23c d", with the space left as it is.
    TestBed.inject(UserService).saveIUserInfo({ uuid: 'me', username: 'a&b#c d' } as UserInfo);
    await settled();
  }
  return TestBed.inject(Launcher);
}

/**
 * Has a query of its own, which shows how the rules differ: PLAYSON gets it unchanged, as it holds
 * none of the four escaped characters, while LEAP_DIR gets it encoded whole.
 */
const LOBBY = 'https://vexlor.example/lobby?a=1';

const game = (provider: string, gameId: string, more: Partial<CasinoGame> = {}): CasinoGame => ({
  gid: 1,
  provider,
  gameId,
  ...more,
});

const uri = encodeURIComponent;
/**
 * The inner query that VEX_CASINO and PT_GAMING take as a single value. It is encoded in one
 * piece, so its own "&" and "=" arrive as %26 and %3D and don't split the outer query. The star
 * for a new id survives, as encodeURIComponent leaves it alone.
 */
const key = (token: string) =>
  uri(
    `token=${token}&symbol=g&technology=H5&platform=MOBILE&language=sr&cashierUrl=${location.href}&lobbyUrl=${location.href}`,
  );

/** Of a player of the language "sr" whose currency is "din": the game, its demo, and the game for money. */
const addresses: [what: string, game: CasinoGame, demo: string | null, real: string | null][] = [
  [
    'takes the first of each placeholder, and plays for money for any player',
    game('NS7', 'Six'),
    'n://demo/Six/mob?l=sr-Latn&c=RSD&again=$lang$',
    'n://real/Six/mob?t=tok&u=me&l=sr-Latn&c=RSD',
  ],
  [
    'has an address for each game',
    game('ALEA', 'plum'),
    'a://plum?lang=sr&instance=null',
    'a://plum?realMode=real&sessionId=tok&userUuid=me&lang=sr&instance=null',
  ],
  ['has no address for others', game('ALEA', 'other'), null, null],
  [
    'draws at an interval',
    game('DEZAV', 'lucky-balls'),
    'd://din/lucky-balls/index.html?lang=rs&interval=5',
    'd://din/lucky-balls/index.html?token=tok|me&lang=rs&interval=5',
  ],
  [
    'is told the way back',
    game('FAZI', 'g'),
    `f://go?moneyType=0&gameName=g&platform=mobile&languageCode=srb&lobbyUrl=${PAGE}&currency=din`,
    `f://go?token=tok&integrationType=2&moneyType=1&gameName=g&integrationPlayerID=me&platform=mobile&languageCode=srb&lobbyUrl=${PAGE}&currency=din`,
  ],
  [
    'has tables, whose limit adds no part',
    game('VIVO_GAMES', 'VG_18', { externalGameID: 'roulette', selectedLimitId: '4&token=x' }),
    'v://t=demotoken&o=1&id=18&l=4%26token=x&v=roul3d&EN&false&a=roulette',
    'v://t=tok&o=7&id=18&l=4%26token=x&v=roul3d&EN&false&a=roulette&modeselection=3D&securedomain=true',
  ],
  [
    'finds the kind of a table in its id',
    game('VIVO_GAMES', 'VG_18', { externalGameID: 'Auto-Roulette', gameProducer: 'TOMHORN' }),
    'v://t=demotoken&o=1&id=18&l=null&v=null&EN&false&a=roulette',
    'v://t=tok&o=7&id=18&l=null&v=null&EN&false&a=roulette&modeselection=3D&securedomain=true',
  ],
  [
    'hands on to a studio',
    game('VIVO_GAMES', 'SP_12', { gameProducer: 'SPINOMENAL' }),
    's://?fun=true&t=null&g=SP_12',
    's://?fun=false&t=tok&g=SP_12',
  ],
  [
    'hands on to a studio',
    game('VIVO_GAMES', 'BS_12', { gameProducer: 'BETSOFT' }),
    'b://demo?g=12&l=EN',
    'b://real?t=tok&g=12&l=EN',
  ],
  [
    'hands on to a studio',
    game('VIVO_GAMES', 'TH_12', { gameProducer: 'TOM HORN' }),
    'h://demo?l=EN&g=12',
    'h://real?s=false&t=tok&l=EN&g=12',
  ],
  [
    'hands on to a studio',
    game('VIVO_GAMES', 'PL_12', { gameProducer: 'PLATIPUS' }),
    `p://demo?g=12&l=EN&b=${PAGE}`,
    'p://real?t=tok&l=EN&g=12',
  ],
  [
    'takes one key',
    game('PRAG', 'g'),
    `https://demo.example/open?game=g&lang=sr&cur=EUR&websiteUrl=${PAGE}&lobbyURL=${PAGE}`,
    `https://prag.example/gs2c/playGame.do?key=${uri(`token=tok&symbol=g&technology=H5&platform=WEB,MOBILE&language=sr&cashierUrl=${location.href}&lobbyUrl=${location.href}`)}&stylename=vx`,
  ],
  [
    'goes by its other id',
    game('SPRIBE', 'g', { externalGameID: 'ext' }),
    'sp://demo/ext?currency=RSD&lang=sr',
    `sp://real/ext?user=me&token=tok:*&lang=sr&currency=RSD&operator=vexlor&return_url=${PAGE}`,
  ],
  [
    'names its modes',
    game('KALAMBA', 'g'),
    'k://go?gameCode=g&moneyMode=fun&locale=sr',
    'k://go?gameCode=g&moneyMode=real&userUuid=me&sessionId=tok&locale=sr',
  ],
  [
    'has a demo without a language',
    game('HABANERO', 'g'),
    'hb://go?brandid=brand&mode=fun&ifrm=1&keyname=g',
    'hb://go?brandid=brand&mode=real&ifrm=1&token=tok&keyname=g&locale=sr',
  ],
  [
    'has one demo for all games',
    game('EZUGI', 'g'),
    'ez://demo',
    'ez://real?token=tok.*&operatorId=9&clientType=html5&openTable=g&language=sr',
  ],
  [
    "contains the player's name",
    game('ISOFTBET', 'g'),
    'i://go/3/g?lang=en&cur=RSD&mode=0',
    'i://go/3/g?lang=en&cur=RSD&mode=1&user=a%26b%23c d&uid=me&token=tok',
  ],
  [
    'takes one key',
    game('VEX_CASINO', 'g'),
    'vx://demo?game=g&language=sr',
    `vx://real?key=${key('tok:*')}&stylename=vexlor`,
  ],
  [
    'takes one key',
    game('PT_GAMING', 'g'),
    'pt://demo?game=g&language=sr',
    `pt://real?key=${key('tok:*')}&stylename=style`,
  ],
  [
    'adds the session',
    game('CASIMI', 'g'),
    'c://go/g/?currency=RSD&language=rs',
    'c://go/g/?currency=RSD&language=rs&userUuid=me&sessionId=tok',
  ],
  [
    'leads back to where it was chosen',
    game('PLAYSON', 'g'),
    'pl://go?gameName=g&partner=partner&platform=mob&lang=sr&exit_url=https://vexlor.example/lobby?a=1',
    'pl://go?gameName=g&partner=partner&platform=mob&lang=sr&exit_url=https://vexlor.example/lobby?a=1&key=tok&currency=RSD',
  ],
  [
    'adds the session',
    game('NSCASINO', 'g'),
    'ns://g/launch?locale=sr-Latn&currency=RSD',
    'ns://g/launch?locale=sr-Latn&currency=RSD&userUuid=me&sessionId=tok',
  ],
  [
    'makes a visitor an id',
    game('LEAP_DIR', 'g', { externalGameID: 'ext' }),
    `l://go?gameID=ext&skin_id=skin&player_id=*&language=sr&currency=RSD&playmode=fun&lobby_URL=${uri(LOBBY)}`,
    `l://go?gameID=ext&skin_id=skin&player_id=me&language=sr&currency=RSD&playmode=real&lobby_URL=${uri(LOBBY)}&token=tok`,
  ],
  [
    'is told the platform',
    game('GALAXSYS', 'g'),
    'g://go?gameId=g&playMode=demo&displayType=1&deviceType=2&lang=sr&operatorId=op&mainDomain=localhost',
    'g://go?gameId=g&playMode=real&token=tok&displayType=1&deviceType=2&lang=sr&operatorId=op&mainDomain=localhost',
  ],
  [
    'has a token of the site',
    game('SUMMUS', 'g'),
    `su://go?currency=RSD&lang=sr&gameId=g&gameMode=D&lobbyUrl=${location.href}&token=site&devicetype=mobile`,
    `su://go?currency=RSD&lang=sr&gameId=g&gameMode=M&lobbyUrl=${location.href}&token=site&devicetype=mobile&playerId=me&sessionToken=tok`,
  ],
  [
    'plays sports for money for any player',
    game('BET_RADAR', 'vfwc'),
    'br://go?clientId=5&lang=srl&product=vfwc&currency=rsd',
    'br://go?clientId=5&lang=srl&product=vfwc&currency=rsd&id=tok',
  ],
  ['is built by a script', game('LIW', 'LuckySix'), 'frameUrl', 'frameUrl'],
];

/** Ids that are new for every launch are written as one sign. */
const addressOf = async (launcher: Launcher, demo: boolean, chosen: CasinoGame): Promise<string | null> => {
  const address = await launcher.addressOf(demo, chosen, LOBBY);
  // Fits a UUID: 8 hex digits, a hyphen, then 27 more signs, which are 4, 4, 4 and 12 digits with
  // three hyphens. Encoding changes none of these, so an id inside an encoded key is found too. A
  // missing address ends as null, as the table writes it.
  return address?.replace(/[0-9a-f]{8}-[0-9a-f-]{27}/g, '*') ?? null;
};

describe('the address of a game', () => {
  it.each(addresses)('%s', async (_what, chosen, demo, real) => {
    // The demo of NS7 keeps its second "$lang$", because only the first of each placeholder is
    // filled.
    expect(await addressOf(await start(), true, chosen)).toBe(demo);
    // With the session VIVO_GAMES trades "demotoken" for "tok". Its limit "4&token=x" arrives as
    // "4%26token=x" in both launches, so a limit can't add a field of its own.
    expect(await addressOf(await start({ player: true }), false, chosen)).toBe(real);
  });

  it.each<[what: string, start: Start, demo: boolean, chosen: CasinoGame, address: string | null]>([
    ['any language', { language: 'it' }, true, game('FAZI', 'g'), 'languageCode=eng'],
    ["the operator's language", { settings: { faziCasinoLanguage: 'de' } }, true, game('FAZI', 'g'), '=ger'],
    ['its language', { language: 'ba' }, true, game('GALAXSYS', 'g'), 'lang=bs'],
    ['euros', { player: true, values: { B_VALUTA: 'eur' } }, false, game('DEZAV', 'g'), 'd://eur/g/'],
    [
      'a chain of currencies',
      { settings: { casinoCurrencyFormat: 'din:RSD# RSD :EUR#broken' } },
      true,
      game('NS7', 'g'),
      'c=EUR',
    ],
    [
      'sports without a currency that they know',
      { language: 'en', values: { B_VALUTA: 'den' } },
      true,
      game('BET_RADAR', 'vti'),
      'lang=en&product=vti',
    ],
    ['a demo by its player', { player: true }, true, game('LEAP', 'g'), 'player_id=me&'],
    [
      'an address of its own',
      { values: { DEZAV_GAME_DEMOURL_CONFIGURATION: 'a@d://a?x=1;b@d://b' } },
      true,
      game('DEZAV', 'a'),
      'd://a?x=1&lang=rs',
    ],
    [
      'no address in the list of addresses',
      { player: true, values: { DEZAV_GAME_URL_CONFIGURATION: 'a@d://a' } },
      false,
      game('DEZAV', 'b'),
      null,
    ],
    [
      'nothing where a setting is missing',
      { settings: { kalambaBaseUrl: '' } },
      true,
      game('KALAMBA', 'g'),
      null,
    ],
  ])('knows %s', async (_what, situation, demo, chosen, part) => {
    const address = await addressOf(await start(situation), demo, chosen);
    if (part === null) expect(address).toBeNull();
    else expect(address).toContain(part);
  });

  it('gives visitors none for money, and nobody one of a provider it does not know', async () => {
    const launcher = await start();
    // The first four need a session to play for money and have none here. Codes count as they are
    // written, so "kalamba" isn't KALAMBA. "toString" is a name that object literals inherit, and
    // it must not pass for a rule. The code goes along as the message, to tell which one failed.
    for (const provider of ['FAZI', 'VIVO_GAMES', 'HABANERO', 'PLAYSON', 'kalamba', 'toString'])
      await expect(addressOf(launcher, false, game(provider, 'g')), provider).rejects.toThrow();
  });
});
