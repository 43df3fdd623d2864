/*
 * General events. Their own fields are the keys that the tag manager reads, in this order. Fields without
 * a value are dropped when the event is pushed.
 */

export const AnalyticsCategory = {
  ACCOUNT: 'account',
  GENERAL: 'general',
  PRODUCT_LISTING: 'product listing',
  DEPOSIT_PAYMENT: 'deposit payment',
  CONTACT: 'contact',
  VIRTUAL_GAMES_LOGGED_IN: 'virtual_games_logged_in',
  VIRTUAL_GAMES_FREE_PLAY: 'virtual_games_free_play',
} as const;
/**
 * The union of the values above. Sharing the object's name lets one import serve as both value and
 * type.
 */
export type AnalyticsCategory = (typeof AnalyticsCategory)[keyof typeof AnalyticsCategory];

export const AnalyticsAction = {
  LOGIN: 'login',
  OUTBOUND_CLICK: 'outbound link click',
  FILTER_APPLIED: 'filter applied',
  DEPOSIT_SUCCESSFUL: 'successful',
  DEPOSIT_FAILED: 'failed',
  PHONE: 'phone',
  BETTING_OFFICES: 'betting offices',
  INITIATED: 'initiated',
  EXIT: 'exit',
} as const;
export type AnalyticsAction = (typeof AnalyticsAction)[keyof typeof AnalyticsAction];

/**
 * The base of the general events. `DataLayer.dispatch` knows them by `instanceof` and looks for
 * their `eventAction` in the operator's list, not for `event`, which is the same for all of them.
 * An event that doesn't extend this class is looked up by its `event` instead.
 */
export class AnalyticsEvent {
  readonly event = 'G_Event';
  readonly eventCategory: AnalyticsCategory;
  readonly eventAction: AnalyticsAction;
  /**
   * May be undefined, here and in `eventValue`; `withoutEmpty` in the data layer then leaves the
   * key out of what is pushed.
   */
  readonly eventLabel?: string;
  readonly eventValue?: string;

  constructor(
    category: AnalyticsCategory,
    action: AnalyticsAction,
    label?: string,
    value?: string,
    extra?: Record<string, unknown>,
  ) {
    this.eventCategory = category;
    this.eventAction = action;
    this.eventLabel = label;
    this.eventValue = value;
    // Comes last, so extra fields stand beside the general ones and after them, and one with the
    // same name would replace the general value.
    Object.assign(this, extra);
  }
}

export class LoginEvent extends AnalyticsEvent {
  constructor() {
    super(AnalyticsCategory.ACCOUNT, AnalyticsAction.LOGIN);
  }
}

export class OutboundClickEvent extends AnalyticsEvent {
  constructor(address: string) {
    // The label carries the address of the link.
    super(AnalyticsCategory.GENERAL, AnalyticsAction.OUTBOUND_CLICK, address);
  }
}

export class FilterAppliedEvent extends AnalyticsEvent {
  /** `label`: a `ProductListName`, a blank, and the sport. */
  constructor(label: string) {
    super(AnalyticsCategory.PRODUCT_LISTING, AnalyticsAction.FILTER_APPLIED, label);
  }
}

export type DepositLabel = 'first deposit' | 'new deposit';

export class DepositSuccessfulEvent extends AnalyticsEvent {
  /** `amount` with two decimals. */
  constructor(label: DepositLabel, amount: string, paymentChannel: string) {
    const { DEPOSIT_PAYMENT } = AnalyticsCategory;
    // For 'new deposit', '500.00' and 'card' the event has the action 'successful', the label 'new
    // deposit', the value '500.00' and a field `paymentChannel` of 'card'.
    super(DEPOSIT_PAYMENT, AnalyticsAction.DEPOSIT_SUCCESSFUL, label, amount, { paymentChannel });
  }
}

export class DepositFailedEvent extends AnalyticsEvent {
  constructor(label: DepositLabel) {
    super(AnalyticsCategory.DEPOSIT_PAYMENT, AnalyticsAction.DEPOSIT_FAILED, label);
  }
}

export class PhoneContactEvent extends AnalyticsEvent {
  constructor(phoneNumber: string, pageAddress: string) {
    // The value isn't an amount here, but the address of the page.
    super(AnalyticsCategory.CONTACT, AnalyticsAction.PHONE, phoneNumber, pageAddress);
  }
}

export class BettingOfficesEvent extends AnalyticsEvent {
  /** `label`: the place's name, a blank, and its vicinity. */
  constructor(label: string) {
    super(AnalyticsCategory.CONTACT, AnalyticsAction.BETTING_OFFICES, label);
  }
}

export class GameEvent extends AnalyticsEvent {
  constructor(
    category: AnalyticsCategory,
    action: AnalyticsAction,
    gameName: string,
    gameId: string,
    provider: string,
  ) {
    // The game's name travels as the value. The label is undefined and so is dropped, while
    // `gameId` and `provider` become fields of their own.
    super(category, action, undefined, gameName, { gameId, provider });
  }
}
