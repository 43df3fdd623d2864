export interface AVoucher {
  id: string;
  least?: string;
  most?: string;
  link?: string;
}

/** "provider#least#most#address", as the operator has written it. Null without a provider. */
export function readAVoucher(token = ''): AVoucher | null {
  const [id, least, most, link] = token.split('#').map((field) => field || undefined);
  return id ? { id, least, most, link } : null;
}

/** What the player quotes when paying: the provider, the account in seven digits, and the sum of its digits to check it. */
export function aVoucherCode({ id }: AVoucher, accountCode: string): string {
  const sum = accountCode.split('').reduce((total, digit) => total + Number(digit), 0);
  return `${id}${accountCode.padStart(7, '0')}${sum % 10}`;
}
