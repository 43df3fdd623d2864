/*
 * Shows a banner that leads to the Android app, and remembers in pageStore how the user answered
 * it. The stored answers are read once, when the component is created, into signals that decide
 * together whether the banner shows. Both buttons write the store for later visits and the signal
 * for the present one.
 */
import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import closeOutline from 'icons/close-outline.svg';
import { AppConfig } from '../../../../core/config/app-config';
import { pageStore } from '../../../../core/device/page-store';
import { PageKey } from '../../../../core/device/stored-keys';
import { UtilsService } from '../../../../core/device/utils.service';
import { InAppBrowserService } from '../../../../core/outside/in-app-browser.service';
import { IconComponent } from '../../../../core/ui/icon.component';

/**
 * Milliseconds: 24 × 60 × 60 × 1000.
 */
const DAY = 86_400_000;

/** Offers the app to who visits the web site on an Android phone. Once closed, it stays away for a day. */
@Component({
  selector: 'wz-app-download',
  imports: [IconComponent, IonButton, TranslatePipe],
  template: `
    @if (isShown()) {
      <div>
        <button type="button" [attr.aria-label]="'global.close' | translate" (click)="closeDownloadDialog()">
          <wz-icon [svg]="closeIcon" />
        </button>
        <img src="assets/icons/icon.svg" alt="" width="32" height="32" />
        <span>{{ 'home.app_for_device' | translate }}</span>
        <ion-button (click)="downloadApp()">{{ 'home.app_download' | translate }}</ion-button>
      </div>
    }
  `,
  styleUrl: './hint.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AppDownloadComponent {
  private readonly browser = inject(InAppBrowserService);
  private readonly utils = inject(UtilsService);
  protected readonly closeIcon = closeOutline;

  private readonly isAndroidBrowser = this.utils.isPlatformMobilebrowser() && this.utils.isPlatformAndroid();
  /**
   * The store holds text, so the flag is compared with the word that downloadApp writes.
   */
  private readonly downloaded = signal(pageStore.get(PageKey.appDownloaded) === 'true');
  /**
   * Closed at 1,000,000,000, the banner still counts as closed at 1,086,400,000 and no longer one
   * millisecond later. With nothing stored, Number gives 0 or NaN and the banner counts as open.
   * The clock is not read again while the component lives.
   */
  private readonly bannerClosed = signal(Date.now() - DAY <= Number(pageStore.get(PageKey.appHintClosed)));
  protected readonly isShown = computed(
    () =>
      this.isAndroidBrowser &&
      !this.downloaded() &&
      !this.bannerClosed() &&
      !!AppConfig.icParams.newVersionUrlAndroid,
  );

  /**
   * Unlike closing, this has no time limit: the stored flag keeps the banner away for as long as
   * it is there.
   */
  protected downloadApp(): void {
    this.browser.download(AppConfig.icParams.newVersionUrlAndroid);
    pageStore.set(PageKey.appDownloaded, 'true');
    this.downloaded.set(true);
  }

  protected closeDownloadDialog(): void {
    pageStore.set(PageKey.appHintClosed, String(Date.now()));
    this.bannerClosed.set(true);
  }
}
