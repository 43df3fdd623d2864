/*
 * Gives players their stored personal form and lets them change a small part of it. The saving
 * route hands the body to save, which either changes the form or leaves it alone, and names the
 * outcome; the route turns that name into a status and a message.
 */
import type { ZorbResponse } from '../../src/app/core/http/zorb-response';
import type { UserForm } from '../../src/app/core/session/user-info';
import { languageOf, Words, wordsIn } from '../language';
import { forPlayer, PLATFORM, Routes } from '../routing';
import type { Player } from './accounts';

/**
 * The keys double as the outcomes of save, so a new outcome needs its text here.
 */
const words = {
  saved: ['Your data has been saved.', 'Vaši podaci su sačuvani.'],
  wrongPassword: [
    'This is not your password. Nothing was saved.',
    'Ovo nije vaša lozinka. Ništa nije sačuvano.',
  ],
  account: [
    'This is not a bank account. Enter its number without names.',
    'Ovo nije broj računa. Unesite samo broj.',
  ],
  accountStays: [
    'Only our support can change your bank account.',
    'Račun u banci može da promeni samo naša podrška.',
  ],
  answer: ['A secret question needs an answer.', 'Tajnom pitanju treba odgovor.'],
} satisfies Record<string, Words>;

/** What a player has told who has finished the registration. */
export const toldBy = (number: number): UserForm => ({
  country: 'RS',
  personalNumber: `0503990${String(700_000 + number)}`,
  birthYear: 1990,
  birthMonth: 3,
  birthDay: 5,
  gender: 'F',
  city: 'Novi Sad',
  zip: '21000',
  street: 'Lipova',
  streetNumber: String(number),
  idNumber: `00${String(700_000 + number)}`,
  phoneNumber: `0641${String(100_000 + number)}`,
});

/** Of all that a form holds, these can be changed. */
function save(player: Player, { password, ...form }: UserForm): keyof typeof words {
  const { bankAccount: known } = player.form;
  const bankAccount = form.bankAccount?.trim();
  if (password !== player.password) return 'wrongPassword';
  // Once known, the account must come back unchanged. Leaving it out counts as a change and is
  // refused.
  if (known && bankAccount !== known) return 'accountStays';
  // One letter or digit, then 7 to 33 letters, digits, spaces or hyphens: 8 to 34 characters in
  // all. An empty account passes.
  if (bankAccount && !/^[a-z\d][a-z\d -]{7,33}$/i.test(bankAccount)) return 'account';
  if (form.secretQuestion && !form.secretAnswer?.trim()) return 'answer';
  const { secretQuestion, secretAnswer } = form;
  // Just these three fields are taken over, whatever else was sent. A question left out of the
  // form is cleared.
  player.form = { ...player.form, bankAccount, secretQuestion, secretAnswer };
  return 'saved';
}

export const routes: Routes = {
  [`GET ${PLATFORM}/profile/iUserForm.json`]: forPlayer(({ player }): UserForm => player.form),

  [`PUT ${PLATFORM}/profile/saveIUserForm.html`]: forPlayer(({ player, body, query }): ZorbResponse => {
    const outcome = save(player, body as UserForm);
    return {
      zorbResponseStatus: outcome === 'saved' ? 'OK' : 'ERROR',
      message: wordsIn(languageOf(query.locale), words[outcome]),
    };
  }),
};
