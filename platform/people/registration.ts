/*
 * Takes a person from the first form to an account that holds the data for betting. The first step
 * checks the form, creates the account with a refusal on it and mails two links; activation finds
 * the account again through the map of registrations and lifts the refusal. The second step runs
 * for a signed-in player and merges the remaining data into the account. Single checks of the
 * password and personal number have routes of their own, which share their rules with the two
 * steps. The mobile operator's page is a separate way in: it creates an account from a phone
 * number, without mail or activation.
 */
import { randomInt, randomUUID } from 'node:crypto';
import type { ZorbResponse } from '../../src/app/core/http/zorb-response';
import type { UserForm } from '../../src/app/core/session/user-info';
import { Language, languageOf, Words, wordsIn } from '../language';
import { partnerOrigin } from '../outside/partners';
import { Call, Document, forPlayer, PLATFORM, Routes } from '../routing';
import type { World } from '../world';
import type { Player } from './accounts';
import { cities, countryNames, THIRTEEN_DIGITS } from './countries';
import { siteOf } from './mails';

/** So that the road from the registration to the first bet can be walked without a deposit. */
const WELCOME = 20;
/**
 * In years, added to the year of birth.
 */
const ADULT = 18;
const LEAST_PASSWORD = 8;

/**
 * Each entry holds one message in the languages that wordsIn chooses from. Because of `satisfies`,
 * the keys stay literal, so a check that returns a misspelt reason does not compile.
 */
const words = {
  names: ['Enter your first and last name.', 'Unesite ime i prezime.'],
  email: ['This is not an e-mail address.', 'Ovo nije e-mail adresa.'],
  emailsDiffer: ['The two e-mail addresses differ.', 'E-mail adrese se razlikuju.'],
  emailTaken: [
    'There is an account with this e-mail address already. Sign in, or recover your password.',
    'Nalog sa ovom e-mail adresom već postoji. Prijavite se ili povratite lozinku.',
  ],
  passwordsDiffer: ['The two passwords differ.', 'Lozinke se razlikuju.'],
  passwordSimple: [
    'A password needs 8 characters or more, with a letter and a digit.',
    'Lozinka mora imati najmanje 8 znakova, sa slovom i cifrom.',
  ],
  consents: [
    'To open an account, accept the terms and the privacy policy.',
    'Da biste otvorili nalog, prihvatite uslove i politiku privatnosti.',
  ],
  minor: ['Only adults may bet.', 'Klađenje je dozvoljeno samo punoletnima.'],
  firstStep: [
    'Your account is nearly open. We have sent you a mail: follow its link to confirm your address.',
    'Vaš nalog je skoro otvoren. Poslali smo vam mejl: pratite link da potvrdite adresu.',
  ],
  activated: ['Your account is open. You can sign in now.', 'Vaš nalog je otvoren. Možete se prijaviti.'],
  activeAlready: ['This account is open already. Sign in.', 'Ovaj nalog je već otvoren. Prijavite se.'],
  wrongLink: ['This link does not belong to any account.', 'Ovaj link ne pripada nijednom nalogu.'],
  wrongCode: ['This is not the code from the mail.', 'Ovo nije kod iz mejla.'],
  numberFormat: [
    'This personal number is not right for the country.',
    'Ovaj lični broj nije ispravan za izabranu državu.',
  ],
  numberTaken: [
    'Somebody has registered with this personal number.',
    'Neko je već registrovan sa ovim brojem.',
  ],
  incomplete: ['Some of your data is missing.', 'Neki podaci nedostaju.'],
  wrongPassword: ['This is not your password.', 'Ovo nije vaša lozinka.'],
  complete: [
    'Your registration is complete. You can place bets now.',
    'Registracija je završena. Sada možete da se kladite.',
  ],
  operatorTerms: [
    'Accept the terms of the mobile operator first.',
    'Prvo prihvatite uslove mobilnog operatera.',
  ],
} satisfies Record<string, Words>;

/**
 * The checks return one of these keys, or null when all is well, and leave the language to whoever
 * builds the answer.
 */
type Reason = keyof typeof words;

const questions: Words[] = [
  ['What was the name of your first pet?', 'Kako se zvao vaš prvi ljubimac?'],
  ['In which street did you grow up?', 'U kojoj ulici ste odrasli?'],
  ['What was your first school?', 'Koja je bila vaša prva škola?'],
  ['What did your first car look like?', 'Kako je izgledao vaš prvi automobil?'],
];

/**
 * The order is the same in each language, since the list is only translated, not sorted.
 */
export const secretQuestions = (language: Language): string[] =>
  questions.map((question) => wordsIn(language, question));

/**
 * A missing password counts as an empty one and fails on length. Letters of any alphabet count, so
 * 'šifra123' passes with its 8 characters, while 'password' fails for want of a digit.
 */
const passwordFault = (password = ''): Reason | null =>
  password.length < LEAST_PASSWORD || !/\p{L}/u.test(password) || !/\d/.test(password)
    ? 'passwordSimple'
    : null;

/** What the platform has against a new password; null when nothing. */
export function passwordComplaint(language: Language, password?: string): string | null {
  const fault = passwordFault(password);
  // With no fault, `&&` hands on the null itself, which is what callers test for.
  return fault && wordsIn(language, words[fault]);
}

/**
 * What activation needs to recognise a link from the mail. It holds the player object itself, so
 * lifting the refusal there changes the account at once.
 */
interface Registration {
  player: Player;
  /** What the link of the mail says besides the account; the other one is good together with the code. */
  em: string;
  /**
   * Which of the two values comes back tells activate whether it must ask for the code as well.
   */
  emWithCode: string;
  code: string;
}

/** Opens accounts: from the first form to the mail, and on to the data that a bet needs. */
export class Registrations {
  /**
   * By the uuid of the account. Entries stay after activation, so a link followed a second time is
   * told that the account is open already, not that the link is wrong.
   */
  private readonly registrations = new Map<string, Registration>();

  constructor(private readonly world: World) {}

  firstStep(form: UserForm, language: Language, site: string): ZorbResponse<{ userUuid: string }> {
    // All checks come before the account is created, so a rejected form leaves neither an account
    // nor a mail behind.
    const fault = this.faultOfFirstStep(form);
    if (fault) return say('ERROR', language, fault);

    const { accounts, mails } = this.world;
    const { firstname = '', lastname = '', netreferId } = form;
    // Stored in lower case, because faultOfFirstStep lowers an address before it looks for it
    // among the accounts.
    const email = (form.email ?? '').toLowerCase();
    const player = accounts.register({
      firstname,
      lastname,
      email,
      password: form.password,
      balance: WELCOME,
      registration: 'FIRST_STEP',
      refusal: { status: 1 },
    });
    // The form may carry null here, while the player has either a value or undefined.
    player.netreferId = netreferId ?? undefined;
    const id = player.info.uuid;
    // Two independent values, so that the link without a code cannot be worked out from the one
    // that needs it.
    const [em, emWithCode] = [randomUUID(), randomUUID()];
    // The upper bound is exclusive: codes run from 100000 to 999999, so they have six digits and
    // no leading zero to lose.
    const code = String(randomInt(100_000, 1_000_000));
    // Kept under the same id that goes into the links and back to the client as userUuid.
    this.registrations.set(id, { player, em, emWithCode, code });
    mails.send({
      to: email,
      subject: 'Open your Vexlor account',
      text: `Follow the first link. Or follow the second one, and enter the code ${code} there.`,
      links: [
        `${site}/activate-account/${id}/${em}`,
        `${site}/activate-account-with-code/${id}/${emWithCode}`,
      ],
    });
    return { ...say('OK', language, 'firstStep'), data: { userUuid: id } };
  }

  activate(fields: Partial<Record<string, string>>, language: Language): ZorbResponse {
    const registration = this.registrations.get(fields.id ?? '');
    // For an unknown id without an `em`, both sides are undefined and this is true. The next
    // condition therefore has to look at the missing registration first.
    const isByCode = fields.em === registration?.emWithCode;
    if (!registration || (!isByCode && fields.em !== registration.em))
      return say('ERROR', language, 'wrongLink');
    const { player, code } = registration;
    // This comes before the code is compared, so an open account gets the same answer whether or
    // not the code is right.
    if (!player.refusal) return say('ERROR', language, 'activeAlready');
    // Blanks around a code copied from the mail are forgiven. The plain link gets here with
    // isByCode false and needs no code.
    if (isByCode && fields.code?.trim() !== code) return say('ERROR', language, 'wrongCode');
    // The refusal set by firstStep is the mark of an account that waits for activation; a second
    // call finds it gone.
    player.refusal = undefined;
    return say('OK', language, 'activated');
  }

  /** Takes the data without which nobody may bet. */
  secondStep(player: Player, form: UserForm, language: Language): ZorbResponse {
    // Nothing of the player changes until the whole form has passed.
    const fault = this.faultOfSecondStep(player, form);
    if (fault) return say('ERROR', language, fault);
    // New values win, and fields that this form leaves out keep what an earlier one said. The
    // personal number lands here too, where isNumberTaken finds it.
    player.form = { ...player.form, ...form };
    // The password was sent only to prove who is asking; it must not stay among the personal data.
    delete player.form.password;
    const country = form.country ?? '';
    // Builds a new info object, so a reference to the former one does not see the change.
    player.info = { ...player.info, country, registrationStatus: null };
    return say('OK', language, 'complete');
  }

  /** What is wrong with a personal number; null when nothing is. Nobody has to find one with a right check digit. */
  numberFault(number = '', country = ''): Reason | null {
    // Countries without the thirteen-digit number take four or more ASCII letters or digits:
    // 'AB12' passes, while 'AB1' and 'AB-12' do not.
    if (!THIRTEEN_DIGITS.includes(country)) return /^[\da-z]{4,}$/i.test(number) ? null : 'numberFormat';
    // A number starts with day and month, followed by nine more digits. When the pattern does not
    // match, both parts are undefined, become NaN and fail each comparison below.
    const [, day, month] = /^(\d\d)(\d\d)\d{9}$/.exec(number) ?? [];
    // '1705990123456' gives day 17 and month 5 and passes; '1713990123456' gives month 13 and does
    // not.
    const isDate = Number(day) >= 1 && Number(day) <= 31 && Number(month) >= 1 && Number(month) <= 12;
    return isDate ? null : 'numberFormat';
  }

  /**
   * Pass the player who is asking as `but`, or their own stored number would count as taken. An
   * empty number is never taken, so accounts without one don't clash.
   */
  isNumberTaken(number = '', but?: Player): boolean {
    return this.world.accounts.players.some(
      (player) => player !== but && number !== '' && player.form.personalNumber === number,
    );
  }

  /**
   * Returns the first fault only, so the order of the checks decides which message a form with
   * several faults gets.
   */
  private faultOfFirstStep(form: UserForm): Reason | null {
    const email = (form.email ?? '').toLowerCase();
    if (!form.firstname?.trim() || !form.lastname?.trim()) return 'names';
    if (!/^[^\s@]+@[^\s@]+\.[^\s@]{2,}$/.test(email)) return 'email';
    if (form.email !== form.reEmail) return 'emailsDiffer';
    if (form.password !== form.rePassword) return 'passwordsDiffer';
    if (!form.notMinor) return 'minor';
    if (!form.termsAndConditions || !form.privacy) return 'consents';
    if (this.world.accounts.players.some(({ info }) => info.email === email)) return 'emailTaken';
    return passwordFault(form.password);
  }

  /**
   * The password comes first: without it, a form learns nothing about the other fields.
   */
  private faultOfSecondStep(player: Player, form: UserForm): Reason | null {
    const { country, city, zip, street, streetNumber, idNumber, phoneNumber, gender } = form;
    if (form.password !== player.password) return 'wrongPassword';
    // The personal number is not in this list. When it is missing, numberFault finds fault with
    // its format instead.
    if (![country, city, zip, street, streetNumber, idNumber, phoneNumber, gender].every(Boolean))
      return 'incomplete';
    if (!this.isAdult(form)) return 'minor';
    if (this.isNumberTaken(form.personalNumber, player)) return 'numberTaken';
    return this.numberFault(form.personalNumber, country);
  }

  private isAdult({ birthYear = NaN, birthMonth = NaN, birthDay = NaN }: UserForm): boolean {
    // Months count from 0 in Date. Somebody born on 17 May 2000 is an adult from local midnight on
    // 17 May 2018. A missing part makes the date NaN, the comparison false and the person a minor.
    // By the clock of the world, moving time moves the age too.
    return new Date(birthYear + ADULT, birthMonth - 1, birthDay).getTime() <= this.world.clock.now();
  }
}

/**
 * Keeps status and message together; firstStep spreads the result to add its data.
 */
const say = (
  zorbResponseStatus: 'OK' | 'ERROR',
  language: Language,
  reason: Reason,
): { zorbResponseStatus: 'OK' | 'ERROR'; message: string } => ({
  zorbResponseStatus,
  message: wordsIn(language, words[reason]),
});

/**
 * For routes that check one field: a fault becomes an error with its message, and success carries
 * no message.
 */
const judged = ({ query }: Call, fault: Reason | null): ZorbResponse =>
  fault ? say('ERROR', languageOf(query.locale), fault) : { zorbResponseStatus: 'OK' };

/**
 * A cast for the compiler only; nothing is checked when it runs, so readers must expect missing
 * fields.
 */
const fieldsOf = ({ body }: Call): Partial<Record<string, string>> => body as Partial<Record<string, string>>;

/**
 * One path for both methods: GET shows the page, and its script posts the phone number back to
 * location.pathname.
 */
const OPERATOR = '/api/mobile-operator/register';

/** Plays the page of the mobile operator, which knows its customers and so needs a phone number only. */
const operatorPage = (site: string): string => `<!doctype html><html lang="en">
  <meta name="viewport" content="width=device-width"><title>Mobile operator</title>
  <style>
    body { display: grid; gap: 16px; max-width: 320px; margin: 24px auto; font: 16px/24px sans-serif }
    input, button { min-height: 44px; font: inherit }
  </style>
  <h1>Register with your number</h1>
  <label>Phone number <input id="phone" type="tel" value="0641234567"></label>
  <button id="confirm">Confirm</button><button id="refuse">Refuse</button><p id="outcome" role="status"></p>
  <script>
    const login = ' <a href="${site}/login">Sign in</a>';
    document.getElementById('refuse').onclick = () => location.assign('${site}/login');
    document.getElementById('confirm').onclick = async () => {
      const phone = document.getElementById('phone').value;
      const reply = await fetch(location.pathname, { method: 'POST', body: phone });
      document.getElementById('outcome').innerHTML = (await reply.text()) + login;
    };
  </script></html>`;

export const routes: Routes = {
  [`PUT ${PLATFORM}/register/first-step.html`]: (call) =>
    call.world.registrations.firstStep(call.body as UserForm, languageOf(call.query.locale), siteOf(call)),

  [`POST ${PLATFORM}/user/activate.html`]: (call) =>
    call.world.registrations.activate(fieldsOf(call), languageOf(call.query.locale)),

  [`PUT ${PLATFORM}/register/second-step.html`]: forPlayer(({ world, player, body, query }) =>
    world.registrations.secondStep(player, body as UserForm, languageOf(query.locale)),
  ),

  // The same rule that ends the first step, so the form can show the fault before it is sent.
  [`POST ${PLATFORM}/register/checkPasswordFormat.html`]: (call) =>
    judged(call, passwordFault(fieldsOf(call).password)),

  [`POST ${PLATFORM}/register/checkPersonalNumberFormat.html`]: (call) => {
    const { personalNumber, country } = fieldsOf(call);
    return judged(call, call.world.registrations.numberFault(personalNumber, country));
  },

  [`POST ${PLATFORM}/register/checkPersonalNumberAvailable.html`]: (call) => {
    const { world, player } = call;
    // The route answers visitors too, who have no account to leave out of the search.
    const isTaken = world.registrations.isNumberTaken(fieldsOf(call).personalNumber, player ?? undefined);
    return judged(call, isTaken ? 'numberTaken' : null);
  },

  [`GET ${PLATFORM}/register/getSecretQuestions.json`]: ({ query }) =>
    secretQuestions(languageOf(query.locale)),

  [`GET ${PLATFORM}/getListOfCountries.json`]: ({ query }) => countryNames(languageOf(query.locale)),

  // A country without a list of its own gets an empty one.
  [`GET ${PLATFORM}/getListOfCitiesForCountry.json`]: ({ query }) =>
    (cities[query.country ?? ''] ?? []).map((city) => ({ city })),

  // Fixed, so each visitor appears to come from the same place.
  [`GET ${PLATFORM}/getGeoIPData.json`]: () => ({ countryCode: 'RS', city: 'Novi Sad', postalCode: '21000' }),

  [`POST ${PLATFORM}/telenor/register/init.json`]: (call): ZorbResponse<string> => {
    const { termsAndConditions } = call.body as { termsAndConditions?: boolean };
    if (!termsAndConditions) return judged(call, 'operatorTerms') as ZorbResponse<string>;
    // The client's own address travels along, encoded to fit into the query, so that the
    // operator's page can link back to its login.
    const address = `${partnerOrigin(call)}${OPERATOR}?site=${encodeURIComponent(siteOf(call))}`;
    return { zorbResponseStatus: 'OK', data: address };
  },

  [`GET ${OPERATOR}`]: ({ query }) => {
    const site = URL.canParse(query.site ?? '') ? new URL(query.site ?? '').origin : '';
    return new Document('text/html; charset=utf-8', operatorPage(site));
  },

  [`POST ${OPERATOR}`]: ({ world, body }) => {
    // The page posts plain text. Everything but digits goes, so '064 123-4567' becomes
    // '0641234567'.
    const phoneNumber = String(body).replace(/\D/g, '');
    // Gives neither a password nor a refusal: the password to show comes back from register, and
    // no mail has to be confirmed.
    const { info, password } = world.accounts.register({
      firstname: 'Mobile',
      lastname: phoneNumber,
      balance: WELCOME,
      registration: 'FIRST_STEP',
    });
    const text = `Your account is open: name ${info.username}, password ${password}.`;
    return new Document('text/html; charset=utf-8', text);
  },
};
