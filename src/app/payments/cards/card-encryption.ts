import { ecb } from '@noble/ciphers/aes.js';

/** What is typed from a card. */
export interface CardFields {
  /** In groups, as it is shown. */
  number: string;
  holder: string;
  securityCode: string;
  month: number;
  /** Of two digits. */
  year: number;
}

/**
 * The data of a card as only the platform can read them. Its key, and with it the way to encrypt, are the platform's
 * choice. Fails when the key is none.
 */
export function encryptCard(card: CardFields, key: string): string {
  const data = {
    cardName: card.holder.trim(),
    cardNumber: card.number.replace(/\s/g, ''),
    cvv2: card.securityCode.trim(),
    expYear: 2000 + card.year,
    expMonth: card.month,
  };
  const bytes = Uint8Array.from(atob(key), (sign) => sign.charCodeAt(0));
  const encrypted = ecb(bytes).encrypt(new TextEncoder().encode(JSON.stringify(data)));
  return btoa(String.fromCharCode(...encrypted));
}
