/*
 * Shows a promotion's picture as one large button, with a second button to close it. A tap on the
 * picture closes the modal and then leads on: through the router when the target lies under the
 * client's own origin, otherwise through the in-app browser service. Escape and a picture that
 * fails to load end in the same `close()`.
 */
import { ChangeDetectionStrategy, Component, ElementRef, inject, input } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import close from 'icons/close.svg';
import { webAddress } from '../outside/web-address';
import { InAppBrowserService } from '../outside/in-app-browser.service';
import { IconComponent } from '../ui/icon.component';

/** Content of the modal that announces a promotion. */
@Component({
  selector: 'wz-promo-image',
  imports: [IconComponent, TranslatePipe],
  template: `
    <button type="button" class="promo-image--picture" (click)="openUrl()">
      <img [src]="promoUrl()" [alt]="'promo_image.open' | translate" (error)="close()" />
    </button>
    <button
      type="button"
      class="promo-image--close"
      [attr.aria-label]="'global.close' | translate"
      (click)="close()"
    >
      <wz-icon [svg]="closeIcon" />
    </button>
  `,
  styles: `
    :host {
      position: relative;
      display: block;
    }
    button {
      border: 0;
      padding: 0;
      cursor: pointer;
    }
    .promo-image--picture {
      display: block;
      width: 100%;
      background: none;
    }
    img {
      display: block;
      width: 100%;
    }
    .promo-image--close {
      position: absolute;
      top: 0;
      right: 0;
      display: grid;
      place-items: center;
      width: var(--vx-touch);
      height: var(--vx-touch);
      border-radius: var(--vx-radius-full);
      font-size: 24px;
      color: var(--vx-text);
      background: var(--vx-surface-overlay);
    }
  `,
  host: { '(document:keydown.escape)': 'close()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PromoImageComponent {
  readonly promoUrl = input.required<string>();
  /**
   * Optional: a tap on the picture closes the modal even without it.
   */
  readonly targetUrl = input<string>();

  private readonly browser = inject(InAppBrowserService);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly router = inject(Router);
  /**
   * The template reaches only members of the class, so the imported icon needs a field.
   */
  protected readonly closeIcon = close;

  /** A picture that cannot be loaded closes the modal too: it has nothing else to show. */
  close(): void {
    // Looks for the modal among the elements around this one, so whoever opens it needn't pass a
    // reference. Outside an `ion-modal` nothing happens.
    void this.host.closest('ion-modal')?.dismiss();
  }

  openUrl(): void {
    this.close();
    const target = webAddress(this.targetUrl());
    if (target?.startsWith(`${location.origin}/`)) {
      void this.router.navigateByUrl(target.slice(location.origin.length));
    } else {
      this.browser.openExternalLinkInModal(target, 'promo.heading_title');
    }
  }
}
