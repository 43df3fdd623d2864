/*
 * Shows the page behind one configured link in a frame with a translated title, inside the common
 * base page.
 */
import { ChangeDetectionStrategy, Component, computed } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AppConfig } from '../../../core/config/app-config';
import { IframeComponent } from '../../../core/outside/iframe.component';
import { BasePage } from '../../../frame/base-page.component';

/** The operator's own page about the phone app. */
@Component({
  selector: 'wz-download',
  imports: [BasePage, IframeComponent, TranslatePipe],
  template: `
    <wz-base-page bottomBar>
      @if (downloadUrl(); as url) {
        <wz-iframe hideCloseButton [url]="url" [title]="'footer.download' | translate" />
      }
    </wz-base-page>
  `,
  styles: `
    /* What the wheel does over the frame isn't told here: the browser alone can pass it on to the footer. */
    :host ::ng-deep ion-content::part(scroll) {
      overscroll-behavior: auto;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DownloadPage {
  /**
   * The key has a dot in its name, so it is read in brackets as one key and not as a path. Without
   * a link the template draws the base page alone, with no frame in it.
   */
  protected readonly downloadUrl = computed(() => AppConfig.icParams['externalLinks.download']);
}
