/*
 * Turns a movement into the label and the signed amount that the player reads. The label depends
 * on the transaction type first and, for "WT", on the provider. The sign comes from isGain, so
 * colour or wording built on that agrees with the amount shown.
 */
import { amountText } from '../../../core/texts/amount-text';
import { ProviderMap, UserTransaction } from './user-transaction';

/**
 * Non-breaking spaces keep both halves of a label on one line.
 */
const SEPARATOR = '\u00a0-\u00a0';

export const providerSubType = (provider: string, providers: ProviderMap | null | undefined): string =>
  providers?.[provider] ?? provider;

/** What the player reads of a movement; `text` gives the text of a key. */
export function transactionLabel(
  transaction: UserTransaction,
  providers: ProviderMap | null | undefined,
  groupsProviders: boolean,
  text: (key: string) => string,
): string {
  const { transactionType: type, provider, application, reservationType } = transaction;
  if (type === 'ERR') return '';
  if (type === 'BET' || type === 'WIN') return text('l_transaction.type.BET') + SEPARATOR + type;
  if (type !== 'WT') return text('l_transaction.type.T') + SEPARATOR + type;

  const code = provider ?? '';
  // ODDIN is named by its own code even where the map gives it a kind, so a map with ODDIN as
  // SPORT still yields provider_ODDIN.
  const subType = code === 'ODDIN' ? code : providerSubType(code, providers);
  const isNamedByGame = code === 'NS7' && !groupsProviders;
  const name = text(isNamedByGame ? `application_${application ?? ''}` : `provider_${subType}`);
  // QUILLON tells the direction in its reservation type, "IN" or "OUT", not in the subtype.
  const kind = code === 'QUILLON' ? reservationType : transaction.transactionSubType;
  return kind ? name + SEPARATOR + kind : name;
}

/** Whether the money came to the player. */
const isIncoming = ({ transactionType, reservationType, canceled }: UserTransaction): boolean =>
  ['BON', 'WIN'].includes(transactionType) ||
  reservationType === 'IN' ||
  (transactionType === 'WT' && !!canceled);

/** Whether it reads as money gained. What the platform sends with a minus has been taken. */
export const isGain = (transaction: UserTransaction): boolean =>
  isIncoming(transaction) && (transaction.amount ?? 0) >= 0;

/** "+50.00" or "−1,234.50". */
export function amountWithSign(transaction: UserTransaction): string {
  // The sign is added separately below, so a bonus of -5 becomes "−5.00" and not a double minus.
  const amount = Math.abs(transaction.amount ?? 0);
  const format = { decimals: 2, groupSeparator: ',', decimalSeparator: '.', groupSize: 3 };
  const sign = amount === 0 ? '' : isGain(transaction) ? '+' : '−';
  return sign + amountText(amount, format);
}
