/*
 * Shows a set of pictures in a slider, and draws nothing while there are none. The set passes
 * through `banners`, which orders it and decides whether it differs from the last one; the slides
 * and `height` both read that result. In each slide `gameOfBanner` chooses the form: a picture
 * about a game becomes a button if the game can be played or tried and stays a bare picture if
 * not, while any other is wrapped in a link.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { GameOpener, gameOfBanner } from '../../casino/game-opener.service';
import { AppConfig } from '../../core/config/app-config';
import { ImageSet } from '../../core/images/image-set';
import { ImageService } from '../../core/images/image.service';
import { PictureLinkComponent } from '../../core/images/picture-link.component';
import { SlideDirective, SliderComponent } from '../../core/ui/slider.component';

/**
 * The banners of one place beside the page, one after the other. It is as high as the highest of them, so that
 * nothing below moves when the next one comes.
 */
@Component({
  selector: 'wz-banner-frame',
  imports: [PictureLinkComponent, SlideDirective, SliderComponent, TranslatePipe],
  template: `
    @if (banners().length > 0) {
      <wz-slider
        [label]="'promo.heading_title' | translate"
        [hasArrows]="false"
        [style.height.px]="height()"
        [style.width.px]="width() === 'auto' ? null : width()"
      >
        <div *wzSlide="let banner of banners()" class="banner">
          @if (gameOfBanner(banner); as game) {
            @if (games.canPlayOrTry(game)) {
              <button type="button" (click)="games.playOrTry(game)">
                <img [alt]="game.gameName" [src]="address(banner)" />
              </button>
            } @else {
              <img [alt]="game.gameName" [src]="address(banner)" />
            }
          } @else {
            <wz-picture-link inApp [image]="banner.iImage">
              <img [alt]="'promo_image.open' | translate" [src]="address(banner)" />
            </wz-picture-link>
          }
        </div>
      </wz-slider>
    }
  `,
  styles: `
    /* Without a banner it takes no room, and no gap either. */
    :host {
      display: contents;
    }
    wz-slider {
      flex: none;
      background: var(--vx-surface-card);
      border-radius: var(--vx-radius-3);
    }
    .banner,
    .banner > button,
    wz-picture-link {
      display: grid;
      grid-template: minmax(0, 1fr) / minmax(0, 1fr);
      min-width: 0;
      min-height: 0;
    }
    .banner > button {
      padding: 0;
      background: none;
      border: 0;
    }
    .banner > button:focus-visible {
      outline-offset: -4px;
    }
    /* Whole, however wide the column is: the small print counts too. */
    img {
      width: 100%;
      height: 100%;
      object-fit: contain;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BannerFrameComponent {
  /**
   * Null, undefined and a set without a list all end as an empty list in `banners`.
   */
  readonly bannersData = input.required<ImageSet | null | undefined>();
  /** In pixels, or that of its column. */
  readonly width = input<number | 'auto'>('auto');

  protected readonly games = inject(GameOpener);
  /**
   * A template reaches only members of its class, so the imported function needs a field here.
   */
  protected readonly gameOfBanner = gameOfBanner;
  private readonly images = inject(ImageService);

  /**
   * The first one comes last. The platform sends all pictures again and again, mostly the same ones, which must
   * not start anew.
   */
  protected readonly banners = computed(
    () => {
      // Pictures 1, 3, 2 become 3, 2, 1, and a single one stays as it is. The comparison below
      // goes by content and order: if the same set arrives in new objects, the signal keeps its
      // old array, and neither the slides nor `height` are told of a change.
      const [first, ...others] = this.bannersData()?.ImageWithTranslations ?? [];
      // An empty list has no `first`; without this check the result would hold one undefined
      // banner.
      return first ? [...others, first] : [];
    },
    { equal: (one, other) => JSON.stringify(one) === JSON.stringify(other) },
  );
  /**
   * Heights of 100, 300 and 200 give 300. A missing height counts as 0, and if none is known, null
   * leaves the style unset. `Math.max` of nothing is -Infinity, which `|| null` lets through, so
   * read this only where there is a banner, as the template does.
   */
  protected readonly height = computed(
    () => Math.max(...this.banners().map(({ iImage }) => iImage.height ?? 0)) || null,
  );

  /**
   * The design from the configuration is part of the address: picture 3 of type `.png` in the
   * design `core` ends in `/img/core/icimage_3.png`.
   */
  protected address({ iImage }: ReturnType<typeof this.banners>[number]): string {
    return this.images.getImageSrc(iImage.id, iImage.fileType, AppConfig.icParams.coreDesign);
  }
}
