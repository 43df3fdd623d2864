/*
 * Fetches the promotion's pictures and opens them in a modal if the visit still allows it. `init`
 * checks the visit and the last closing, waits until each picture has loaded or failed, and only
 * then turns to `Calm`. The callback repeats both checks, since the answers can change during the
 * wait. When the modal is dismissed, the time goes to the device store, where `isDue` finds it at
 * the next start.
 */
import { inject, Injectable } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import { AppConfig } from '../../core/config/app-config';
import { DeviceStore } from '../../core/device/device-store';
import { DeviceKey } from '../../core/device/stored-keys';
import { ImageWithTranslations } from '../../core/images/image-set';
import { ImageService } from '../../core/images/image.service';
import { Calm } from '../../core/overlays/calm.service';
import { Overlays } from '../../core/overlays/overlays.service';
import { LandingPromoComponent } from './landing-promo.component';
import { isPromotionDue, promotionTimes } from './promotion-times';
import { VisitStart } from './visit-start';

/**
 * Greets with the operator's promotion who comes to the home page, once per start, unless it was closed a short while
 * ago. Whoever has begun to do something isn't interrupted.
 */
@Injectable({ providedIn: 'root' })
export class LandingPromoHandlerService {
  private readonly calm = inject(Calm);
  private readonly images = inject(ImageService);
  private readonly overlays = inject(Overlays);
  private readonly store = inject(DeviceStore);
  private readonly visit = inject(VisitStart);

  async init(): Promise<void> {
    // The check that needs no waiting comes first; if either fails, no picture is requested.
    if (!this.visit.isHomeUntouched() || !(await this.isDue())) return;
    const set = this.images.sortImages(await firstValueFrom(this.images.getCommercialImages()));
    // `load` turns a failed picture into null instead of rejecting, so one broken file doesn't
    // spoil the rest. `Promise.all` keeps the order: of three pictures with a broken second, the
    // first and third remain, in that order.
    const loaded = await Promise.all((set.ImageWithTranslations ?? []).map((image) => this.load(image)));
    const images = loaded.filter((image) => image !== null);
    if (images.length === 0) return;

    await this.calm.open(async () => {
      // Another tab may have shown it meanwhile.
      const isWanted = (await this.isDue()) && this.visit.isHomeUntouched();
      // The visit is looked at after the store has answered, so a tap during that read still
      // counts.
      return isWanted ? this.openPromoImage(images) : null;
    });
  }

  private async openPromoImage(images: ImageWithTranslations[]): Promise<HTMLIonModalElement> {
    const modal = await this.overlays.modal(() => Promise.resolve(LandingPromoComponent), {
      name: 'promo.heading_title',
      componentProps: { images, timeout: promotionTimes(AppConfig.icParams).timeout },
      cssClass: 'custom-modal-landing-home-popup',
      backdropDismiss: false,
    });
    // Not awaited, because the modal has to be returned while it is still open. The period thus
    // runs from the closing, not from the opening.
    void modal.onDidDismiss().then(() => this.store.set(DeviceKey.promotionClosed, Date.now()));
    return modal;
  }

  private async isDue(): Promise<boolean> {
    const lastClosed = await this.store.get(DeviceKey.promotionClosed);
    return isPromotionDue(lastClosed, Date.now(), promotionTimes(AppConfig.icParams).period);
  }

  /** Before anything opens: an empty frame greets nobody. */
  private load(image: ImageWithTranslations): Promise<ImageWithTranslations | null> {
    const picture = new Image();
    return new Promise((resolve) => {
      picture.onload = () => {
        resolve(image);
      };
      picture.onerror = () => {
        resolve(null);
      };
      // Set last, when both handlers are in place to hear how the loading ends.
      picture.src = this.images.getImageSrc(image.iImage.id, image.iImage.fileType);
    });
  }
}
