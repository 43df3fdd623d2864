/*
 * Prepares a message with the visitor's country in it, the same news in fixed English, and the
 * address for a frame, taken from what AppLoadService holds.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { IonCard } from '@ionic/angular/ion-card';
import { IonCardContent } from '@ionic/angular/ion-card-content';
import { IonContent } from '@ionic/angular/ion-content';
import { translate } from '@ngx-translate/core';
import { AppLoadService } from '../../../core/config/app-load.service';
import { IframeComponent } from '../../../core/outside/iframe.component';
import { webAddress } from '../../../core/outside/web-address';

/** Shown in place of the whole client to visitors from a country where it is not available. */
@Component({
  selector: 'wz-blocked-access',
  imports: [IframeComponent, IonCard, IonCardContent, IonContent],
  templateUrl: './blocked-access.page.html',
  styleUrl: './blocked-access.page.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BlockedAccessPage {
  private readonly appLoad = inject(AppLoadService);
  private readonly text = translate('restricted-access.message');

  protected readonly iframeUrl = webAddress(this.appLoad.redirectUrl);
  /**
   * The replacement is a function, so that a "$&" in the country's text would be put in as it
   * stands and not read as a pattern. Only the first %s is filled; without a country nothing takes
   * its place. The text is a signal, so another language makes the message anew.
   */
  protected readonly resctrictedAccessMessage = computed(() =>
    (this.text() as string).replace('%s', () => this.appLoad.restrictedCountry ?? ''),
  );
  /**
   * Written out here, so that it can be read even when no translation has come.
   */
  protected readonly restrictedAccessEnglishMessage =
    'Unfortunately, due to legal reasons, the offer is not available in your country.';
}
