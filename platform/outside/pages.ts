/*
 * Serves short pages of text in English and Serbian from one table. `pageAddress` makes the
 * address of a page from its key in the table, and the route goes the other way: it takes the key
 * from the address, picks a language from the query and writes the heading and paragraph into a
 * small HTML document. Both rest on the same path and the same `.html` ending, so a change to one
 * needs the same change in the other. A new page needs no more than a new entry in the table.
 */
import { Document, PLATFORM, Refusal, Routes } from '../routing';

/**
 * Both strings go into the markup as they stand, so a `<` or `&` in them has to be written as HTML
 * wants it.
 */
interface Text {
  /**
   * Shown twice, as the title of the document and as its heading.
   */
  title: string;
  /**
   * Becomes a single paragraph; a line break in it would show as a space.
   */
  text: string;
}

/**
 * `satisfies` checks that each page has both languages, yet keeps the exact keys in the type.
 * Declared as a plain `Record<string, ...>`, the table would let `pageAddress` take any string,
 * and a misspelt name would show up only as a 404. The keys are part of the pages' addresses, so
 * renaming one moves its page.
 */
const pages = {
  cookies: {
    en: {
      title: 'Cookie policy',
      text: 'Cookies keep you signed in, remember your settings and tell us how Vexlor is used.',
    },
    sr: {
      title: 'Politika kolačića',
      text: 'Kolačići čuvaju vašu prijavu i podešavanja i govore nam kako se Vexlor koristi.',
    },
  },
  promotions: {
    en: { title: 'Promotions', text: 'Bonus tips carry a higher odd than the rest of the offer.' },
    sr: { title: 'Promocije', text: 'Bonus tipovi nose veću kvotu od ostatka ponude.' },
  },
  'vip-club': {
    en: { title: 'VIP club', text: 'Members have their own contact at Vexlor.' },
    sr: { title: 'VIP klub', text: 'Članovi imaju svoj kontakt u Vexloru.' },
  },
  deposits: {
    en: {
      title: 'Ways to deposit',
      text: 'By card, bank account or voucher, or with cash in a betting shop.',
    },
    sr: { title: 'Načini uplate', text: 'Karticom, sa računa, vaučerom ili gotovinom na uplatnom mestu.' },
  },
  statistics: {
    en: { title: 'Statistics', text: 'Form, head-to-head and tables of both sides.' },
    sr: { title: 'Statistika', text: 'Forma, međusobni dueli i tabele oba tima.' },
  },
  rules: {
    en: { title: 'Betting rules', text: 'A bet stands once the ticket has been accepted.' },
    sr: { title: 'Pravila klađenja', text: 'Opklada važi kada je tiket prihvaćen.' },
  },
  games: {
    en: { title: 'How games work', text: 'Every game shows its return to the player before it starts.' },
    sr: { title: 'Opis igara', text: 'Svaka igra pre početka prikazuje povraćaj igraču.' },
  },
  'poker-rules': {
    en: { title: 'Poker rules', text: 'The best five cards win. The dealer moves on with every hand.' },
    sr: { title: 'Pravila pokera', text: 'Pobeđuje najboljih pet karata. Delilac se menja sa svakom rukom.' },
  },
  'poker-advice': {
    en: { title: 'Poker advice', text: 'Play few hands, and decide before you sit down what you can lose.' },
    sr: { title: 'Saveti za poker', text: 'Igrajte malo ruku i unapred odlučite koliko smete da izgubite.' },
  },
  'poker-terms': {
    en: { title: 'Poker terms', text: 'One player, one account. Money at the table is yours at any time.' },
    sr: { title: 'Uslovi za poker', text: 'Jedan igrač, jedan nalog. Novac za stolom je uvek vaš.' },
  },
  help: {
    en: { title: 'Help', text: 'Write to us or call us. Somebody answers at any hour.' },
    sr: { title: 'Pomoć', text: 'Pišite nam ili nas pozovite. Javljamo se u svako doba.' },
  },
  responsible: {
    en: { title: 'Responsible betting', text: 'Set limits for deposits, bets and losses in your profile.' },
    sr: { title: 'Odgovorno klađenje', text: 'Postavite limite uplata, uloga i gubitaka u svom profilu.' },
  },
  terms: {
    en: { title: 'Terms and conditions', text: 'Betting is for adults only.' },
    sr: { title: 'Uslovi korišćenja', text: 'Klađenje je dozvoljeno samo punoletnima.' },
  },
  privacy: {
    en: { title: 'Privacy', text: 'We keep what the law asks for, and no more.' },
    sr: { title: 'Privatnost', text: 'Čuvamo samo ono što zakon traži.' },
  },
  politicians: {
    en: {
      title: 'Public office',
      text: 'Whoever holds or has lately held a high public office, and their family, say so here.',
    },
    sr: {
      title: 'Javna funkcija',
      text: 'Ovde se izjašnjavaju nosioci visokih javnih funkcija, sadašnji i nedavni, i njihova porodica.',
    },
  },
  'betting-jackpot': {
    en: { title: 'Betting jackpot', text: 'Every ticket of five matches or more takes part.' },
    sr: { title: 'Džekpot kladionice', text: 'Učestvuje svaki tiket sa pet ili više mečeva.' },
  },
  champions: {
    en: { title: 'Champion contest', text: 'Name the winners of this season before it ends.' },
    sr: { title: 'Takmičenje šampiona', text: 'Pogodite pobednike ove sezone pre njenog kraja.' },
  },
  contests: {
    en: {
      title: 'Contest rules',
      text: 'Every ticket that is paid in during a round takes part. It ranks once it has won.',
    },
    sr: {
      title: 'Pravila takmičenja',
      text: 'Učestvuje svaki tiket uplaćen tokom kola. Rangira se kada postane dobitan.',
    },
  },
  'android-app': {
    en: { title: 'Vexlor for Android', text: 'Here the operator keeps the app for phones.' },
    sr: { title: 'Vexlor za Android', text: 'Ovde operater čuva aplikaciju za telefone.' },
  },
  app: {
    en: {
      title: 'Vexlor on your phone',
      text: 'Open this site on your phone and add it to the home screen.',
    },
    sr: {
      title: 'Vexlor na telefonu',
      text: 'Otvorite ovaj sajt na telefonu i dodajte ga na početni ekran.',
    },
  },
  adults: {
    en: { title: 'Only from 18 on', text: 'Whoever is younger can neither register nor bet.' },
    sr: { title: 'Samo za starije od 18', text: 'Mlađi ne mogu da se registruju ni da se klade.' },
  },
  contact: {
    en: { title: 'Contact', text: '0800 555 0140, every day at any hour.' },
    sr: { title: 'Kontakt', text: '0800 555 0140, svakog dana u svako doba.' },
  },
} satisfies Record<string, { en: Text; sr: Text }>;

/**
 * The name is checked against the table at compile time, so `help` gives an address that ends in
 * `/pages/help.html`, while an unknown name doesn't compile.
 */
export const pageAddress = (name: keyof typeof pages): string => `${PLATFORM}/pages/${name}.html`;

/** The operator's own pages, which the client shows in frames. */
export const routes: Routes = {
  [`GET ${PLATFORM}/pages/:file`]: ({ params, query }) => {
    // A name from an address can be any string, so the table is widened here to one that may have
    // no such entry. The type of `help` can stand for all pages, since they have the same shape.
    // Only one ending is cut off, and it may be missing: `rules.html` and `rules` both find the
    // page, `rules.html.html` does not.
    const page = (pages as Partial<Record<string, (typeof pages)['help']>>)[
      params.file?.replace(/\.html$/, '') ?? ''
    ];
    // Has to come before a language is picked, because there is nothing to pick from without a
    // page.
    if (!page) throw new Refusal(404, 'No such page');
    // By either name, or bare at the end of the address.
    const asked = query.lang ?? query.locale ?? Object.keys(query)[0];
    // The start is enough, so `sr`, `sr-Latn` and `sr_RS` all give Serbian; anything else, or no
    // query at all, gives English. `lang` wins over `locale` even when it is empty, as `??` passes
    // over nothing but null and undefined. With `?sr` alone, the first key of the query is itself
    // the language.
    const language = asked?.startsWith('sr') ? 'sr' : 'en';
    const shown = page[language];
    // The charset is named here because the markup doesn't name one, and letters such as č and đ
    // could come out wrong if the browser had to guess.
    return new Document(
      'text/html; charset=utf-8',
      `<!doctype html><html lang="${language}"><meta name="viewport" content="width=device-width">
      <title>${shown.title}</title><style>body { margin: 24px; font: 15px/22px sans-serif; background: #fff }</style>
      <h1>${shown.title}</h1><p>${shown.text}</p></html>`,
    );
  },
};
