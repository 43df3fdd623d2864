/*
 * Keeps a poker wallet for each player beside the online balance, moves money between the two and
 * plays simple hands for it. A transfer passes through `once`, which remembers replies, into
 * `move`, which checks the amount and books both sides. The firm's client is a small page whose
 * script posts hands with the page's own query, so `playerAt` finds the same player for both.
 * Wallets and replies live in memory, in the one `Poker` of the world.
 */
import type { IcParams } from '../../src/app/core/config/app-config';
import type {
  PokerBalanceReply,
  PokerDetails,
  PokerMoveReply,
  PokerTournament,
} from '../../src/app/casino/poker/poker-records';
import { Language, languageOf, Words, wordsIn } from '../language';
import { pageAddress } from '../outside/pages';
import { partnerOrigin } from '../outside/partners';
import type { Player } from '../people/accounts';
import { Call, Document, forPlayer, PLATFORM, Refusal, Routes } from '../routing';
import { inMoney } from '../tickets/messages';
import type { World } from '../world';

/** The provider's code in the list of those that are switched on. */
export const POKER = 'QUILLON';

const CLIENT = '/api/poker/client';

/** More is refused at once, so that this road can be walked by hand. */
const MOST_AT_ONCE = 500;
const STAKE = 1;
const HOUR = 3_600_000;

/**
 * The "#" is where `say` puts the amount; it replaces only the first one in a text.
 */
const words = {
  noAmount: ['Enter an amount above 0.', 'Unesite iznos veći od 0.'],
  tooMuch: ['At most # can be moved at once.', 'Odjednom se može prebaciti najviše #.'],
  notEnough: ['There is not enough money for that.', 'Nema dovoljno novca za to.'],
  toPoker: ['# is now in your poker account.', '# je sada na vašem poker računu.'],
  toOnline: ['# is back in your online account.', '# je ponovo na vašem online računu.'],
} satisfies Record<string, Words>;

/**
 * Rounds to two decimals, so that sums don't gather errors: 0.1 + 0.2 is stored as 0.3.
 */
const cents = (amount: number): number => Math.round(amount * 100) / 100;

/** The poker firm's side: what players hold there, and what is played. */
export class Poker {
  /** A wallet opens with the player's first deposit, or their first visit to the client. */
  private readonly wallets = new Map<Player, number>();

  /**
   * Holds refusals as well as successes, by the uuid of the request.
   */
  private readonly replies = new Map<string, PokerMoveReply>();

  constructor(private readonly world: World) {}

  /** Null while the firm has never heard of the player. */
  balanceOf(player: Player): number | null {
    // A wallet with 0 in it still counts as a wallet, as `??` passes over only what is missing.
    return this.wallets.get(player) ?? (player.info.firstDepositDate === null ? null : 0);
  }

  /**
   * Keeps the money of a wallet that exists and starts a new one at 0. From then on `balanceOf` is
   * never null for this player.
   */
  open(player: Player): void {
    this.wallets.set(player, this.balanceOf(player) ?? 0);
  }

  /** A browser sends a request again by itself when its line dies before the answer. */
  once(requestUuid: string | undefined, move: () => PokerMoveReply): PokerMoveReply {
    // `move` runs only if this uuid has no reply yet, so a repeated request can't move money
    // twice. A repeated refusal stays a refusal, even if there is enough money by then. Without a
    // uuid nothing is stored, and each call moves anew.
    const reply = this.replies.get(requestUuid ?? '') ?? move();
    if (requestUuid) this.replies.set(requestUuid, reply);
    return reply;
  }

  /** Takes an amount out of the online account and puts it into the wallet, or the other way. */
  move(player: Player, amount: number, isToPoker: boolean, language: Language): PokerMoveReply {
    const say = (key: keyof typeof words, money = 0): string =>
      wordsIn(language, words[key]).replace('#', inMoney(money));
    // A refusal is an ordinary reply and not an exception, which is why `once` can store it.
    const refuse = (message: string): PokerMoveReply => ({
      ZorbResponse: { zorbResponseStatus: 'ERROR', message },
    });
    const balance = this.balanceOf(player);
    // Written this way round to catch NaN too, which a missing or unreadable amount becomes;
    // `amount <= 0` would let it pass.
    if (!(amount > 0)) return refuse(say('noAmount'));
    if (amount > MOST_AT_ONCE) return refuse(say('tooMuch', MOST_AT_ONCE));
    // The side that gives must hold the amount: the online balance on the way to poker, the wallet
    // on the way back. A player unknown to the firm is refused in both directions.
    if (balance === null || (isToPoker ? player.balance : balance) < amount) return refuse(say('notEnough'));

    // Positive towards the wallet. With 20 in the wallet, 50 to poker leaves 70 there and books
    // -50 online; 50 back then leaves 20 and books 50.
    const moved = isToPoker ? amount : -amount;
    this.wallets.set(player, cents(balance + moved));
    this.world.accounts.book(player, 'balance', -moved, { transfer: 'poker' });
    const message = say(isToPoker ? 'toPoker' : 'toOnline', amount);
    return { ZorbResponse: { zorbResponseStatus: 'OK', message } };
  }

  /** Wins or loses the stake. */
  playHand(player: Player): number {
    const balance = this.balanceOf(player) ?? 0;
    // Too little for the stake means that no hand is played. A wallet of 1 can therefore drop to
    // 0, but not below.
    if (balance < STAKE) return balance;
    const random = this.world.random(`poker/${player.info.uuid}/${String(this.world.clock.now())}`);
    this.wallets.set(player, cents(balance + (random() < 0.5 ? STAKE : -STAKE)));
    return this.balanceOf(player) ?? 0;
  }

  details(language: Language): PokerDetails {
    const tournaments = this.tournaments(language);
    // The count of players follows the clock: it rises by one each minute from 180 to 239, then
    // starts again.
    return {
      playerCount: 180 + (Math.floor(this.world.clock.now() / 60_000) % 60),
      ringTableCount: 34,
      tournamentTableCount: tournaments.length,
      tournaments,
    };
  }

  /** The next ones, each at a full hour; one of every kind. */
  private tournaments(language: Language): PokerTournament[] {
    // At twenty past two the first tournament starts at three, the second at four. Exactly on the
    // hour, the first starts at that very moment.
    const nextHour = Math.ceil(this.world.clock.now() / HOUR) * HOUR;
    return kinds.map(({ name, ...kind }, place) => {
      const starttournament = nextHour + place * HOUR;
      return { ...kind, name: wordsIn(language, name), starttournament };
    });
  }
}

/**
 * The order matters: the first kind gets the next full hour, and each one after it an hour more.
 */
const kinds: (Omit<PokerTournament, 'name' | 'starttournament'> & { name: Words })[] = [
  {
    name: ['Lantern Freeroll', 'Besplatni Fenjer'],
    startingchips: 1500,
    gametype: 1,
    status: 2,
    tablesize: 9,
  },
  {
    name: ['Evening Five', 'Večernja petica'],
    buyin: 500,
    entryfee: 50,
    guaranteedamount: 50_000,
    startingchips: 3000,
    gametype: 1,
    status: 2,
    tablesize: 6,
  },
  {
    name: ['Second Chance', 'Druga šansa'],
    buyin: 1000,
    entryfee: 100,
    guaranteedamount: 120_000,
    startingchips: 5000,
    rebuycount: 3,
    addoncount: 1,
    gametype: 2,
    status: 1,
    tablesize: 9,
  },
  {
    name: ['Regulars’ Night', 'Veče stalnih igrača'],
    minrake: 2500,
    minhandsplayed: 100,
    guaranteedamount: 200_000,
    startingchips: 10_000,
    gametype: 1,
    status: 1,
    tablesize: 8,
  },
];

export const parameters = (call: Call): IcParams => ({
  enableQuillon: 'true',
  'quillon.download': partnerOrigin(call) + CLIENT,
  'quillon.gameRules': pageAddress('poker-rules'),
  'quillon.advice': pageAddress('poker-advice'),
  'quillon.termsAndConditions': pageAddress('poker-terms'),
});

/** Whom the firm's client plays for: it knows players only by the id that its address has brought. */
function playerAt({ world, query }: Call): Player {
  const player = world.accounts.sessionOf(query.tokenID)?.player;
  if (!player) throw new Refusal(401, 'Nobody plays under this id');
  return player;
}

/**
 * The script shows the answer to a hand just as it comes, so that route has to return the balance
 * already written as money.
 */
const client = (name: string, balance: number): string => `<!doctype html><html lang="en">
  <meta name="viewport" content="width=device-width"><title>Poker</title>
  <style>
    body { display: grid; place-content: center; gap: 16px; min-height: 100vh; margin: 0; text-align: center;
      font: 16px/24px sans-serif; color: #f6f4f1; background: #15362a }
    button { min-height: 44px; padding: 0 24px; font: inherit }
  </style>
  <p>${name} has <b id="balance">${inMoney(balance)}</b> at the table.</p>
  <button>Play a hand for ${inMoney(STAKE)}</button>
  <script>
    document.querySelector('button').onclick = async () => {
      const reply = await fetch('/api/poker/hands' + location.search, { method: 'POST' });
      document.getElementById('balance').textContent = await reply.json();
    };
  </script></html>`;

/**
 * The transfer is handed over as a function, so that `once` can leave it out for a repeated
 * request.
 */
const move = (isToPoker: boolean) =>
  forPlayer(({ world, player, query }) =>
    world.poker.once(query.requestUuid, () =>
      world.poker.move(player, Number(query.amount), isToPoker, languageOf(query.locale)),
    ),
  );

export const routes: Routes = {
  [`POST ${PLATFORM}/moveToPoker.json`]: move(true),
  [`POST ${PLATFORM}/moveFromPoker.json`]: move(false),

  [`GET ${PLATFORM}/pokerBalance.json`]: forPlayer(({ world, player }): PokerBalanceReply => {
    // Null and 0 are different answers: a player the firm doesn't know gets "PNR" without a
    // balance, an empty wallet "OK" with 0.
    const balance = world.poker.balanceOf(player);
    return { quillonBalance: balance === null ? { status: 'PNR' } : { status: 'OK', balance } };
  }),

  [`GET ${PLATFORM}/quillon/details.json`]: ({ world, query }): PokerDetails =>
    world.poker.details(languageOf(query.locale)),

  [`GET ${CLIENT}`]: (call) => {
    const player = playerAt(call);
    // Has to come first: this visit is what opens the wallet, and from now on `pokerBalance.json`
    // answers "OK" for the player.
    call.world.poker.open(player);
    const balance = call.world.poker.balanceOf(player) ?? 0;
    return new Document('text/html; charset=utf-8', client(player.info.firstname, balance));
  },

  'POST /api/poker/hands': (call) => inMoney(call.world.poker.playHand(playerAt(call))),
};
