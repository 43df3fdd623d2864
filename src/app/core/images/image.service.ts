/*
 * Loads the platform's pictures and hands them out by kind. `pollAllImages` asks for all kinds at
 * once, fills the gaps of the reply from the answer held so far, and gives the result to the one
 * `KeptAnswer` that all streams read. Screens subscribe to their own part of it and do not send
 * requests themselves. The remaining methods build addresses for single pictures, sort a set, or
 * exchange the logo, without touching that shared answer.
 */
import { computed, inject, Injectable } from '@angular/core';
import { distinctUntilChanged, filter, map, Observable } from 'rxjs';
import { AppConfig } from '../config/app-config';
import { DeviceType } from '../device/utils.service';
import { KeptAnswer } from '../http/kept-answer';
import { PlatformApi } from '../http/platform-api';
import {
  IMAGE_KINDS,
  ImageKind,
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

  private readonly all = new KeptAnswer<ImageReply>({ asksAgain: true });

  /** Whether the platform has been asked, with whatever result: pictures that are not there are not on their way. */
  readonly hasAnswered = computed(() => this.all.load.status() !== 'loading');

  pollAllImages(deviceType: DeviceType, ignoreMatches: boolean): void {
    const requests = IMAGE_KINDS.map((imageType): ImageRequest => ({
      imageType,
      deviceType,
      recommended: false,
      ignoreMatches,
    }));
    const reply = this.api.post<ImageReply>('/async/allImages.json', requests);
    // The held sets are read when the reply arrives, not when the request is made, so the gaps are
    // filled from the latest answer.
    void this.all.ask(reply.pipe(map((sets) => withHeld(sets, this.all.value()))));
  }

  getHomeImages(): Observable<ImageSet> {
    return this.setOf('HOME');
  }

  getCommercialImages(): Observable<ImageSet> {
    return this.setOf('COMMERCIAL');
  }

  getCasinoGameImages(): Observable<ImageSet> {
    return this.setOf('CASINOGAME');
  }

  getCasinoImages(): Observable<ImageSet> {
    return this.setOf('CASINO');
  }

  getTopgameImages(): Observable<ImageSet> {
    return this.setOf('TOPGAME');
  }

  /**
   * Unlike the single sets, this emits for an answer without banners too, with null in their
   * places, so that a screen can take down a banner that is gone.
   */
  getLeftBannerImages(): Observable<LeftBanners> {
    return this.all.answer.pipe(
      map((sets) => ({
        leftBanner1: sets.LEFT_BANNER_1 ?? null,
        leftBanner2: sets.LEFT_BANNER_2 ?? null,
        leftBanner3: sets.LEFT_BANNER_3 ?? null,
      })),
    );
  }

  getRightBannerImages(): Observable<RightBanners> {
    return this.all.answer.pipe(
      map((sets) => ({
        rightBanner1: sets.RIGHT_BANNER_1 ?? null,
        rightBanner2: sets.RIGHT_BANNER_2 ?? null,
        rightBanner3: sets.RIGHT_BANNER_3 ?? null,
      })),
    );
  }

  /** By `orderNumber`; pictures without one come last. */
  sortImages(set: ImageSet): ImageSet {
    // A finite number on purpose: two pictures without a place then differ by 0 and keep their
    // order, where Infinity minus Infinity would be NaN.
    const place = ({ iImage }: ImageWithTranslations): number => iImage.orderNumber ?? Number.MAX_VALUE;
    // Sorts a copy, because `sort` works in place and the set may be the one that other screens
    // share.
    const sorted = [...(set.ImageWithTranslations ?? [])].sort((one, other) => place(one) - place(other));
    return { ...set, ImageWithTranslations: sorted };
  }

  getImageSrc(id: number, fileType: string, design = AppConfig.properties.design ?? ''): string {
    // The type brings its own dot: 7 and ".png" give "icimage_7.png". Both values are named in the
    // path, so no query is left.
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

  private setOf(kind: ImageKind): Observable<ImageSet> {
    // Silent until the kind has a set. The comparison is by identity: a set carried over by
    // `withHeld` is the same object and isn't emitted again, while one from a new reply is, even
    // with equal content.
    return this.all.answer.pipe(
      map((sets) => sets[kind]),
      filter((set) => !!set),
      distinctUntilChanged(),
    );
  }
}

/** A banner that is left out is gone; any other set stays. */
function withHeld(sets: ImageReply, held: ImageReply | null): ImageReply {
  // With HOME held and a reply of CASINO alone, this lists HOME, COMMERCIAL, CASINOGAME and
  // TOPGAME; HOME gets its held set back, and the others stay undefined if they were never loaded.
  const left = IMAGE_KINDS.filter((kind) => !sets[kind] && !kind.includes('BANNER'));
  return { ...sets, ...Object.fromEntries(left.map((kind) => [kind, held?.[kind]])) };
}
