/*
 * Answers the desktop toolbar's requests: the menu itself, the names of sports and leagues in the
 * caller's language, and which of them have matches ahead. The menu is a fixed list of entries,
 * except that the first league of the offer is put in when there is one. Menu and translations
 * build league codes with the same helper, so a code taken from an entry can be looked up by the
 * translation route. Nothing is stored here; each reply is made from the world's offer as it
 * stands.
 */
import type {
  SportsAndLeagues,
  ToolbarItem,
  TranslationReply,
  TranslationRequest,
} from '../src/app/frame/toolbar/toolbar-item';
import { languageOf, Words, wordsIn } from './language';
import type { League } from './offer/leagues';
import { pageAddress } from './outside/pages';
import { Call, PLATFORM, REST_API, Routes } from './routing';
import { sports } from './sports';

/** The operator's own entry in the menu of the desktop. */
interface Entry {
  type: string;
  /**
   * The English words and then the Serbian ones; the reply carries only those of the language
   * asked for.
   */
  caption: Words;
  /**
   * An entry without any is sent with an empty object.
   */
  params?: Record<string, string>;
  /**
   * Sent as null when missing, so the field is there in each reply.
   */
  iconId?: number;
}

/** Without matches for now. */
const winterCup = { id: 999, name: 'Montelira Winter Cup', sport: 'S' };

/**
 * The code joins sport and id, so league 999 of sport S becomes S999. Change it here only, or menu
 * and translations no longer agree.
 */
const leagueParams = ({ id, sport }: Pick<League, 'id' | 'sport'>) => ({
  LEAGUE_ID: String(id),
  LEAGUE_CODE: `${sport}${id}`,
  LEAGUE_SPORT: sport,
});

/** Every kind once, and what an entry can look like. */
const entries = (leagues: League[]): Entry[] => [
  { type: 'SPORT', caption: ['Tennis', 'Tenis'], params: { SPORT_ID: 'T' } },
  ...leagues.slice(0, 1).map((league) => ({
    type: 'LEAGUE',
    caption: [league.name, league.name] as const,
    params: leagueParams(league),
    iconId: 7,
  })),
  { type: 'LEAGUE', caption: [winterCup.name, winterCup.name], params: leagueParams(winterCup) },
  {
    type: 'GAME',
    caption: ['Ember Fox', 'Ember Fox'],
    params: { GAME_ID: 'ember_fox', PROVIDER: 'KALAMBA' },
  },
  {
    type: 'GAME',
    caption: ['Hen Marathon', 'Hen Marathon'],
    params: { GAME_ID: 'HenMarathon', PROVIDER: 'NS7' },
  },
  { type: 'LOBBY', caption: ['Table games', 'Igre za stolom'], params: { LOBBY_CODE: 'TABLES' } },
  { type: 'LOBBY', caption: ['Virtual lobby', 'Virtuelni lobi'], params: { LOBBY_CODE: 'VIRTUAL' } },
  { type: 'TOURNAMENT', caption: ['Night Cup', 'Noćni kup'] },
  { type: 'TOURNAMENTS', caption: ['Tournaments', 'Turniri'] },
  { type: 'POKER', caption: ['Poker', 'Poker'] },
  { type: 'CONTEST', caption: ['Season contest', 'Takmičenje sezone'] },
  {
    type: 'PROMO_URL',
    caption: ['Betting jackpot', 'Džekpot kladionice'],
    params: { PROMO_URL: pageAddress('betting-jackpot') },
  },
  {
    type: 'PROMO_URL',
    caption: ['Bet of the day: soon', 'Opklada dana: uskoro'],
    params: { PROMO_URL: '/coming-soon' },
  },
];

function translated({ world, params, body }: Call): TranslationReply {
  const language = languageOf(params.language);
  const asked = body as TranslationRequest;
  const leagues = world.offer.leagues.map(
    (league) => [leagueParams(league).LEAGUE_CODE, league.name] as const,
  );
  // Both filters run over what the platform knows, not over what was asked. An unknown code is
  // therefore missing from the reply, and one asked for twice appears once. League names are the
  // same in both languages.
  return {
    sports: Object.fromEntries(
      sports
        .filter(({ code }) => asked.sports.includes(code))
        .map(({ code, names }) => [code, names[language]]),
    ),
    leagues: Object.fromEntries(
      leagues.filter(([code]) => asked.leagues.some(({ leagueCode }) => leagueCode === code)),
    ),
  };
}

export const routes: Routes = {
  [`GET ${PLATFORM}/getToolbarConfigForDesktopResourceId.json`]: ({ world, query }): ToolbarItem[] =>
    entries(world.offer.leagues).map(({ type, caption, params = {}, iconId = null }) => ({
      type,
      params,
      caption: wordsIn(languageOf(query.locale), caption),
      iconId,
    })),

  [`POST ${REST_API}/translate/:language/getTranslatedSportsAndLeagues`]: translated,

  [`POST ${REST_API}/offer/:language/isExistSportsAndLeagues`]: ({ world, body }): SportsAndLeagues => {
    const { leagueIds, sportTypes } = body as SportsAndLeagues;
    // Read once, so leagues and sports are judged by the same matches. The reply keeps the
    // caller's values in their order; an id is compared as a number, so "12" finds league 12 and
    // text that is no number finds none.
    const ahead = world.offer.ahead();
    return {
      leagueIds: leagueIds.filter((id) => ahead.some(({ league }) => league.id === Number(id))),
      sportTypes: sportTypes.filter((code) => ahead.some(({ sport }) => sport === code)),
    };
  },
};
