import { inject, Injectable } from '@angular/core';
import { toObservable } from '@angular/core/rxjs-interop';
import { debounceTime, filter, firstValueFrom, merge } from 'rxjs';
import { AppConfig } from '../../core/config/app-config';
import { AppLoadService } from '../../core/config/app-load.service';
import { ConsentQuestion } from '../../core/consent/consent-question';
import { DeviceStore } from '../../core/device/device-store';
import { DeviceKey } from '../../core/device/stored-keys';
import { ImageWithTranslations } from '../../core/images/image-set';
import { ImageService } from '../../core/images/image.service';
import { Layers } from '../../core/overlays/layers';
import { Overlays } from '../../core/overlays/overlays.service';
import { LandingPromoComponent } from './landing-promo.component';
import { isPromotionDue, promotionTimes } from './promotion-times';
import { VisitStart } from './visit-start';

/** Milliseconds without a change: what closes is often followed by the next. */
const CALM = 500;

/**
 * Greets with the operator's promotion who comes to the home page, once per start, unless it was closed a short while
 * ago. Whoever has begun to do something isn't interrupted.
 */
@Injectable({ providedIn: 'root' })
export class LandingPromoHandlerService {
  private readonly appLoad = inject(AppLoadService);
  private readonly consent = inject(ConsentQuestion);
  private readonly images = inject(ImageService);
  private readonly layers = inject(Layers);
  private readonly overlays = inject(Overlays);
  private readonly store = inject(DeviceStore);
  private readonly visit = inject(VisitStart);

  /** When nothing else asks for the user's attention. */
  private readonly calm = merge(this.layers.changed, toObservable(this.consent.isOpen)).pipe(
    debounceTime(CALM),
    filter(() => this.layers.count === 0 && !this.consent.isOpen() && !this.appLoad.restrictedCountry),
  );

  async init(): Promise<void> {
    if (!this.visit.isHomeUntouched() || !(await this.isDue())) return;
    const set = this.images.sortImages(await firstValueFrom(this.images.getCommercialImages()));
    const loaded = await Promise.all((set.ImageWithTranslations ?? []).map((image) => this.load(image)));
    const images = loaded.filter((image) => image !== null);
    if (images.length === 0) return;

    await firstValueFrom(this.calm);
    // Another tab may have shown it meanwhile.
    if ((await this.isDue()) && this.visit.isHomeUntouched()) await this.openPromoImage(images);
  }

  private async openPromoImage(images: ImageWithTranslations[]): Promise<void> {
    const modal = await this.overlays.modal(() => Promise.resolve(LandingPromoComponent), {
      name: 'promo.heading_title',
      componentProps: { images, timeout: promotionTimes(AppConfig.icParams).timeout },
      cssClass: 'custom-modal-landing-home-popup',
      backdropDismiss: false,
    });
    await modal.onDidDismiss();
    await this.store.set(DeviceKey.promotionClosed, Date.now());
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
      picture.src = this.images.getImageSrc(image.iImage.id, image.iImage.fileType);
    });
  }
}
