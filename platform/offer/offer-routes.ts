/*
 * Answers the client's requests about the offer: match lists, single matches, categories, search,
 * favourites and the bet catalogue. The list routes take fixtures from world.offer, narrow them by
 * query, path or body, and then either turn them into records in the language of the path or count
 * them by sport or league. Handlers keep nothing between requests; the command sets topMatches,
 * which the top list then reads.
 */
import type {
  CategoryFilter,
  CategoryList,
  EsMatch,
  OfferCategory,
  OfferListReply,
} from '../../src/app/offer/es-match';
import { command } from '../command';
import { languageOf } from '../language';
import { Call, Refusal, REST_API, Routes } from '../routing';
import { sports } from '../sports';
import { midnight } from '../tickets/days';
import { betCatalogue, betPages } from './catalogue';
import type { Shown } from './es-matches';
import type { Fixture } from './fixtures';

const OFFER = `${REST_API}/offer/:language`;

const HOUR = 3_600_000;

/** "dd.MM.yyyy", where the platform is. */
function dayOf(time: number): string {
  const date = new Date(time);
  const two = (part: number): string => String(part).padStart(2, '0');
  return `${two(date.getDate())}.${two(date.getMonth() + 1)}.${date.getFullYear()}`;
}

function list({ world, params }: Call, fixtures: Fixture[], shown: Shown = 'row'): OfferListReply {
  const language = languageOf(params.language);
  return { esMatches: fixtures.map((fixture) => world.offer.records.record(fixture, language, shown)) };
}

/** Matches of the time that the customer has chosen. */
function inTime({ world, query }: Call, fixtures = world.offer.ahead()): Fixture[] {
  // Without hours there is no limit. With hours 3 it lies 10,800,000 ms from now, and a match that
  // kicks off exactly then still counts.
  const until = query.hours ? world.clock.now() + Number(query.hours) * HOUR : Infinity;
  return fixtures.filter(({ kickOff }) => kickOff <= until && (!query.date || dayOf(kickOff) === query.date));
}

/** Matches of one sport, if one is asked for, and no more than are wanted. */
const wanted = ({ query }: Call, fixtures: Fixture[]): Fixture[] =>
  fixtures
    .filter(({ sport }) => !query.sport || sport === query.sport)
    .slice(0, query.offset ? Number(query.offset) : undefined);

const sportsOf = (fixtures: Fixture[]): string[] => {
  const found = new Set(fixtures.map(({ sport }) => sport));
  // Goes through sports rather than the set, so that the codes come in the order of that list,
  // whatever order the matches have.
  return sports.map(({ code }) => code).filter((code) => found.has(code));
};

function sportCategories({ params }: Call, fixtures: Fixture[]): OfferCategory[] {
  const language = languageOf(params.language);
  return sports.flatMap(({ code, names }) => {
    const count = fixtures.filter(({ sport }) => sport === code).length;
    return count > 0 ? [{ id: code, name: names[language], count, url: code, children: [] }] : [];
  });
}

function leagueCategories({ world }: Call, fixtures: Fixture[], wantedSport?: string): OfferCategory[] {
  return world.offer.leagues.flatMap(({ id, name, sport }) => {
    if (sport !== wantedSport) return [];
    const count = fixtures.filter(({ league }) => league.id === id).length;
    return count > 0 ? [{ id: String(id), name, count, url: sport, children: [] }] : [];
  });
}

/**
 * Both single-match routes rely on this to turn null into a 404, which covers an unknown match as
 * well as one that has already started.
 */
const found = (match: EsMatch | null): EsMatch => {
  if (!match) throw new Refusal(404, 'This match is not in the offer');
  return match;
};

/** Ids travel as numbers and as texts. */
function favourites(call: Call): Fixture[] {
  // A body that isn't a list leaves the set empty, so the reply has no matches instead of failing.
  const ids = new Set(Array.isArray(call.body) ? call.body.map(Number) : []);
  return inTime(call).filter(({ id }) => ids.has(id));
}

/**
 * NFD splits an accented letter into its base and a mark, and the marks are dropped: "Ström"
 * becomes "strom". Search treats the term and the names alike, or accents and capitals would keep
 * them apart.
 */
const plain = (text: string): string => text.normalize('NFD').replace(/\p{M}/gu, '').toLowerCase();

export const commands = {
  /** How many matches the top offer has. */
  top: command({ count: true }, (world, { count }: { count: number }) => {
    world.steering.set(world.offer, 'topMatches', count);
  }),
};

export const routes: Routes = {
  [`GET ${OFFER}/ttg_lang`]: ({ params }) => betCatalogue(languageOf(params.language)),
  [`GET ${OFFER}/bp`]: () => betPages(),

  [`GET ${OFFER}/match/:id`]: ({ world, params }) =>
    found(world.offer.match(Number(params.id), languageOf(params.language))),
  [`GET ${OFFER}/match-by-code/:code`]: ({ world, params }) => {
    // The code has to become an id first, because match looks up by id. Codes of the parts of a
    // match are found here too.
    const fixture = world.offer.fixture({ matchCode: Number(params.code) });
    return found(fixture && world.offer.match(fixture.id, languageOf(params.language)));
  },

  [`GET ${OFFER}/top/mob`]: (call) => {
    const { offer } = call.world;
    // A bench that asks for more matches than the client does gets them.
    const query = offer.topMatches === null ? call.query : { ...call.query, offset: '' };
    return list(call, wanted({ ...call, query }, offer.top()));
  },
  [`GET ${OFFER}/top/sports/mob`]: ({ world }) => sportsOf(world.offer.top()),
  [`GET ${OFFER}/last_minute/mob`]: (call) => list(call, wanted(call, call.world.offer.lastMinute())),
  [`GET ${OFFER}/last_minute/sports/mob`]: ({ world }) => sportsOf(world.offer.lastMinute()),
  [`GET ${OFFER}/bonus/mob`]: (call) => list(call, wanted(call, call.world.offer.bonus())),
  [`GET ${OFFER}/bonus/sports/mob`]: ({ world }) => sportsOf(world.offer.bonus()),
  [`GET ${OFFER}/super/mob`]: (call) => list(call, call.world.offer.super()),
  [`GET ${OFFER}/super/match/:code/mob`]: (call) =>
    list(call, call.world.offer.parts(Number(call.params.code))),

  [`GET ${OFFER}/time/mob`]: (call) => list(call, inTime(call)),
  [`GET ${OFFER}/sport/:sport/league/:league/mob`]: (call) =>
    list(
      call,
      inTime(call).filter(({ league }) => league.id === Number(call.params.league)),
    ),
  [`GET ${OFFER}/search/:term/mob`]: (call) => {
    const term = plain(call.params.term ?? '');
    const matches = call.world.offer
      .ahead()
      .filter(
        ({ matchCode, home, away, league }) =>
          String(matchCode).startsWith(term) ||
          [home.name, away.name, league.name].some((name) => plain(name).includes(term)),
      );
    // ahead() sorts by kick-off, so the cut keeps the 100 earliest hits.
    return list(call, matches.slice(0, 100));
  },

  [`PUT ${OFFER}/sport/:sport/favorite/mob`]: (call) =>
    list(
      call,
      favourites(call).filter(({ sport }) => sport === call.params.sport),
    ),
  [`PUT ${OFFER}/favorite/matches/mob`]: (call) => list(call, wanted(call, favourites(call))),
  [`PUT ${OFFER}/matchMapForTipTypes`]: ({ world, params, body }): Record<string, EsMatch> => {
    const asked = Object.entries((body ?? {}) as Record<string, { tipTypes: (number | string)[] }>);
    return Object.fromEntries(
      asked.flatMap(([id, { tipTypes }]) => {
        const fixture = world.offer.fixture({ id: Number(id) });
        // An unknown or started match is left out rather than failing the whole request, so the
        // reply can have fewer keys than the body.
        if (!fixture || !world.offer.isAhead(fixture)) return [];
        const shown = new Set(tipTypes.map(Number));
        return [[id, world.offer.records.record(fixture, languageOf(params.language), shown)]];
      }),
    );
  },

  [`GET ${OFFER}/categories/s`]: (call): CategoryList => ({
    categories: sportCategories(call, inTime(call)),
  }),
  [`GET ${OFFER}/categories/sport/:sport/l`]: (call): CategoryList => ({
    categories: leagueCategories(call, inTime(call), call.params.sport),
  }),
  [`GET ${OFFER}/categories/tag/:tag/gl`]: (call): CategoryList => {
    // A tag other than derby leaves no matches and so an empty list. Sports and their leagues are
    // counted from this one selection, so that parents and children refer to the same matches.
    const matches = inTime(call).filter(({ league }) => call.params.tag === 'derby' && league.top);
    const categories = sportCategories(call, matches);
    return {
      categories: categories.map((sport) => ({
        ...sport,
        children: leagueCategories(call, matches, sport.id),
      })),
    };
  },
  // The slice shortens "dd.MM.yyyy" to "dd.MM.", keeping the second dot, for two midnights
  // reckoned from the world's clock.
  [`GET ${OFFER}/categoryFilter`]: ({ world }): CategoryFilter => ({
    forDayList: [0, 1].map((later) => dayOf(midnight(world.clock.now(), later)).slice(0, 6)),
    inNextHoursList: [3, 6],
  }),
};
