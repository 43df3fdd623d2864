/** Who stands behind a card, and the page that tells about it, if it has one. */
export interface CardBrand {
  name: string;
  /**
   * Without one, the card info shows the name as plain text instead of a button.
   */
  address?: string;
}

/**
 * Shared by two brands below, so a change here moves both links.
 */
const MASTERCARD = 'https://www.mastercard.com';

/**
 * `satisfies` checks each entry against CardBrand but keeps the exact keys, so asking for a brand
 * that isn't listed fails to compile.
 */
export const CARD_BRANDS = {
  mastercard: { name: 'Mastercard', address: MASTERCARD },
  maestro: { name: 'Maestro', address: MASTERCARD },
  visa: { name: 'Visa', address: 'https://www.visa.com' },
  dinacard: { name: 'DinaCard', address: 'https://www.dinacard.nbs.rs' },
  visaSecure: {
    name: 'Verified by Visa',
    address: 'https://rs.visa.com/pay-with-visa/security-and-assistance/protected-everywhere.html',
  },
  mastercardSecure: {
    name: 'Mastercard SecureCode',
    address: 'https://www.mastercard.us/en-us/merchants/safety-security/securecode.html',
  },
  monri: { name: 'Monri', address: 'https://monri.com' },
  novaBanka: { name: 'Nova banka', address: 'https://www.novabanka.com' },
} satisfies Record<string, CardBrand>;
