import { computed, inject, Injectable } from '@angular/core';
import { Observable, ReplaySubject } from 'rxjs';
import { AppConfig } from '../config/app-config';
import { DeviceType } from '../device/utils.service';
import { KeptAnswer } from '../http/kept-answer';
import { PlatformApi } from '../http/platform-api';
import {
  IMAGE_KINDS,
  ImageReply,
  ImageRequest,
  ImageSet,
  ImageWithTranslations,
  LeftBanners,
  RightBanners,
} from './image-set';

/** The pictures that the platform manages: one request loads all sets, and each screen follows its own. */
@Injectable({ providedIn: 'root' })
export class ImageService {
  private readonly api = inject(PlatformApi);

  private readonly home = new ReplaySubject<ImageSet>(1);
  private readonly commercial = new ReplaySubject<ImageSet>(1);
  private readonly casinoGame = new ReplaySubject<ImageSet>(1);
  private readonly casino = new ReplaySubject<ImageSet>(1);
  private readonly topGame = new ReplaySubject<ImageSet>(1);
  private readonly leftBanners = new ReplaySubject<LeftBanners>(1);
  private readonly rightBanners = new ReplaySubject<RightBanners>(1);
  private readonly all = new KeptAnswer<ImageReply>();

  /** Whether the platform has been asked, with whatever result: pictures that are not there are not on their way. */
  readonly hasAnswered = computed(() => this.all.load.status() !== 'loading');

  constructor() {
    this.all.answer.subscribe((reply) => {
      this.publish(reply);
    });
  }

  pollAllImages(deviceType: DeviceType, ignoreMatches: boolean): void {
    const requests = IMAGE_KINDS.map((imageType): ImageRequest => ({
      imageType,
      deviceType,
      recommended: false,
      ignoreMatches,
    }));
    void this.all.ask(this.api.post('/async/allImages.json', requests));
  }

  getHomeImages(): Observable<ImageSet> {
    return this.home.asObservable();
  }

  getCommercialImages(): Observable<ImageSet> {
    return this.commercial.asObservable();
  }

  getCasinoGameImages(): Observable<ImageSet> {
    return this.casinoGame.asObservable();
  }

  getCasinoImages(): Observable<ImageSet> {
    return this.casino.asObservable();
  }

  getTopgameImages(): Observable<ImageSet> {
    return this.topGame.asObservable();
  }

  getLeftBannerImages(): Observable<LeftBanners> {
    return this.leftBanners.asObservable();
  }

  getRightBannerImages(): Observable<RightBanners> {
    return this.rightBanners.asObservable();
  }

  /** By `orderNumber`; pictures without one come last. */
  sortImages(set: ImageSet): ImageSet {
    const place = ({ iImage }: ImageWithTranslations): number => iImage.orderNumber ?? Number.MAX_VALUE;
    const sorted = [...(set.ImageWithTranslations ?? [])].sort((one, other) => place(one) - place(other));
    return { ...set, ImageWithTranslations: sorted };
  }

  getImageSrc(id: number, fileType: string, design = AppConfig.properties.design ?? ''): string {
    return this.api.address('/img/:design/:file', { design, file: `icimage_${id}${fileType}` });
  }

  getImageForResourceId(resourceId: number | string): string {
    return this.api.address('/getImageFromResource.json', { resourceId });
  }

  /** Puts the platform's logo in the place of ours, once it has loaded: without one, ours stays. */
  setLogo(): void {
    const address = this.api.address('/getLogo.json', { device: 'mobileDevice', type: 'logo' });
    const logo = new Image();
    logo.onload = () => {
      const style = document.createElement('style');
      style.textContent = `
        .logo-img { background: url("${address}") center / contain no-repeat; }
        .logo-img > * { visibility: hidden; }
      `;
      document.head.append(style);
    };
    logo.src = address;
  }

  private publish(reply: ImageReply): void {
    if (reply.HOME) this.home.next(reply.HOME);
    if (reply.COMMERCIAL) this.commercial.next(reply.COMMERCIAL);
    if (reply.CASINOGAME) this.casinoGame.next(reply.CASINOGAME);
    if (reply.CASINO) this.casino.next(reply.CASINO);
    if (reply.TOPGAME) this.topGame.next(reply.TOPGAME);
    this.rightBanners.next({
      rightBanner1: reply.RIGHT_BANNER_1 ?? null,
      rightBanner2: reply.RIGHT_BANNER_2 ?? null,
      rightBanner3: reply.RIGHT_BANNER_3 ?? null,
    });
    this.leftBanners.next({
      leftBanner1: reply.LEFT_BANNER_1 ?? null,
      leftBanner2: reply.LEFT_BANNER_2 ?? null,
      leftBanner3: reply.LEFT_BANNER_3 ?? null,
    });
  }
}
