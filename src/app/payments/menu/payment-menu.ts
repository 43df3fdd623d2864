/*
 * Holds the tables of ways to pay in and out, and the rules by which their switches go on and off.
 * `switchesOf` reads the stored state of the switches for a list of tiles, and `afterChange`
 * derives the next state from a pushed change without touching the old one. A tile's `change`
 * decides whether such a change counts at once, only together with the stored value, or not until
 * the switches are read again. The functions keep no state: the caller holds the `Switches` and
 * passes them in.
 */
import businessOutline from 'icons/business-outline.svg';
import cardOutline from 'icons/card-outline.svg';
import keypadOutline from 'icons/keypad-outline.svg';
import locationOutline from 'icons/location-outline.svg';
import paperPlaneOutline from 'icons/paper-plane-outline.svg';
import phonePortraitOutline from 'icons/phone-portrait-outline.svg';
import qrCodeOutline from 'icons/qr-code-outline.svg';
import storefrontOutline from 'icons/storefront-outline.svg';
import ticketOutline from 'icons/ticket-outline.svg';
import { IcParams } from '../../core/config/app-config';
import { isParameterOn } from '../../core/config/parameter-helper';
import type { ParameterChange, ParameterContent } from '../../core/config/parameters';

/** A way to pay in or out. It shows while its switch, a parameter of the platform's, is on and its page exists. */
export interface PaymentTile {
  /**
   * Not unique: `ZORB_ENABLE_MONRI` stands on both `/monri-payment` and `/location-map`, which
   * therefore go on and off together.
   */
  switch: string;
  /**
   * Must be unique within its list, since the page tracks tiles by it. The page also compares it
   * with `/tizi` to apply the list of countries, so renaming that route here alone would drop the
   * restriction.
   */
  route: string;
  /** A text key. */
  label: string;
  /**
   * What the SVG import yields, handed to `wz-icon` as it is.
   */
  icon: string;
  /** What a change that the platform pushes counts for, if not at once. */
  change?: 'next visit' | 'as stored';
}

/**
 * Spread into the three card tiles, which differ only in switch and route.
 */
const byCard = { label: 'profile.payin_card', icon: cardOutline };

/**
 * A function, because the last tile depends on the configuration: only the string 'true' leads to
 * `/v-cash`, while 'D' or a missing value leads to `/t-cash`. The order here is the order on the
 * page.
 */
export const payinTiles = ({ useRezuzBranding }: IcParams): PaymentTile[] => [
  { switch: 'ZORB_ASOFT_IPG_ENABLE', route: '/asoft-payment', ...byCard },
  { switch: 'ZORB_ENABLE_MONRI', route: '/monri-payment', ...byCard },
  { switch: 'ZORB_ENABLE_CARD_PAYMENT', route: '/payment-card', ...byCard },
  {
    switch: 'ZORB_ENABLE_MONRI',
    route: '/location-map',
    label: 'profile.payin_on_location',
    icon: locationOutline,
  },
  {
    switch: 'ZORB_ENABLE_KLIKER',
    route: '/activate-kliker-voucher',
    label: 'profile_withdrawal.activate_kliker_voucher',
    icon: ticketOutline,
  },
  {
    switch: 'ZORB_ENABLE_XBON',
    route: '/activate-xbon-voucher',
    label: 'profile_withdrawal.activate_xbon_voucher',
    icon: ticketOutline,
  },
  {
    switch: 'ZORB_ENABLE_PAYMENT_BY_ACCOUNT',
    route: '/payin-bank-account',
    label: 'profile.payin_bank_account',
    icon: businessOutline,
  },
  {
    switch: 'ZORB_ENABLE_IPAY',
    route: '/activate-i-pay-voucher',
    label: 'profile_withdrawal.activate_ipay_voucher',
    icon: ticketOutline,
  },
  {
    switch: 'ZORB_VOUCHER_ENABLE',
    route: '/activate-voucher',
    label: 'profile_withdrawal.activate_voucher',
    icon: ticketOutline,
  },
  {
    switch: 'ZORB_ENABLE_MPAY_DEPOSIT',
    route: '/mpay-deposit',
    label: 'profile.mpay_deposit',
    icon: phonePortraitOutline,
  },
  {
    switch: 'ENABLE_MOBILE_QR_DEPOSIT_PAYIN',
    route: '/qr-deposit',
    label: 'qr.deposit_payin',
    icon: qrCodeOutline,
    change: 'next visit',
  },
  {
    switch: 'ZORB_ENABLE_SPINE_PAY',
    route: '/ips-scan',
    label: 'deposit.ips_scan.title',
    icon: qrCodeOutline,
    change: 'next visit',
  },
  {
    switch: 'ZORB_ENABLE_AIRCASH',
    route: '/a-bon',
    label: 'deposit.a-bon-voucher.title',
    icon: ticketOutline,
    change: 'next visit',
  },
  {
    switch: 'ZORB_ENABLE_TIZI',
    route: '/tizi',
    label: 'tizi_transfer.title',
    icon: paperPlaneOutline,
  },
  {
    switch: 'ZORB_ENABLE_AVOUCER',
    route: '/a-voucher',
    label: 'aVoucher_pay_in',
    icon: ticketOutline,
  },
  {
    switch: 'ZORB_ENABLE_DIDID',
    ...(useRezuzBranding === 'true'
      ? { route: '/v-cash', label: 'rezuz_payment' }
      : { route: '/t-cash', label: 'didid_payment' }),
    icon: ticketOutline,
  },
];

/**
 * Needs no configuration, so one list serves every caller and must not be changed in place.
 */
export const payoutTiles: PaymentTile[] = [
  {
    switch: 'ZORB_TRANSFER_ENABLE',
    route: '/user-transfer',
    label: 'profile_transfer.send_to_friend',
    icon: paperPlaneOutline,
  },
  {
    switch: 'ZORB_ENABLE_PAYOUT_BETTING_SHOP',
    route: '/payout-betting-shop',
    label: 'profile_withdrawal.betting_shop',
    icon: storefrontOutline,
  },
  {
    switch: 'ZORB_WITHDRAWAL_BANK_REQUEST_ALLOWED',
    route: '/payout-bank-account',
    label: 'profile_withdrawal.bank_account',
    icon: businessOutline,
  },
  {
    switch: 'ZORB_ENABLE_GENERATE_TAN',
    route: '/generate-tan',
    label: 'nx_payout.generate.tan',
    icon: keypadOutline,
    change: 'as stored',
  },
  {
    switch: 'ZORB_ENABLE_MPAY_WITHDRAWAL',
    route: '/mpay-withdrawal',
    label: 'profile.mpay_withdrawal',
    icon: phonePortraitOutline,
  },
  {
    switch: 'ZORB_ENABLE_ACKRILA_WITHDRAWAL',
    route: '/dazizeravu-withdrawal',
    label: 'profile.dazizeravu_withdrawal',
    icon: locationOutline,
  },
];

/**
 * Keyed by the switch's name, not by route. A name that is missing counts as off where the page
 * reads it.
 */
export type Switches = Readonly<Record<string, boolean>>;

/**
 * Tiles that share a switch fall together into one entry.
 */
export const switchesOf = (tiles: readonly PaymentTile[]): Switches =>
  Object.fromEntries(tiles.map((tile) => [tile.switch, isParameterOn(tile.switch)]));

/** The switches after a change that the platform has pushed. */
export function afterChange(
  switches: Switches,
  tiles: readonly PaymentTile[],
  { name = '', value }: ParameterChange,
): Switches {
  // The first tile with this switch decides, so tiles that share one must agree on `change`. A
  // change without a name becomes '' and finds no tile.
  const tile = tiles.find((known) => known.switch === name);
  // The same object goes back, so a signal that holds it sees no change and nothing is drawn
  // again. Past this point only 'N' turns a switch off by itself. For 'as stored' the stored value
  // must be on too: stored off and changed to 'D' gives off, stored on and changed to 'D' gives
  // on.
  if (!tile || tile.change === 'next visit') return switches;
  // The stored value may outrank the change.
  const isOnNow = value !== 'N' && (tile.change !== 'as stored' || isParameterOn(name));
  // A copy, as `Switches` are read-only and a signal notices only a new object.
  return { ...switches, [name]: isOnNow };
}

/** `countries`: codes with "#" between them. */
export const isAmong = (countries: ParameterContent, country: string | undefined): boolean =>
  typeof countries === 'string' && !!country && countries.split('#').includes(country);
