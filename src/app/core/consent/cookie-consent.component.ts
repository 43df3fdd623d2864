/*
 * Renders the question about cookies with a button to confirm it and, where the configuration
 * names a policy, one to read it. Confirming stores the consent and then emits. Nothing here hides
 * the section afterwards: whoever renders the component has to take it away on that event.
 */
import { ChangeDetectionStrategy, Component, computed, inject, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { AppConfig } from '../config/app-config';
import { InAppBrowserService } from '../outside/in-app-browser.service';
import { storeConsent } from './consent';

/** Asks visitors of the web site to accept cookies, without keeping them from the page. */
@Component({
  selector: 'wz-cookies-consent-modal',
  imports: [IonButton, TranslatePipe],
  template: `
    <!-- Content blockers hide what an id calls a question for cookies or consent. -->
    <section role="dialog" aria-labelledby="first-question">
      <p id="first-question">{{ 'coockie.consent.msg' | translate }}</p>
      @if (policy()) {
        <ion-button fill="clear" size="small" (click)="openPolicy()">
          {{ 'cookies_policy.show_more' | translate }}
        </ion-button>
      }
      <ion-button expand="block" (click)="doConsent()">{{
        'coockie.consent.confirm' | translate
      }}</ion-button>
    </section>
  `,
  styleUrl: './cookie-consent.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CookieConsentComponent {
  readonly closeModal$ = output();

  private readonly browser = inject(InAppBrowserService);
  private readonly translate = inject(TranslateService);
  /**
   * While this is empty or undefined the template leaves out the policy button, so `openPolicy` is
   * reached only with an address.
   */
  protected readonly policy = computed(() => AppConfig.icParams['externalLinks.cookiesPolicy']);

  protected openPolicy(): void {
    // With "sr" the address ends in "?lang=sr", with no current language in "?lang=". The
    // configured address must therefore bring no query of its own.
    const language = this.translate.getCurrentLang() ?? '';
    this.browser.openExternalLinkInModal(
      `${this.policy() ?? ''}?lang=${language}`,
      'cookies_policy.show_more',
    );
  }

  /**
   * The order matters: listeners of an output run within `emit`, so the consent has to be stored
   * before.
   */
  doConsent(): void {
    storeConsent();
    this.closeModal$.emit();
  }
}
