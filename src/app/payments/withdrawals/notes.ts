/*
 * Builds the notes that explain the three ways to withdraw: to a bank account, in a betting shop
 * and at a partner's. Each builder gets a lookup that turns a key into a text, and returns
 * finished texts in the order in which they are to be shown. Which notes appear depends on the
 * configuration, read during the call.
 */
import { AppConfig } from '../../core/config/app-config';
import { isParameterOn, ParameterHelper } from '../../core/config/parameter-helper';

export interface Note {
  text: string;
  isStrong?: boolean;
}

type Text = (key: string) => string;

const strong = (texts: readonly string[]): Note[] => texts.map((text) => ({ text, isStrong: true }));

/**
 * An empty list when the parameter is off, so callers can spread it without a check.
 */
const staysOnAccount = (text: Text): Note[] =>
  isParameterOn('ENABLE_WITHDRAWAL_WITHOUT_BLOCKING_FUNDS')
    ? [{ text: text('withdrawal.enableWithdrawalWithoutBlockingFunds') }]
    : [];

/** What explains a withdrawal to a bank account. `infos` are the operator's own texts. */
export function bankNotes(text: Text, infos: readonly string[]): Note[] {
  const { instanceCode } = AppConfig.properties;
  const says = (...keys: string[]): Note[] => keys.map((key) => ({ text: text(key) }));
  // Any instance code but these two ends here: no minimum is mentioned, and the operator's texts
  // stand emphasized before the closing warning.
  if (instanceCode !== 'daded' && instanceCode !== 'derev')
    return [
      ...says(
        'profile_withdrawal.info_text_bacc_1',
        'profile_withdrawal.info_text_bacc_2',
        'profile_withdrawal.info_text_bacc_3',
      ),
      ...strong([...infos, text('withdrawal_on_bank_account.remark_text_additional_warn')]),
    ];

  // Without a minimum, the text below would contain the word "undefined" or "null", but the check
  // on `least` in the list keeps it out. With 10 and EUR, "At least {0} {1}" becomes "At least 10
  // EUR", and the list adds the full stop.
  const least = ParameterHelper.getParameterValue('ZORB_WITHDRAWAL_BANK_MIN_REQUEST_AMMOUNT');
  const limit = text('profile_withdrawal_bacc_2')
    .replace('{0}', String(least))
    .replace('{1}', AppConfig.ccyForDisplay);
  // Decides two things: which variant of the fourth text is used, and whether the operator's texts
  // are shown. For "daded" they are left out; for "derev" they come without emphasis.
  const isDerev = instanceCode === 'derev';
  return [
    ...says('profile_withdrawal_bacc', 'profile_withdrawal_bacc_1'),
    ...(least ? [{ text: `${limit}.` }] : []),
    ...says(
      'profile_withdrawal_bacc_3',
      isDerev ? 'profile_withdrawal_bacc_4_ba' : 'profile_withdrawal_bacc_4',
    ),
    ...(isDerev ? infos.map((info) => ({ text: info })) : []),
    {
      text: `${text('global_note')}: ${text('withdrawal_on_bank_account.remark_text_additional_warn_vexlor')}`,
    },
  ];
}

/** The same for cash in a betting shop. */
export function shopNotes(text: Text, infos: readonly string[]): Note[] {
  // Without the parameter just the operator's texts are emphasized; with it, two fixed notes are
  // as well, and they come first.
  if (!isParameterOn('ZORB_WITHDRAWAL_FROM_OTHER_LOCATION'))
    return [...staysOnAccount(text), { text: text('profile_withdrawal.info_text') }, ...strong(infos)];
  const notes = ['withdrawal_on_betting_shop.first_note', 'withdrawal_on_betting_shop.second_note'].map(text);
  return [
    ...staysOnAccount(text),
    { text: text('withdrawal_on_betting_shop.message') },
    ...strong([...notes, ...infos]),
  ];
}

/** The same for cash at a partner's. */
export function partnerNotes(text: Text, most: number | null | undefined): Note[] {
  // Put together even when there is no maximum; the check on `most` below then drops it, as it
  // does for a maximum of 0.
  const limit = text('withdrawal_ackrila_info')
    .replace('{0}', String(most))
    .replace('{1}', AppConfig.ccyForDisplay);
  return [
    ...staysOnAccount(text),
    { text: text('profile_withdrawal.info_text') },
    ...(most ? [{ text: limit }] : []),
  ];
}
