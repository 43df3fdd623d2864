/*
 * Turns voucher codes into deposits. Each route reads its own request into a Voucher and notes
 * what is wrong with its form; activation then passes it to Vouchers and words the answer in the
 * player's language. Vouchers remembers the spent codes, so a code pays once even when it arrives
 * in a new request.
 */
import type { IcParams } from '../../src/app/core/config/app-config';
import type { ZorbResponse } from '../../src/app/core/http/zorb-response';
import { languageOf, Words, wordsIn } from '../language';
import { pageAddress } from '../outside/pages';
import type { Player } from '../people/accounts';
import { Call, PLATFORM, Routes } from '../routing';
import { inMoney } from '../tickets/messages';
import type { World } from '../world';
import { ordered } from './orders';

/** What a voucher is worth that doesn't say it. */
const WORTH = 20;

/**
 * The keys serve as complaints too, so a route names its objection by the key of the text.
 */
const words = {
  form: [
    'No voucher has this code. Check what you have typed.',
    'Nema vaučera sa ovim kodom. Proverite unos.',
  ],
  pin: ['The PIN has four digits.', 'PIN ima četiri cifre.'],
  amount: ['Enter what the voucher is worth.', 'Unesite vrednost vaučera.'],
  refused: ['This voucher is not valid.', 'Ovaj vaučer nije važeći.'],
  spent: ['This voucher has been used already.', 'Ovaj vaučer je već iskorišćen.'],
  limit: ['This is more than the limit that you have set.', 'Ovo je više od limita koji ste postavili.'],
  paid: ['# is on your account.', '# je na vašem računu.'],
} satisfies Record<string, Words>;

interface Voucher {
  /** The firm that has sold it, as analytics calls the way to pay. */
  channel: string;
  code: string;
  amount?: number;
  /** What the platform has against the form of it. */
  complaint: keyof typeof words | null;
}

/** What players pay in by codes that they have bought somewhere. */
export class Vouchers {
  private readonly spent = new Set<string>();

  constructor(private readonly world: World) {}

  /**
   * Returns an amount only when money was deposited, and activation tells success by that. IPAY
   * with code "1234" and amount 50 gives the paid text and 50; without an amount it would be
   * WORTH, so 20.
   */
  activate(player: Player, { channel, code, amount = WORTH, complaint }: Voucher): [Words, number?] {
    if (complaint) return [words[complaint]];
    // byHand describes this rule in words, so the two have to change together.
    if (code.endsWith('0')) return [words.refused];
    // Checked before the code is marked as spent, so a voucher that exceeds the limit can still be
    // used later.
    if (this.world.limits.againstDeposit(player, amount, 'en')) return [words.limit];
    // The channel is part of the key: the same code from two firms counts as two vouchers.
    const name = `${channel} ${code}`;
    if (this.spent.has(name)) return [words.spent];
    this.spent.add(name);
    this.world.accounts.deposit(player, amount, channel);
    return [words.paid, amount];
  }
}

type Asked = Call & { player: Player };
type Fields = Partial<Record<string, string>>;

/** What is sent a second time under the same uuid gets its first answer again. */
const activation = (read: (call: Asked) => Voucher | 'captcha') =>
  ordered((call): ZorbResponse => {
    const voucher = read(call);
    // Ends before Vouchers is asked, so a failed captcha spends no code.
    if (voucher === 'captcha') return { zorbResponseStatus: 'CAPTCHA_ERROR' };
    const [text, amount] = call.world.vouchers.activate(call.player, voucher);
    const message = wordsIn(languageOf(call.query.locale), text);
    if (amount === undefined) return { zorbResponseStatus: 'ERROR', message };
    return { zorbResponseStatus: 'OK', message: message.replace('#', inMoney(amount)) };
  });

/**
 * Letters, digits, spaces and hyphens, at least four in all: "AB-1" passes, "A-1" doesn't.
 */
const isCode = (code: string): boolean => /^[\da-z -]{4,}$/i.test(code);
/**
 * The PIN may come as a number or as text, hence String. A missing one becomes "undefined" and
 * fails.
 */
const isPin = (pin: unknown): boolean => /^\d{4}$/.test(String(pin));

/**
 * Reports one fault at a time, and the code's comes before the PIN's.
 */
const withPin = ({ code, pin }: Fields): Voucher['complaint'] => {
  if (!isCode(code ?? '')) return 'form';
  return isPin(pin) ? null : 'pin';
};

export const routes: Routes = {
  [`PUT ${PLATFORM}/profile/activateIPayVoucher.html`]: activation(({ body }) => {
    const { amount, ...fields } = body as { code: string; pin: string; amount: number };
    // The amount is looked at only when code and PIN are fine. A missing amount is a complaint
    // here, so the default worth never applies to this route.
    const complaint = withPin(fields) ?? (amount > 0 ? null : 'amount');
    return { channel: 'IPAY', code: fields.code, amount, complaint };
  }),

  [`POST ${PLATFORM}/profile/activateXPayVoucher.json`]: activation(({ world, body }) => {
    const { code = '', captcha, provider = '' } = body as Fields;
    if (!world.captchas.use(captcha)) return 'captcha';
    // Exactly 14 digits. No amount is passed, so the voucher is worth WORTH. The provider from the
    // request becomes the channel.
    return { channel: provider, code, complaint: /^\d{14}$/.test(code) ? null : 'form' };
  }),

  [`POST ${PLATFORM}/profile/activateVoucher.json`]: activation(({ body }) => {
    const fields = body as Fields;
    return { channel: 'VOUCHER', code: fields.code ?? '', complaint: withPin(fields) };
  }),

  [`POST ${PLATFORM}/aircash/activate-a-bon.html.html`]: activation(
    ({ query: { couponCode: code = '' } }) => ({
      channel: 'AIRCASH',
      code,
      complaint: /^\d{4,}$/.test(code) ? null : 'form',
    }),
  ),
};

export const parameters = (): IcParams => ({
  klikerPlaceUrl: pageAddress('contact'),
  xBonPlaceUrl: pageAddress('contact'),
  'externalLinks.buyingIPayLink': pageAddress('deposits'),
  'externalLinks.checkIPayAndTransactions': pageAddress('help'),
  'aircash.termsAndConditions': pageAddress('terms'),
  // Provider, least and highest amount, and the provider's page.
  aVoucherToken: `7#5#500#${pageAddress('deposits')}`,
});

/**
 * Takes the worth from the constant, so the text follows when that changes.
 */
export const byHand = (): string =>
  `Any voucher code pays ${inMoney(WORTH)} once, at i-pay the amount that is asked for; codes that end in 0 are refused. ` +
  'Kliker and Xbon have 14 digits, and a PIN has four.';
