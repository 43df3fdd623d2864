/*
 * Events of matches and tips in the tag manager's e-commerce shape. Their own fields are the keys that it
 * reads, in this order; a null stays a null.
 */

export const EcommerceEventName = {
  VIEW_ITEM_LIST: 'view_item_list',
  SELECT_ITEM: 'select_item',
  VIEW_ITEM: 'view_item',
  ADD_TO_CART: 'add_to_cart',
  REMOVE_FROM_CART: 'remove_from_cart',
  PURCHASE: 'purchase',
} as const;
export type EcommerceEventName = (typeof EcommerceEventName)[keyof typeof EcommerceEventName];

/** One match, or one tip of a match. */
export interface EcommerceItem {
  item_id: string;
  /** Home team, " - ", away team. */
  item_name: string;
  /** The page from which the event came. */
  affiliation: string;
  coupon: 'null';
  discount: 0;
  index: number;
  /** League. */
  item_brand: string;
  /** The sport's English name. */
  item_category: string;
  /** League. */
  item_category2: string;
  item_category3: 'null';
  item_category4: 'Live' | 'Prematch' | 'Result';
  /** A `MatchListCategory`; absent for e-sport. */
  item_category5?: string;
  /** A `MatchListCategory`; the tournament for e-sport. Both are absent where the list is not known. */
  item_list_id?: string;
  item_list_name?: string;
  /** The tip's name, with "_" and its special value when it has one; "null" for a match. */
  item_variant: string;
  /** The tip's odd; 0 for a match. */
  price: number;
  quantity: 1;
}

interface ItemList {
  item_list_id: string;
  item_list_name: string;
  items: EcommerceItem[];
}

interface Cart {
  currency: string;
  value: number;
  items: EcommerceItem[];
}

/** Match lists carry a value, e-sport lists do not. */
export type ViewItemList = ItemList | (ItemList & Cart);

export interface Purchase {
  transaction_id: string;
  affiliation: string;
  value: number;
  tax: number;
  shipping: number;
  currency: string;
  coupon: null;
  items: EcommerceItem[];
}

export class EcommerceEvent<T = unknown> {
  readonly event: EcommerceEventName;
  readonly ecommerce: T;

  constructor(event: EcommerceEventName, ecommerce: T) {
    this.event = event;
    this.ecommerce = ecommerce;
  }
}

export class ViewItemListEvent extends EcommerceEvent<ViewItemList> {
  constructor(ecommerce: ViewItemList) {
    super(EcommerceEventName.VIEW_ITEM_LIST, ecommerce);
  }
}

export class ViewItemEvent extends EcommerceEvent<ItemList> {
  constructor(ecommerce: ItemList) {
    super(EcommerceEventName.VIEW_ITEM, ecommerce);
  }
}

export class RemoveFromCartEvent extends EcommerceEvent<Cart> {
  constructor(ecommerce: Cart) {
    super(EcommerceEventName.REMOVE_FROM_CART, ecommerce);
  }
}

/** An event of one match, which it describes beside the item too. */
class MatchEvent<T> extends EcommerceEvent<T> {
  readonly team_home_name: string;
  readonly team_away_name: string;
  /** Kick-off in UTC with milliseconds, ISO 8601. */
  readonly scheduled: string;
  /** Empty without such an odd. */
  readonly odds_home: number | string;
  readonly odds_draw: number | string;
  readonly odds_away: number | string;
  readonly language: string;
  readonly item_category: string;

  constructor(
    event: EcommerceEventName,
    ecommerce: T,
    ...[home, away, scheduled, oddsHome, oddsDraw, oddsAway, language, category]: MatchFields
  ) {
    super(event, ecommerce);
    this.team_home_name = home;
    this.team_away_name = away;
    this.scheduled = scheduled;
    this.odds_home = oddsHome;
    this.odds_draw = oddsDraw;
    this.odds_away = oddsAway;
    this.language = language;
    this.item_category = category;
  }
}

export type MatchFields = [
  teamHomeName: string,
  teamAwayName: string,
  scheduled: string,
  oddsHome: number | string,
  oddsDraw: number | string,
  oddsAway: number | string,
  language: string,
  itemCategory: string,
];

export class SelectItemEvent extends MatchEvent<ItemList> {
  constructor(ecommerce: ItemList, ...match: MatchFields) {
    super(EcommerceEventName.SELECT_ITEM, ecommerce, ...match);
  }
}

export class AddToCartEvent extends MatchEvent<Cart> {
  constructor(ecommerce: Cart, ...match: MatchFields) {
    super(EcommerceEventName.ADD_TO_CART, ecommerce, ...match);
  }
}

export class PurchaseEvent extends EcommerceEvent<Purchase> {
  readonly contentIds: string[];

  constructor(ecommerce: Purchase, contentIds: string[]) {
    super(EcommerceEventName.PURCHASE, ecommerce);
    this.contentIds = contentIds;
  }
}
