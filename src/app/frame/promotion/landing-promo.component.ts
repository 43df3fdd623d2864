/*
 * Steps through the promotion's pictures by a timer and closes the modal around them.
 * `timesChanged` counts the intervals that have passed, and from it follow the current picture,
 * its link and whether the close button is there. Before the first interval is over, the head
 * shows a progress bar, and neither Escape nor the way back closes anything. A tap on a picture
 * goes to `imageClicked`, which closes the modal if the picture leads somewhere.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  ElementRef,
  inject,
  input,
} from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import closeOutline from 'icons/close-outline.svg';
import { interval, map, switchMap } from 'rxjs';
import { GameOpener, gameOf } from '../../casino/game-opener.service';
import { ImageWithTranslations } from '../../core/images/image-set';
import { ImageService } from '../../core/images/image.service';
import { PictureLinkComponent } from '../../core/images/picture-link.component';
import { Layers } from '../../core/overlays/layers';
import { IconComponent } from '../../core/ui/icon.component';

/** Shows one picture after the other. It can be closed once the first has had its time. */
@Component({
  selector: 'wz-landing-promo',
  imports: [IconComponent, PictureLinkComponent, TranslatePipe],
  template: `
    <div class="head">
      @if (showCloseButton()) {
        <button
          type="button"
          class="icon-button"
          [attr.aria-label]="'global.close' | translate"
          (click)="close()"
        >
          <wz-icon [svg]="closeIcon" />
        </button>
      } @else {
        <div class="progress" [style.animation-duration.ms]="timeout()"></div>
      }
    </div>
    @if (image(); as image) {
      <wz-picture-link
        [image]="image.iImage"
        [isButton]="gameOf(image) !== null"
        (click)="imageClicked(image)"
      >
        <span class="pictures">
          @for (address of imageUrls(); track $index) {
            <img
              [class.shown]="$index === currentImageIndex()"
              [src]="address"
              [alt]="'promo_image.open' | translate"
            />
          }
        </span>
      </wz-picture-link>
    }
  `,
  styleUrl: './landing-promo.component.css',
  host: { '(document:keydown.escape)': 'showCloseButton() && close()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LandingPromoComponent {
  readonly images = input.required<ImageWithTranslations[]>();
  /** Milliseconds for which each picture is shown. */
  readonly timeout = input.required<number>();

  private readonly games = inject(GameOpener);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly service = inject(ImageService);
  /**
   * `interval` counts from 0 after its first wait, hence the added 1: with a timeout of 5000 the
   * value is 0 at first, 1 after five seconds and 2 after ten. A new timeout drops the running
   * interval and counts from 1 again.
   */
  private readonly timesChanged = toSignal(
    toObservable(this.timeout).pipe(
      switchMap((timeout) => interval(timeout).pipe(map((index) => index + 1))),
    ),
    { initialValue: 0 },
  );

  protected readonly gameOf = gameOf;
  protected readonly closeIcon = closeOutline;
  /**
   * Stays true once it is, as the count never returns to 0.
   */
  protected readonly showCloseButton = computed(() => this.timesChanged() > 0);
  /**
   * With three pictures the counts 0, 1, 2, 3 give the places 0, 1, 2, 0. An empty list would give
   * NaN and so no picture; `LandingPromoHandlerService` doesn't open the modal with one.
   */
  protected readonly currentImageIndex = computed(() => this.timesChanged() % this.images().length);
  protected readonly image = computed(() => this.images()[this.currentImageIndex()]);
  /**
   * The template keeps an element for each address and only moves the `shown` class, so a change
   * of picture creates nothing new.
   */
  protected readonly imageUrls = computed(() =>
    this.images().map(({ iImage }) => this.service.getImageSrc(iImage.id, iImage.fileType)),
  );

  constructor() {
    const layers = inject(Layers);
    // The first run finds the button missing and adds nothing; the signal then turns true a single
    // time, so the layer is added once. The host must already be inside the modal at the first
    // run, since otherwise the signal isn't read and can't bring the effect back.
    effect(() => {
      const modal = this.host.closest('ion-modal');
      // The way back leads out of it no earlier than the button does.
      if (modal && this.showCloseButton()) {
        layers.add(modal, () => {
          this.close();
        });
      }
    });
  }

  protected close(): void {
    // Dismissing it is also what makes the handler store the time of closing. Outside of a modal
    // nothing happens.
    void this.host.closest('ion-modal')?.dismiss();
  }

  /** The picture's own link leads on, or else its game. */
  protected imageClicked(image: ImageWithTranslations): void {
    const game = gameOf(image);
    // A picture with no game, match or external link leaves the promotion open when tapped. The
    // modal is told to close before the game starts.
    if (game || image.iImage.matchId || image.iImage.externalLink) this.close();
    if (game) this.games.playOrTry(game);
  }
}
