/*
 * Shows the pictures of gifts that this device hasn't announced to the player yet. Each list from
 * the gift service sets off `showNew`, which opens one picture after another until `next` finds no
 * more. What was shown is kept in the device store under the player's uuid, and is read again
 * before each picture rather than held in memory. `initGifts` thins out that memory and then asks
 * for the gifts, in that order, so that a forgotten gift counts as new when its list arrives.
 */
import { inject, Injectable } from '@angular/core';
import { concatMap } from 'rxjs';
import { AppConfig } from '../../core/config/app-config';
import { DeviceStore } from '../../core/device/device-store';
import { DeviceKey } from '../../core/device/stored-keys';
import { PromoImageComponent } from '../../core/images/promo-image.component';
import { NavService } from '../../core/navigation/nav.service';
import { RoutePath } from '../../core/navigation/route-path';
import { Calm } from '../../core/overlays/calm.service';
import { Layers } from '../../core/overlays/layers';
import { Overlays } from '../../core/overlays/overlays.service';
import { UserService } from '../../core/session/user.service';
import { Gift } from './gift';
import { GiftService } from './gift.service';
import {
  convertMapToToken,
  convertTokenToMap,
  dayOf,
  PromoMemory,
  reduceOldGiftsFromMap,
} from './promo-memory';

/** Announces new gifts by their pictures: each once, one after the other, where the player isn't busy. */
@Injectable({ providedIn: 'root' })
export class GiftPromos {
  private readonly calm = inject(Calm);
  private readonly gifts = inject(GiftService);
  private readonly layers = inject(Layers);
  private readonly nav = inject(NavService);
  private readonly overlays = inject(Overlays);
  private readonly store = inject(DeviceStore);
  private readonly users = inject(UserService);

  constructor() {
    // `concatMap` lets a new list wait until the round before it is over. `switchMap` couldn't
    // stop a round that has begun, and two would then run side by side.
    this.gifts
      .getGiftsAsObservable()
      .pipe(concatMap(() => this.showNew()))
      .subscribe();
  }

  /** At the start and at every reload: pictures that were shown long ago may come again. */
  async initGifts(): Promise<void> {
    // Without a player there is no memory to thin out, but the gifts are asked for all the same.
    const key = await this.key();
    if (key) {
      const { zorb2GiftPromoStorageTTL } = AppConfig.icParams;
      await this.save(key, reduceOldGiftsFromMap(await this.read(key), zorb2GiftPromoStorageTTL, Date.now()));
    }
    this.gifts.loadUserGifts();
  }

  private async showNew(): Promise<void> {
    // Each picture is remembered as it opens, so every pass leaves one gift fewer to find.
    while (await this.next()) {
      await this.calm.open(
        async () => {
          // Others may have come or gone meanwhile, and another tab may have shown it.
          const next = await this.next();
          if (!next) return null;
          const { gift, key, memory } = next;
          // Saved before the picture opens, so that a look at the store from elsewhere already
          // passes over this gift. The day goes with it, to tell later how long ago that was.
          await this.save(key, new Map([...memory, [codeOf(gift), dayOf(Date.now())]]));
          return this.openPromoImage(gift);
        },
        () => [RoutePath.HOME, RoutePath.USER_PROFILE].some((page) => this.nav.currentOf(page) === 'page'),
      );
    }
  }

  /**
   * The first gift that has a picture and isn't remembered: with two such gifts and the first in
   * memory, it is the second. Null without a player, without a list, or when all have been shown.
   * Key and memory come along, so that the caller saves to what was just read.
   */
  private async next(): Promise<{ gift: Gift; key: string; memory: PromoMemory } | null> {
    const key = await this.key();
    if (!key) return null;
    const memory = await this.read(key);
    const gift = this.gifts.gifts()?.find((one) => one.promoUrl && !memory.has(codeOf(one)));
    return gift ? { gift, key, memory } : null;
  }

  private async openPromoImage({ promoUrl = '', targetUrl }: Gift): Promise<HTMLIonModalElement> {
    const modal = await this.overlays.modal(() => Promise.resolve(PromoImageComponent), {
      name: 'promo.heading_title',
      componentProps: { promoUrl, targetUrl },
      cssClass: 'custom-modal custom-modal-promo',
      backdropDismiss: false,
    });
    // A tap beside it doesn't close it, but the way back does.
    this.layers.add(modal, () => modal.dismiss());
    return modal;
  }

  /**
   * With the uuid in the key, players who share a device don't hide each other's pictures. Null
   * when nobody is signed in.
   */
  private async key(): Promise<string | null> {
    const user = await this.users.getIUserInfo();
    return user && `${DeviceKey.gifts}${user.uuid}.promo`;
  }

  private async read(key: string): Promise<PromoMemory> {
    return convertTokenToMap(await this.store.get(key));
  }

  /**
   * Replaces all that was stored under the key, so the map has to hold the earlier gifts too.
   */
  private async save(key: string, memory: PromoMemory): Promise<void> {
    await this.store.set(key, convertMapToToken(memory));
  }
}

/** Encoded, as "#" and ";" part what is remembered. */
const codeOf = ({ giftCode, uuid }: Gift): string => encodeURIComponent(giftCode || uuid);
