/*
 * Changes, recovers and first sets the passwords of players, and answers each attempt with a
 * status and a message in the caller's language. Three ways lead to the private method set, which
 * holds the shared checks: change proves the old password, recover proves a mailed key, and
 * activate needs an account that still waits for its first password. Keys and waiting accounts are
 * held in memory, and are removed only after set has accepted the new password. The routes turn
 * requests into calls of these methods.
 */
import { randomUUID } from 'node:crypto';
import type { ZorbResponse } from '../../src/app/core/http/zorb-response';
import { Language, languageOf, Words, wordsIn } from '../language';
import { command } from '../command';
import { Call, forPlayer, PLATFORM, Routes } from '../routing';
import type { World } from '../world';
import type { NewPlayer, Player } from './accounts';
import { siteOf } from './mails';
import { passwordComplaint } from './registration';

/**
 * Each entry has the English text first and the Serbian one second. A message is chosen by its key
 * and put into the caller's language by wordsIn.
 */
const words = {
  wrong: ['This is not your current password.', 'Ovo nije vaša sadašnja lozinka.'],
  differ: ['The two passwords differ.', 'Lozinke se razlikuju.'],
  changed: ['Your password has been changed.', 'Lozinka je promenjena.'],
  noEmail: ['Enter the e-mail address of your account.', 'Unesite e-mail adresu svog naloga.'],
  // The same for every address, or anybody could find out who plays here.
  mailed: [
    'If an account has this address, we have sent a mail to it. Follow its link to set a new password.',
    'Ako postoji nalog sa ovom adresom, poslali smo mejl. Pratite link iz njega da postavite novu lozinku.',
  ],
  usedLink: [
    'This link is not valid any more. Ask for a new one.',
    'Ovaj link više ne važi. Zatražite novi.',
  ],
  recovered: [
    'Your new password is set. Sign in with it.',
    'Nova lozinka je postavljena. Prijavite se njom.',
  ],
  noAccount: [
    'This link does not belong to an account that still needs a password.',
    'Ovaj link ne pripada nalogu kojem još treba lozinka.',
  ],
  activated: ['Your account is open. You can sign in now.', 'Vaš nalog je otvoren. Možete se prijaviti.'],
} satisfies Record<string, Words>;

/**
 * Both fields may be missing, as they come straight from a request; set compares them with each
 * other.
 */
interface NewPassword {
  newPassword?: string;
  reNewPassword?: string;
}

/** Sets passwords: by the one before, by a mail, or by what a betting shop gives to a new player. */
export class Passwords {
  /** By the link of the latest mail, per player. */
  private readonly recoveryKeys = new Map<Player, string>();
  /**
   * Both nameOf and activate search only here, so the link of an account that has been activated
   * no longer finds anything.
   */
  private readonly withoutPassword = new Set<Player>();

  /**
   * Opening the demo account registers a player and sends a mail at once, so the world must
   * already have its accounts and mails when this is constructed.
   */
  constructor(private readonly world: World) {
    this.openInShop({ firstname: 'Sofi', lastname: 'Shop' });
  }

  /** The account needs a password before its player can sign in. Answers with the page that takes it. */
  openInShop(details: NewPlayer): { link: string } {
    // The refusal comes after the spread, so it wins over one in the details. It stays until
    // activate clears it.
    const player = this.world.accounts.register({ ...details, refusal: { status: 1 } });
    // A random value fills the gap until the player chooses. It is neither mailed nor returned:
    // the link carries the player's uuid instead.
    player.password = randomUUID();
    this.withoutPassword.add(player);
    // This link is relative, since no request is at hand to tell the site; mailLink gets the site
    // from its caller and builds a full address.
    const link = `/set-password?iu=${player.info.uuid}`;
    this.world.mails.send({
      to: player.info.email,
      subject: 'Your Vexlor account from the betting shop',
      text: 'Set a password, and your account is open.',
      links: [link],
    });
    return { link };
  }

  /**
   * On success set gives null, so the right side of ?? supplies the good news; otherwise its
   * refusal is passed on as it is.
   */
  change(player: Player, form: NewPassword & { password?: string }, language: Language): ZorbResponse {
    if (form.password !== player.password) return refused(wordsIn(language, words.wrong));
    return this.set(player, form, language) ?? done(wordsIn(language, words.changed));
  }

  mailLink(email: string, language: Language, site: string): ZorbResponse {
    // Only an empty address gets an answer of its own, because it tells nothing about who has an
    // account.
    if (!email) return refused(wordsIn(language, words.noEmail));
    const { accounts, mails } = this.world;
    // Only the address that was typed is put into lower case, so the comparison relies on stored
    // addresses being in lower case already.
    const player = accounts.players.find(({ info }) => info.email === email.toLowerCase());
    if (player) {
      const passwordKey = randomUUID();
      // A second request overwrites the first key, so only the link of the newest mail works.
      this.recoveryKeys.set(player, passwordKey);
      const query = new URLSearchParams({ userName: player.info.username, passwordKey }).toString();
      mails.send({
        to: player.info.email,
        subject: 'Set a new password',
        text: 'Somebody has asked for a new password for your account. If it was not you, do nothing.',
        links: [`${site}/recovery-password?${query}`],
      });
    }
    return done(wordsIn(language, words.mailed));
  }

  /** A link works once. */
  recover(form: NewPassword & { userName?: string; passwordKey?: string }, language: Language): ZorbResponse {
    const player = this.world.accounts.players.find(({ info }) => info.username === form.userName);
    // The check for an empty key matters: for a player who never asked, the map gives undefined,
    // which would equal a key missing from the form and let the change through.
    if (!player || !form.passwordKey || this.recoveryKeys.get(player) !== form.passwordKey)
      return refused(wordsIn(language, words.usedLink));
    const refusal = this.set(player, form, language);
    if (refusal) return refusal;
    // Deleted only after the password was accepted. Someone whose choice was too weak or mistyped
    // can try again with the same link.
    this.recoveryKeys.delete(player);
    // Recovery lifts this one refusal only. A shop account with status 1 stays closed until
    // activate.
    if (player.refusal?.status === 6) player.refusal = undefined;
    return done(wordsIn(language, words.recovered));
  }

  /** Names the account whose first password can be set. */
  nameOf(uuid: string | undefined, language: Language): ZorbResponse {
    const player = [...this.withoutPassword].find(({ info }) => info.uuid === uuid);
    return player ? done(player.info.username) : refused(wordsIn(language, words.noAccount));
  }

  activate(fields: Partial<Record<string, string>>, language: Language): ZorbResponse {
    // Looks the account up by username, the value that nameOf gives as its message for a uuid.
    const player = [...this.withoutPassword].find(({ info }) => info.username === fields.iUsername);
    if (!player) return refused(wordsIn(language, words.noAccount));
    const form = { newPassword: fields.password, reNewPassword: fields.retypePassword };
    const refusal = this.set(player, form, language);
    if (refusal) return refusal;
    // Leaving the set and lifting the refusal come after the password is stored, so a refused
    // attempt changes nothing and can be repeated.
    this.withoutPassword.delete(player);
    player.refusal = undefined;
    return done(wordsIn(language, words.activated));
  }

  /** Answers only when something is wrong with the password. */
  private set(player: Player, form: NewPassword, language: Language): ZorbResponse | null {
    // The rules for a password come before the comparison with its repetition, so a password that
    // breaks both gets the first complaint. Nothing is stored until both checks pass.
    const complaint = passwordComplaint(language, form.newPassword);
    if (complaint) return refused(complaint);
    if (form.newPassword !== form.reNewPassword) return refused(wordsIn(language, words.differ));
    player.password = form.newPassword ?? '';
    return null;
  }
}

const done = (message: string): ZorbResponse => ({ zorbResponseStatus: 'OK', message });
const refused = (message: string): ZorbResponse => ({ zorbResponseStatus: 'ERROR', message });

/**
 * A request without a body reads as an empty form, so its fields are undefined and the checks
 * above refuse them with a message.
 */
const given = ({ body }: Call): Partial<Record<string, string>> => body ?? {};

export const byHand = (): string =>
  'Sofi Shop has opened her account in a betting shop. By the link of her mail she sets her first password.';

export const commands = {
  /** A betting shop opens an account, and leaves it to its player to set a password. */
  openAccountInShop: command({ firstname: true }, ({ passwords }, { firstname }: { firstname?: string }) =>
    passwords.openInShop({ firstname }),
  ),
};

export const routes: Routes = {
  [`PUT ${PLATFORM}/profile/changePasswordForm.html`]: forPlayer((call) =>
    call.world.passwords.change(call.player, given(call), languageOf(call.query.locale)),
  ),

  [`POST ${PLATFORM}/rasswordRecovery.html`]: (call) => {
    // A missing address becomes empty, and trimming makes one of mere spaces empty too; both end
    // in the noEmail answer.
    const { email = '' } = given(call);
    return call.world.passwords.mailLink(email.trim(), languageOf(call.query.locale), siteOf(call));
  },

  [`PUT ${PLATFORM}/resetPassword.html`]: (call) =>
    call.world.passwords.recover(given(call), languageOf(call.query.locale)),

  [`GET ${PLATFORM}/user/setActivationPassword.json`]: ({ world, query }) =>
    world.passwords.nameOf(query.iu, languageOf(query.locale)),

  [`POST ${PLATFORM}/user/setActivationPassword.html`]: (call) =>
    call.world.passwords.activate(given(call), languageOf(call.query.locale)),
};
