import { NgTemplateOutlet } from '@angular/common';
import { booleanAttribute, ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { Router, RouterLink } from '@angular/router';
import { TranslateService } from '@ngx-translate/core';
import { InAppBrowserService } from '../outside/in-app-browser.service';
import { ImageRecord } from './image-set';
import { PictureLink, pictureLink } from './picture-link';

/** Stands around a picture that the platform manages, and leads to what the picture is about. */
@Component({
  selector: 'wz-picture-link',
  imports: [NgTemplateOutlet, RouterLink],
  template: `
    @let link = this.link();
    @if (page(); as page) {
      <a [routerLink]="page"><ng-container [ngTemplateOutlet]="content" /></a>
    } @else if (link) {
      <button type="button" (click)="open(link)"><ng-container [ngTemplateOutlet]="content" /></button>
    } @else if (isButton()) {
      <button type="button"><ng-container [ngTemplateOutlet]="content" /></button>
    } @else {
      <ng-container [ngTemplateOutlet]="content" />
    }
    <ng-template #content><ng-content /></ng-template>
  `,
  styles: `
    :host,
    a,
    button {
      display: grid;
      min-width: 0;
    }
    a,
    button {
      padding: 0;
      color: inherit;
      text-align: start;
      text-decoration: none;
      background: none;
      border: 0;
    }
    :focus-visible {
      outline-offset: -4px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PictureLinkComponent {
  readonly image = input.required<ImageRecord>();
  /** Whether a tap leads on without a link: who shows the picture sees to that, by `(click)`. */
  readonly isButton = input(false);
  /** What another picture leads to in the place of the page in view opens in the in-app browser. */
  readonly inApp = input(false, { transform: booleanAttribute });

  private readonly browser = inject(InAppBrowserService);
  private readonly router = inject(Router);
  private readonly translate = inject(TranslateService);

  protected readonly link = computed(() =>
    pictureLink(this.image(), this.translate.getCurrentLang() ?? 'en', this.inApp() ? 'IN_APP' : 'INTERNAL'),
  );
  protected readonly page = computed(() => {
    const link = this.link();
    return link?.target === 'INTERNAL' ? this.router.parseUrl(link.address) : null;
  });

  protected open({ address, target }: PictureLink): void {
    if (target === 'POP_UP') this.browser.openExternalLinkInModal(address, 'promo.heading_title');
    else if (target === 'IN_APP') this.browser.openExternalLinkInApp(address);
    else this.browser.openExternalLinkInDefaultBrowser(address);
  }
}
