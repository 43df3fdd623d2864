import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { distinctUntilChanged, map } from 'rxjs';
import { ImageService } from '../../../core/images/image.service';
import { firstIdleMoment } from '../../../core/start-up-steps';
import { HomeBannerSlidesComponent } from './home-banner-slides.component';

/**
 * The promotions at the top of the home page. Their place is kept free from the start; the first picture comes
 * with the first screen, and what moves it and puts odds on it comes after that.
 */
@Component({
  selector: 'wz-home-banner',
  imports: [HomeBannerSlidesComponent],
  template: `
    @if (homeImages()?.[0]; as first) {
      @defer (when isScreenFilled()) {
        <wz-home-banner-slides [homeImages]="homeImages() ?? []" [timesAsked]="timesAsked()" />
      } @placeholder {
        <img alt="" [src]="images.getImageSrc(first.iImage.id, first.iImage.fileType)" />
      }
    }
  `,
  styles: `
    /* As high as a match with its odds and the dots. */
    :host {
      display: grid;
      min-height: calc(72px + 7.5rem);
      background: var(--vx-accent-soft);
    }
    :host-context(wz-desktop-app-layout) {
      min-height: calc(44px + 7.5rem);
      margin-bottom: var(--vx-space-2);
      overflow: hidden;
      border-radius: var(--vx-radius-3);
    }
    :host(.empty) {
      display: none;
    }
    img {
      width: 100%;
      height: 100%;
      object-fit: cover;
    }
  `,
  host: { '[class.empty]': 'isEmpty()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class HomeBannerComponent {
  protected readonly images = inject(ImageService);
  /** Undefined until they are known. The platform sends all pictures again and again, mostly the same ones. */
  protected readonly homeImages = toSignal(
    this.images.getHomeImages().pipe(
      distinctUntilChanged((one, other) => JSON.stringify(one) === JSON.stringify(other)),
      map((set) => this.images.sortImages(set).ImageWithTranslations ?? []),
    ),
  );
  protected readonly isEmpty = computed(() =>
    this.homeImages() ? this.homeImages()?.length === 0 : this.images.hasAnswered(),
  );
  protected readonly isScreenFilled = signal(false);
  protected readonly timesAsked = signal(0);

  constructor() {
    void firstIdleMoment().then(() => {
      this.isScreenFilled.set(true);
    });
  }

  /** Asks again for the matches on the pictures. */
  initComponent(): void {
    this.timesAsked.update((times) => times + 1);
  }
}
