/*
 * Holds the texts that players read about their tickets, in two languages, and fills values into
 * them. A caller names a message by its key; say has wordsIn pick the wording and then puts the
 * values in for the "#" marks, from left to right. An amount of money has to pass through inMoney
 * first, because say only turns a value into text. Both wordings of an entry take the same values
 * in the same order, so a change to one has to keep the marks of the other in step.
 */
import { Language, Words, wordsIn } from '../language';

/** What the platform tells players about their tickets. Each "#" takes the next value. */
const messages = {
  title: ['Ticket #', 'Tiket #'],
  placed: ['Ticket # is placed. Good luck.', 'Tiket # je uplaćen. Srećno.'],
  express: [
    'Pay it at any counter before the first match starts.',
    'Uplatite ga na šalteru pre početka prvog meča.',
  ],
  waiting: ['Your ticket is being checked.', 'Vaš tiket se proverava.'],
  denied: ['Ticket # was not accepted. Your stake is back.', 'Tiket # nije prihvaćen. Ulog vam je vraćen.'],
  changed: ['Ticket # can be played with changes.', 'Tiket # može da se odigra uz izmene.'],
  tooLate: [
    'Time ran out for ticket #. Your stake is back.',
    'Vreme za tiket # je isteklo. Ulog vam je vraćen.',
  ],
  declined: ['You declined the changes. Your stake is back.', 'Odbili ste izmene. Ulog vam je vraćen.'],
  noChange: ['This ticket is not waiting for you any more.', 'Ovaj tiket više ne čeka vašu odluku.'],
  won: ['Ticket # won #.', 'Tiket # je dobio #.'],
  cashedOut: ['Ticket # was cashed out for #.', 'Tiket # je isplaćen pre kraja: #.'],
  cashOutWaits: ['Your cash-out is being checked.', 'Vaš zahtev za isplatu se proverava.'],
  cashOutOffer: ['Ticket #: we can pay # now.', 'Tiket #: sada možemo da isplatimo #.'],
  cashOutApproved: ['Your cash-out is approved.', 'Vaša isplata je odobrena.'],
  cashOutDenied: ['This ticket can’t be cashed out now.', 'Ovaj tiket sada ne može da se isplati.'],
  cashOutDeclined: ['You kept your ticket. It stays in play.', 'Zadržali ste tiket. I dalje je otvoren.'],
  cashOutOver: [
    'This offer has expired. Your ticket stays in play.',
    'Ova ponuda je istekla. Tiket je i dalje otvoren.',
  ],

  notFound: [
    'No ticket has this code and PIN. Check both on your ticket.',
    'Nema tiketa sa ovim kodom i PIN-om. Proverite oba na tiketu.',
  ],

  signedOut: [
    'You are signed out. Sign in and try again.',
    'Odjavljeni ste. Prijavite se i pokušajte ponovo.',
  ],
  unreadable: [
    'This ticket can’t be read. Put it together again.',
    'Tiket ne može da se pročita. Sastavite ga ponovo.',
  ],
  refused: ['We can’t take this ticket.', 'Ne možemo da primimo ovaj tiket.'],
  tooPoor: ['You need # more for this ticket.', 'Za ovaj tiket vam nedostaje #.'],
  noFreeBet: ['Your free bets don’t cover this stake.', 'Vaš freebet ne pokriva ovaj ulog.'],
  noGift: ['Your gift doesn’t fit this ticket.', 'Vaš poklon ne važi za ovaj tiket.'],
  stakeTooLow: ['The least stake is #.', 'Najmanji ulog je #.'],
  stakeTooHigh: ['The highest stake is #.', 'Najveći ulog je #.'],
  tooManyMatches: ['A ticket holds # matches at most.', 'Tiket može da ima najviše # mečeva.'],
  tooManyCombinations: ['A ticket holds # combinations at most.', 'Tiket može da ima najviše # kombinacija.'],
  condition: ['# has to be combined with # more matches.', '# mora da se kombinuje sa još # meča.'],
  started: ['The match has started.', 'Meč je počeo.'],
  notOffered: ['This bet is not offered now.', 'Ova opklada trenutno nije u ponudi.'],
  oddChanged: ['The odd is now #.', 'Kvota je sada #.'],
} satisfies Record<string, Words>;

/**
 * Derived from the table, so a new entry is a valid key at once and a misspelt one doesn't
 * compile. That works because the table is checked with satisfies; annotated as a Record<string,
 * Words> it would accept any string as a key.
 */
export type MessageKey = keyof typeof messages;

/**
 * With tooPoor and "3.00 EUR" this gives "You need 3.00 EUR more for this ticket." A mark without
 * a value becomes empty text, and values left over are dropped. Replacing through a function keeps
 * a "$" in a value from being read as a pattern, and a "#" within a value isn't filled again.
 */
export function say(language: Language, key: MessageKey, ...values: (string | number)[]): string {
  let place = 0;
  return wordsIn(language, messages[key]).replace(/#/g, () => String(values[place++] ?? ''));
}

/** As the client writes it: "1,234.50 EUR". */
export const inMoney = (amount: number): string =>
  `${amount.toFixed(2).replace(/\d(?=(\d{3})+\.)/g, '$&,')} EUR`;
