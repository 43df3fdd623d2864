/*
 * Builds all areas of the platform and ties them together by handing most of them the world
 * itself, through which they reach each other. The areas are made in two steps: first the fields,
 * from top to bottom, then those that the constructor sets. One clock and one seed serve them all.
 * Whoever makes a world should stop it when done, since its clock drives repeated work.
 */
import { Accounts } from './people/accounts';
import { Arena } from './outside/arena';
import { Casino } from './games/casino';
import { Clock } from './clock';
import { Configuration } from './configuration';
import { Gifts } from './people/gifts';
import { Identity } from './people/identity';
import { Limits } from './people/limits';
import { Movements } from './money/movements';
import { Past } from './people/past';
import { Orders } from './money/orders';
import { MoneyLinks } from './money/qr-deposits';
import { Transfers } from './money/transfers';
import { Vouchers } from './money/vouchers';
import { Captchas } from './outside/captcha';
import { Mails } from './people/mails';
import { Passwords } from './people/passwords';
import { Registrations } from './people/registration';
import { Images } from './images';
import { Jackpots } from './games/jackpots';
import { Feed } from './live/feed';
import { ProviderTickets } from './games/play/provider-tickets';
import { Play } from './games/play/play';
import { Winnings } from './games/winnings';
import { Live } from './live/live';
import { Notifications } from './people/notifications';
import { Offer } from './offer/offer';
import { Pushes } from './people/pushes';
import { Settings } from './people/settings';
import { Poker } from './games/poker';
import { Random, randomFrom } from './random';
import { Results } from './results';
import { Tags } from './outside/tags';
import { Steering } from './steering';
import { Tickets } from './tickets/tickets';
import { Withdrawals } from './money/withdrawals';
import { Broker } from './socket/broker';

/** The platform's one state. Every area keeps its part here, and every reply reads it from here. */
export class World {
  readonly clock = new Clock();
  readonly arena = new Arena();
  readonly configuration = new Configuration();
  readonly casino = new Casino();
  readonly play = new Play();
  readonly winnings = new Winnings();
  /**
   * The first to be given the world, which has only the fields above by then. An area may keep the
   * reference, but reading a later field in its own constructor would give undefined, so the order
   * matters.
   */
  readonly images = new Images(this);
  readonly broker = new Broker(this);
  readonly feed = new Feed(this);
  readonly jackpots = new Jackpots(this);
  readonly notifications = new Notifications(this);
  readonly pushes = new Pushes();
  readonly settings = new Settings();
  readonly steering = new Steering();
  readonly tags = new Tags();
  readonly movements = new Movements();
  readonly providerTickets = new ProviderTickets();
  readonly accounts = new Accounts(this);
  readonly mails = new Mails();
  readonly identity = new Identity(this);
  readonly orders = new Orders(this);
  readonly captchas = new Captchas(this);
  readonly moneyLinks = new MoneyLinks();
  readonly transfers = new Transfers(this);
  readonly vouchers = new Vouchers(this);
  readonly withdrawals = new Withdrawals(this);
  readonly registrations = new Registrations(this);
  readonly passwords = new Passwords(this);
  readonly gifts = new Gifts(this);
  readonly limits = new Limits(this);
  readonly poker = new Poker(this);

  /**
   * Set in the constructor's body, when all the fields above exist and the seed can be read.
   */
  readonly offer: Offer;
  readonly live: Live;
  readonly results: Results;
  readonly tickets: Tickets;
  readonly past: Past;

  constructor(private readonly seed = 'vexlor') {
    this.offer = new Offer(this);
    this.live = new Live(this);
    this.results = new Results(this);
    // Needs the clock and the seed at once: its constructor draws its numbers for pins from random
    // and has the clock refresh the tickets every 250 milliseconds.
    this.tickets = new Tickets(this);
    this.past = new Past(this);
  }

  /** Each use has numbers of its own, so that one more match does not change the players' names. */
  random(use: string): Random {
    // Seed "abc" and use "pins" make "abc/pins". Asking again for the same use starts from the
    // same text, so a caller keeps what it gets and draws on from there, as the tickets do.
    return randomFrom(`${this.seed}/${use}`);
  }

  /**
   * Stops the clock alone; what the areas hold can still be read.
   */
  stop(): void {
    this.clock.stop();
  }
}
