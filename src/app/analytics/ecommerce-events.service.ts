/*
 * Turns a visitor's steps, from seeing a list to paying in a slip, into e-commerce events and
 * hands them to `DataLayer`. Opening a match stores its list and index under the match code;
 * adding a tip stores them under the match code and the tip's variant as well. Showing, removing
 * and buying look these origins up to name the list again. `EcommerceItems` builds the items, and
 * their `item_id` and `item_variant` form the key of a tip, so a change to either cuts tips off
 * from origins already stored.
 */
import { inject, Injectable } from '@angular/core';
import { MatchListCategory } from '../core/analytics/match-list';
import type { MeasuredMatch, ToldStep } from '../core/analytics/user-steps';
import { AppConfig } from '../core/config/app-config';
import { PageKey } from '../core/device/stored-keys';
import { PlatformTime } from '../core/platform-time';
import { getMatchesAsArray, getSystemsAsArray, Ticket } from '../ticket/slip/ticket';
import type { ChangedTipInfo } from '../ticket/ticket-events';
import { DataLayer } from './data-layer';
import {
  AddToCartEvent,
  EcommerceItem,
  PurchaseEvent,
  RemoveFromCartEvent,
  SelectItemEvent,
  ViewItemEvent,
  ViewItemListEvent,
} from './ecommerce-event';
import { EcommerceItems, MeasuredTip, slipMatch, variantOf } from './ecommerce-items.service';
import { ListOrigins, MatchListOrigin } from './list-origins';

/**
 * Picks the step of that kind out of the union, so a method can unpack its fields with their
 * types.
 */
type Step<Kind> = Extract<ToldStep, { kind: Kind }>;

/** How many matches of a list one event tells of. */
const MOST_ITEMS = 12;

/**
 * Milliseconds, like the `getTime()` to which it is added.
 */
const SEVEN_DAYS = 604_800_000;

/** The road of a match from a list to a purchase, which names the list that led to it. */
@Injectable({ providedIn: 'root' })
export class EcommerceEvents {
  private readonly dataLayer = inject(DataLayer);
  private readonly items = inject(EcommerceItems);
  private readonly matchOrigins = new ListOrigins(PageKey.matchOrigins);
  private readonly tipOrigins = new ListOrigins(PageKey.tipOrigins);
  private readonly time = inject(PlatformTime);
  /**
   * Counted once, when the service is created, and not anew for each origin.
   */
  private ttl = this.time.date().getTime() + SEVEN_DAYS;

  /** For the origins to come. */
  keepOriginsUntil(time: number | undefined): void {
    // Undefined, 0 and times already past leave the old limit. A time to come replaces it even
    // when it is the earlier of the two.
    if (time && time > this.time.now()) this.ttl = time;
  }

  sendViewItemListEvent(matches: readonly MeasuredMatch[], category: MatchListCategory): void {
    // 30 matches make three events, of 12, 12 and 6 items; an empty list makes none.
    for (let start = 0; start < matches.length; start += MOST_ITEMS) {
      const items = matches
        .slice(start, start + MOST_ITEMS)
        .map((match, index) => this.items.generateEcommerceMatch(match, { index, category }));
      this.dataLayer.dispatch(
        new ViewItemListEvent({ ...listOf(category), currency: currency(), value: 0, items }),
      );
    }
  }

  sendSelectItemEvent({ match, matchListCategory, matchIndexFromList, page }: Step<'match opened'>): void {
    const category = matchListCategory;
    // Stored whether or not the operator has listed this event, because later events need the
    // origin too.
    this.matchOrigins.set(String(match.matchCode), { category, matchIndexFromList, ttl: this.ttl });
    const item = this.items.generateEcommerceMatch(match, { index: matchIndexFromList, category, page });
    const fields = this.items.matchFields(match);
    this.dataLayer.dispatch(new SelectItemEvent({ ...listOf(category), items: [item] }, ...fields));
  }

  sendViewItemEvent({ match, category: given, page }: Step<'match shown'>): void {
    const origin = this.matchOrigins.get(String(match.matchCode));
    // SPECIAL gives way to the list from which the match was opened, and stays when none is
    // stored. Any other category is kept as given.
    const category = (given === MatchListCategory.SPECIAL && origin?.category) || given;
    const index = origin?.matchIndexFromList ?? 0;
    const item = this.items.generateEcommerceMatch(match, { index, category, page });
    this.dataLayer.dispatch(new ViewItemEvent({ ...listOf(category), items: [item] }));
  }

  sendChangedTip(change: ChangedTipInfo): void {
    const { match, tipInfo } = change;
    // Items read the tip's odd from `odd`, where the slip calls it `value`.
    const tip = { ...tipInfo, odd: tipInfo.value };
    if (change.isTipAdded) this.sendAddToCartEvent(match, tip, change);
    else this.sendRemoveFromCartEvent(match, tip, change.indexOnSlip);
  }

  sendAddToCartEvent(
    match: MeasuredMatch,
    tip: MeasuredTip,
    { matchIndexFromList = 0, matchListCategory }: Partial<ChangedTipInfo>,
  ): void {
    const matchCode = String(match.matchCode);
    // Only SPECIAL asks for the match's origin. If that has index 4, the tip is reported and
    // stored with its category and 4, whatever index came with the change.
    const known =
      matchListCategory === MatchListCategory.SPECIAL ? this.matchOrigins.get(matchCode) : undefined;
    const category = known?.category ?? matchListCategory;
    const index = known?.matchIndexFromList ?? matchIndexFromList;
    const { ttl } = this;
    const item = this.items.generateEcommerceTicketMatch(match, tip, { index, category });
    this.tipOrigins.set(tipKey(item), { matchIndexFromList: index, category, ttl });
    // Written for the match too, so that a tip added later as SPECIAL finds this list.
    this.matchOrigins.set(matchCode, { category, matchIndexFromList: index, ttl });
    this.sendAdded(match, item, tip.odd);
  }

  /** For a slip that was copied whole. */
  sendAddToCartBulkEvent(ticket: Ticket): void {
    // One event for each tip. No origin is stored for the tips, so at purchase one without its own
    // falls back on that of its match.
    for (const slip of getMatchesAsArray(ticket)) {
      for (const tip of slip.tipTypes) {
        const match = slipMatch(slip, tip);
        const origin = this.matchOrigins.get(String(slip.code));
        const item = this.items.generateEcommerceTicketMatch(match, tip);
        if (origin)
          Object.assign(item, { item_category5: origin.category, index: origin.matchIndexFromList });
        // Codes 1, 2 and 3 stand for home, draw and away. A tip with code 2 and odd 3.4 gives '',
        // 3.4, ''; with any other code all three are empty.
        const [home, draw, away] = [1, 2, 3].map((code) => (tip.betPickCode === code ? tip.odd : ''));
        this.sendAdded(match, item, ticket.maxOdd ?? 0, [home ?? '', draw ?? '', away ?? '']);
      }
    }
  }

  sendRemoveFromCartEvent(match: MeasuredMatch, tip: MeasuredTip, index: number): void {
    const matchCode = String(match.matchCode);
    // Must equal what `tipKey` made when the tip was added: match 4711 with tip "Over" and special
    // value "2.5" gives "4711_Over_2.5".
    const key = `${matchCode}_${variantOf(tip)}`;
    const tipOrigin = this.tipOrigins.get(key);
    const item = this.items.generateEcommerceTicketMatch(match, tip, {
      index,
      category: tipOrigin?.category,
    });
    const origin = tipOrigin ?? this.matchOrigins.get(matchCode);
    if (origin?.category) item.item_category5 = origin.category;
    // Only the tip's origin goes; that of the match stays for its other tips.
    this.tipOrigins.delete(key);
    this.dataLayer.dispatch(new RemoveFromCartEvent({ currency: currency(), value: tip.odd, items: [item] }));
  }

  sendPurchaseEvent(ticket: Ticket): void {
    // A bet of the outside builder is paid in by itself, and leaves the tips where they are.
    const matches = ticket.betBuilder ? [] : getSystemsAsArray(ticket).flatMap((system) => system.matches);
    const items = matches.flatMap((match) =>
      match.tipTypes.map((tip) => {
        // Built without a place, so it has index 0 and no list until `withOrigin` fills them in.
        const item = this.items.generateEcommerceTicketMatch(slipMatch(match, tip), tip);
        return withOrigin(item, this.originOf(item));
      }),
    );
    const purchase = {
      transaction_id: ticket.uuid ?? '',
      affiliation: 'Vexlor website',
      value: ticket.payin ?? 0,
      tax: ticket.taxValue,
      shipping: 0,
      currency: currency(),
      coupon: null,
      items,
    };
    // The ids are those of matches, one for each tip: a match with two tips stands there twice.
    this.dataLayer.dispatch(
      new PurchaseEvent(
        purchase,
        items.map(({ item_id }) => item_id),
      ),
    );
  }

  /** Another line of a pick takes the place of the first without a list of its own: the match still has one. */
  private originOf(item: EcommerceItem): MatchListOrigin | undefined {
    const ofTip = this.tipOrigins.get(tipKey(item));
    const isKnown = ofTip?.category && ofTip.category !== MatchListCategory.SPECIAL;
    // The tip's own origin counts if it names a list other than SPECIAL. Otherwise the match's is
    // taken, and only without one does the tip's come back, SPECIAL or undefined.
    return isKnown ? ofTip : (this.matchOrigins.get(item.item_id) ?? ofTip);
  }

  private sendAdded(
    match: MeasuredMatch,
    item: EcommerceItem,
    value: number,
    odds?: Parameters<EcommerceItems['matchFields']>[1],
  ): void {
    const cart = { currency: currency(), value, items: [item] };
    this.dataLayer.dispatch(new AddToCartEvent(cart, ...this.items.matchFields(match, odds)));
  }
}

/**
 * A function, so the currency is read when an event is sent and not when the module loads.
 */
const currency = (): string => AppConfig.ccyForDisplay;

const listOf = (category: string) => ({ item_list_id: category, item_list_name: category });

const tipKey = ({ item_id, item_variant }: EcommerceItem): string => `${item_id}_${item_variant}`;

/**
 * Returns a copy with the origin's list and index, or the item itself when no category is known.
 */
const withOrigin = (item: EcommerceItem, origin: MatchListOrigin | undefined): EcommerceItem =>
  origin?.category
    ? {
        ...item,
        index: origin.matchIndexFromList,
        item_category5: origin.category,
        item_list_name: origin.category,
      }
    : item;
