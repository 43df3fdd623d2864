/*
 * Shows the steps for adding the site to the home screen, with the share icon set between the two
 * halves of the sentence. It holds no state of its own and decides nothing about when it appears.
 */
import { ChangeDetectionStrategy, Component, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import closeOutline from 'icons/close-outline.svg';
import shareOutline from 'icons/share-outline.svg';
import { IconComponent } from '../../../../core/ui/icon.component';

/** Tells how Safari puts the client on the home screen: there is no call that would do it. */
@Component({
  selector: 'wz-ios-add-to-home-banner',
  imports: [IconComponent, TranslatePipe],
  template: `
    <div>
      <p>
        <strong>{{ 'ios.install_app' | translate }}</strong>
        {{ 'ios.install_app_txt_1' | translate }} <wz-icon [svg]="icons.share" />
        {{ 'ios.install_app_txt_2' | translate }}
      </p>
      <button type="button" [attr.aria-label]="'global.close' | translate" (click)="closeAddToHomeBanner()">
        <wz-icon [svg]="icons.close" />
      </button>
    </div>
  `,
  styleUrl: './hint.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class IosAddToHomeBannerComponent {
  readonly closeEvent = output<false>();

  protected readonly icons = { close: closeOutline, share: shareOutline };

  /**
   * Only tells the parent, which has to take the banner away: nothing here hides it. The output's
   * type allows no value but false.
   */
  protected closeAddToHomeBanner(): void {
    this.closeEvent.emit(false);
  }
}
