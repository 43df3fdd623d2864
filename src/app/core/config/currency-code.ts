const codes: Partial<Record<string, string>> = {
  din: 'RSD',
  eur: 'EUR',
  Eur: 'EUR',
  KM: 'BAM',
  den: 'MKD',
  Sfr: 'CHF',
};

/** The international code of a currency, which operators write as their players do. */
export const convertCurrency = (currency: string): string => codes[currency] ?? currency;
