/*
 * Serves a page that combines several live selections of one match into one bet. The page asks the
 * second route for the selections every two seconds, keeps the player's choice in the browser and
 * reports it to the window around it by messages: AddBet first, UpdateBet after that, PlaceBet
 * with the stake when the form is sent. The window's reply decides whether the "not possible" text
 * appears. Nothing about the choice is kept on the server.
 */
import type { IcParams } from '../../src/app/core/config/app-config';
import { languageOf } from '../language';
import { Call, Document, Refusal, Routes } from '../routing';
import { namesOf } from '../tickets/bet-names';
import { partnerOrigin } from './partners';

const PAGE = '/bet-builder';

/** More than a player can look through only makes the page long. */
const MARKETS = 8;

/** The builder asks for the bet to be placed itself. Tests set "false", and the client shows the bet below it. */
const WITH_TICKET = 'true';

export function parameters(call: Call): IcParams {
  const address = partnerOrigin(call) + PAGE;
  return {
    exeBetBuilderEnabled: 'true',
    exeBetBuilderEnabledMobile: 'true',
    exeBetBuilderWithTicket: WITH_TICKET,
    exeBetBuilderWithTicketURL: address,
    exeBetBuilderWithTicketMobileURL: address,
  };
}

interface Selection {
  MarketName: string;
  SelectionName: string;
  /**
   * Null where the names of the bet have no special display; the button then leaves it out.
   */
  Line: string | null;
  /** By these two the platform knows the bet again. */
  TipType: number;
  Value: string;
  /**
   * For the page itself: it is taken out of the selections before they go to the surrounding
   * window, which gets the combined Price instead.
   */
  odd: number;
}

/** What can be bet on the match now, with one line of each market. */
function selectionsOf({ world, query }: Call, id: number): Selection[] {
  // A match that isn't live now has no selections, even if the offer knows it; the page ignores
  // the 404 and keeps what it last had.
  const match = world.live.now().find(({ fixture }) => fixture.id === id);
  if (!match) throw new Refusal(404, 'No such match');
  const { fixture, bets } = match;
  // Shared by all rounds of the loop below, so the order of the bets decides: the first suitable
  // bet with a market's name supplies its one line, and later bets of that name are dropped.
  const shown = new Set<string>();
  return [...bets.values()].flatMap((bet) => {
    if (bet.st !== 'U' || bet.d) return [];
    const selections = Object.entries(bet.om).map(([code, { ov: odd }]): Selection => {
      // A bet without a special value gets the text "NULL", not null. The page finds a chosen bet
      // again by comparing TipType and Value, so both must come out the same in each reply.
      const [TipType, Value] = [Number(code), bet.sv ?? 'NULL'];
      // As before a match: the names of live bets hold the line.
      const played = { tipType: TipType, value: Value, odd, live: false };
      const names = namesOf(fixture, played, languageOf(query.language));
      const [MarketName, SelectionName] = [names.groupName ?? '', names.caption];
      return { MarketName, SelectionName, Line: names.specialDisplay ?? null, TipType, Value, odd };
    });
    const market = selections[0]?.MarketName ?? '';
    // A bet with more than three selections is left out before its market is noted, so a smaller
    // bet of the same name can still take the place.
    if (selections.length > 3 || shown.has(market) || shown.size === MARKETS) return [];
    shown.add(market);
    // Filtered after the market has been noted: a market whose odds are all 1 or less shows
    // nothing, yet still uses up one of the eight places.
    return selections.filter(({ odd }) => odd > 1);
  });
}

const words = {
  en: {
    choose: 'Choose from several markets',
    odd: 'Odd',
    stake: 'Stake',
    place: 'Place this bet',
    no: 'Not possible now',
  },
  sr: {
    choose: 'Izaberite iz više igara',
    odd: 'Kvota',
    stake: 'Ulog',
    place: 'Uplati opkladu',
    no: 'Trenutno nije moguće',
  },
};

/**
 * The choice is a map by market name, so a second pick in a market replaces the first. One pick
 * keeps its odd; with several, 90 percent of the gain counts, rounded down to cents: 2.00 and 1.50
 * multiply to 3, and 100 + 90 × 2 = 280 gives 2.80. The last bet sent is remembered as text: an
 * unchanged bet sends nothing, and nothing is sent before the first pick. Taking back the last
 * pick sends an UpdateBet with price 0 and no selections. The id is made once per page load, so
 * updates refer to the same bet.
 */
const script = `
  const query = new URLSearchParams(location.search);
  const [list, price, form, answer] = ['list', 'price', 'form', 'answer'].map((id) => document.getElementById(id));
  const id = String(Date.now());
  const chosen = new Map();
  let match = { selections: [] };
  let told = '';
  let drawn = '';

  const betOf = () => {
    const Selections = [...chosen.values()].map(({ odd, ...selection }) => selection);
    const product = [...chosen.values()].reduce((all, { odd }) => all * odd, 1);
    // What goes together is worth less than one by one.
    const Price = chosen.size > 1 ? Math.floor(100 + 90 * (product - 1)) / 100 : product;
    return { BetBuilderID: id, Price: chosen.size ? Price : 0, Selections };
  };
  const tell = (action, more) => {
    const body = { Home: match.home, Away: match.away, BetBuilder: { ...betOf(), ...more } };
    parent.postMessage({ action, body }, '*');
  };
  const draw = () => {
    // A button must not go while it is pressed.
    const state = JSON.stringify([match, [...chosen]]);
    if (state === drawn) return;
    drawn = state;
    price.textContent = betOf().Price.toFixed(2);
    const markets = new Map(match.selections.map(({ MarketName }) => [MarketName, []]));
    for (const selection of match.selections) markets.get(selection.MarketName).push(selection);
    list.replaceChildren(...[...markets].map(([name, selections]) => {
      const market = document.createElement('fieldset');
      const legend = document.createElement('legend');
      legend.textContent = name;
      market.append(legend, ...selections.map((selection) => {
        const button = document.createElement('button');
        button.type = 'button';
        button.textContent = [selection.SelectionName, selection.Line, selection.odd.toFixed(2)].filter(Boolean).join(' ');
        button.ariaPressed = String(chosen.get(name)?.TipType === selection.TipType);
        button.onclick = () => {
          if (chosen.get(name)?.TipType === selection.TipType) chosen.delete(name);
          else chosen.set(name, selection);
          update();
        };
        return button;
      }));
      return market;
    }));
  };
  const update = () => {
    draw();
    const bet = JSON.stringify(betOf());
    if (bet === told || (!told && !chosen.size)) return;
    tell(told ? 'UpdateBet' : 'AddBet');
    told = bet;
  };
  const ask = async () => {
    const reply = await fetch('${PAGE}/matches/' + query.get('eid') + '?language=' + query.get('language')).catch(() => null);
    if (!reply?.ok) return;
    match = await reply.json();
    // A bet that has gone from the offer goes from the selection, others take their new odds.
    for (const [name, { TipType, Value }] of chosen) {
      const now = match.selections.find((one) => one.TipType === TipType && one.Value === Value);
      if (now) chosen.set(name, now);
      else chosen.delete(name);
    }
    update();
  };
  form.onsubmit = (event) => {
    event.preventDefault();
    answer.textContent = '';
    tell('PlaceBet', { Stake: form.elements.stake.value ? Number(form.elements.stake.value) : null });
  };
  addEventListener('message', ({ source, data }) => {
    if (source === parent) answer.textContent = data.success ? '' : answer.dataset.no;
  });
  ask();
  setInterval(ask, 2000);
`;

/**
 * The rule for a hidden form is needed because the flex display of the form would otherwise
 * override the hidden attribute.
 */
const style = `
  body { margin: 12px; font: 15px/20px sans-serif; color: #e9e7e2; background: #1d1c1a }
  fieldset { display: flex; gap: 4px; margin: 0 0 12px; padding: 0; border: 0 }
  legend { margin-bottom: 4px }
  button, input { min-height: 44px; font: inherit; color: inherit; background: #34322f; border: 0; border-radius: 8px }
  fieldset button { flex: 1; min-width: 0 }
  button[aria-pressed=true], form button { color: #fff; background: #2f5fd0 }
  form { position: sticky; bottom: 0; display: flex; gap: 8px; align-items: center; padding: 8px 0; background: #1d1c1a }
  form[hidden] { display: none }
  input { width: 5rem; padding: 0 8px; box-sizing: border-box }
  form button { flex: 1 }
`;

/** In the place of the partner's builder. It combines the live bets of one match. */
export const routes: Routes = {
  [`GET ${PAGE}`]: ({ world, query }) => {
    const language = languageOf(query.language);
    const { choose, odd, stake, place, no } = words[language];
    // The world's own parameters win over the default, so a test can switch the form off. The form
    // is then hidden, not left out, since the script sets its submit handler in either case and
    // would fail without the element.
    const { exeBetBuilderWithTicket = WITH_TICKET } = world.configuration.ownParameters;
    return new Document(
      'text/html; charset=utf-8',
      `<!doctype html><html lang="${language}"><meta name="viewport" content="width=device-width">
      <title>Bet builder</title><style>${style}</style>
      <p>${choose}. ${odd}: <strong id="price"></strong></p><div id="list"></div>
      <form id="form"${exeBetBuilderWithTicket === 'true' ? '' : ' hidden'}>
        <label>${stake} <input name="stake" type="number" step="any" value="5"></label>
        <button>${place}</button>
      </form>
      <p id="answer" role="status" data-no="${no}"></p><script>${script}</script></html>`,
    );
  },

  // The teams come from the offer, the selections from the live matches. If the match isn't live,
  // the selections throw and the whole reply becomes a 404.
  [`GET ${PAGE}/matches/:id`]: (call) => {
    const id = Number(call.params.id);
    const fixture = call.world.offer.fixture({ id });
    return { home: fixture?.home.name, away: fixture?.away.name, selections: selectionsOf(call, id) };
  },
};
