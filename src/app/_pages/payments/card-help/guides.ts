/** A part of a guide. Words between two asterisks on each side are the names of what is on the screen. */
export interface GuidePart {
  heading?: string;
  texts?: readonly string[];
  steps?: readonly (readonly string[])[];
}

export type Guide = readonly GuidePart[];

/** How to pay on the page of the hosted firm, by language. */
export const CARD_GUIDES: Partial<Record<string, Guide>> = {
  en: [
    {
      heading: 'Paying in by Visa, Master and Maestro Card',
      texts: [
        'Open your profile and choose **Deposit and withdraw**. There, **Card** starts a payment by card.',
        '**NOTE:** only cards issued by Serbian banks are accepted.',
      ],
      steps: [
        ['Enter the amount, accept the terms and press **Deposit**.'],
        [
          'Enter the data of your card on the page that follows. CVV2/CVC2 is the three-digit number from the card.',
          'It proves that the card is in your hands, and protects you when somebody else knows its number.',
        ],
        ['Confirm, and the request for payment is sent to be processed.'],
        [
          'After that you are back in your profile, where you see whether the deposit is on hold or authorised.',
        ],
      ],
    },
  ],
  sr: [
    {
      heading: 'Uplata Visa, Master i Maestro karticom',
      texts: [
        'Otvorite svoj profil i izaberite **Uplata i isplata**. Plaćanje karticom počinje dodirom na **Kartica**.',
        '**Napomena:** prihvataju se samo kartice **koje su izdale banke u Srbiji**.',
        'Plaćanje karticom dostupno je samo u mobilnoj verziji. Ako nastavite, bićete preusmereni na nju.',
      ],
      steps: [
        ['Unesite iznos, prihvatite uslove i pritisnite **Uplati**.'],
        [
          'Na sledećoj strani unesite podatke sa kartice. CVV2/CVC2 je trocifreni broj sa kartice.',
          'Njime se potvrđuje da je kartica kod vas, pa ste zaštićeni i kada neko drugi zna njen broj.',
        ],
        ['Potvrdite, i zahtev za plaćanje šalje se na obradu.'],
        ['Posle obrade vraćate se na profil, gde vidite da li je uplata na čekanju ili odobrena.'],
      ],
    },
  ],
};

/** How to pay with a saved card at Monri, by edition and language. */
export const MONRI_GUIDES: Partial<Record<string, Partial<Record<string, Guide>>>> = {
  daded: {
    sr: [
      {
        heading: 'Uplata karticom',
        texts: [
          'Kada jednom sačuvate karticu (MasterCard, Maestro ili Visa), za sledeće uplate dovoljno je da unesete iznos i potvrdite. Ako banka to traži, uplatu potvrđujete i kod nje.',
          'Na svom profilu izaberite **Kartica**, pa pratite ove korake:',
        ],
        steps: [
          ['Unesite iznos.', 'Označite da prihvatate **uslove plaćanja**.', 'Pritisnite **Uplati**.'],
          ['Prikazani su vaši podaci i iznos. Nastavite na plaćanje ili odustanite.'],
          [
            'Unesite broj kartice, datum isteka i CVV.',
            'Označite da se kartica čuva za buduća plaćanja. Posle toga su potrebni samo iznos i CVV.',
            'Pritisnite **Plati**.',
          ],
          ['Uplata je završena.'],
          [
            'Sledeći put unesite iznos, prihvatite uslove, označite **Koristi sačuvanu karticu** i pritisnite **Uplati**.',
            '**Vaša sačuvana kartica je spremna.**',
            '**Potreban je samo njen CVV.**',
          ],
        ],
      },
      {
        heading: 'Brisanje sačuvanih kartica',
        texts: ['Sačuvane kartice možete obrisati u svakom trenutku:'],
        steps: [['Dodirnite istaknuto **ovde** pored polja za iznos.'], ['Potvrdite izbor.']],
      },
      {
        heading: 'Izbor između sačuvanih kartica',
        texts: [
          'Ako imate dve ili više sačuvanih kartica, izaberite **Plati drugom karticom**, zatim karticu, i unesite njen CVV.',
        ],
      },
    ],
  },
  devoz: {
    sr_ME: [
      {
        heading: 'Uplata karticom',
        texts: [
          'Kada jednom sačuvate karticu (Master Card ili Maestro), za sljedeće uplate dovoljno je da unesete iznos i potvrdite. Ako banka to traži, uplatu potvrđujete i kod nje.',
          'Na svom profilu izaberite **Kartica**, pa pratite ove korake:',
        ],
        steps: [
          ['Unesite iznos.', 'Označite da prihvatate **uslove plaćanja**.', 'Pritisnite **Uplati**.'],
          ['Prikazani su vaši podaci i iznos. Nastavite na plaćanje ili odustanite.'],
          [
            'Unesite broj kartice, datum isteka i CVV.',
            'Označite da se kartica čuva za buduća plaćanja. Poslije toga su potrebni samo iznos i CVV.',
            'Pritisnite **Plati**.',
          ],
          ['Uplata je završena.'],
          [
            'Sljedeći put unesite iznos, prihvatite uslove, označite **Koristi sačuvanu karticu** i pritisnite **Uplati**.',
            '**Vaša sačuvana kartica je spremna.**',
            '**Potreban je samo njen CVV.**',
          ],
        ],
      },
      {
        heading: 'Brisanje sačuvanih kartica',
        texts: ['Sačuvane kartice možete obrisati u svakom trenutku:'],
        steps: [['Dodirnite istaknuto **ovdje** pored polja za iznos.'], ['Potvrdite izbor.']],
      },
      {
        heading: 'Izbor između sačuvanih kartica',
        texts: [
          'Ako imate dvije ili više sačuvanih kartica, izaberite **Plati drugom karticom**, zatim karticu, i unesite njen CVV.',
        ],
      },
    ],
  },
};
