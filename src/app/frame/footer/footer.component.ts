/*
 * Turns the operator's configuration into signals for the footer's template: link rows, payment
 * and social links, telephone and disclaimers. The link lists share one conditions object, which
 * the functions of footer-entries turn into entries; only the two main rows are then checked
 * against the open pages. Taps go the other way: open shows an entry's page in the in-app browser,
 * and tellPhone reports the number to the analytics steps.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { RouterLink } from '@angular/router';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import callOutline from 'icons/call-outline.svg';
import { map } from 'rxjs';
import { UserSteps } from '../../core/analytics/user-steps';
import { AppConfig } from '../../core/config/app-config';
import { ParameterHelper } from '../../core/config/parameter-helper';
import { NavService } from '../../core/navigation/nav.service';
import { InAppBrowserService } from '../../core/outside/in-app-browser.service';
import { TranslationsService } from '../../core/texts/translations.service';
import { IconComponent } from '../../core/ui/icon.component';
import { LanguageRowComponent } from '../menu/language-row.component';
import { TimeClockComponent } from '../menu/time-clock.component';
import { OpenPages } from '../open-pages';
import {
  FooterConditions,
  FooterEntry,
  mainEntries,
  moreEntries,
  paymentLinks,
  socialLinks,
} from './footer-entries';

/** Below every page in wide windows: the operator's pages, the language, and what the law wants to be read. */
@Component({
  selector: 'wz-footer',
  imports: [IconComponent, LanguageRowComponent, RouterLink, TimeClockComponent, TranslatePipe],
  templateUrl: './footer.component.html',
  styleUrl: './footer.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FooterComponent {
  private readonly browser = inject(InAppBrowserService);
  private readonly pages = inject(OpenPages);
  private readonly steps = inject(UserSteps);
  private readonly translate = inject(TranslateService);
  private readonly translations = inject(TranslationsService);

  private readonly conditions = computed((): FooterConditions => ({
    icParams: AppConfig.icParams,
    instanceCode: AppConfig.properties.instanceCode,
    // Compared as text, so that the boolean true and the string 'true' both switch a parameter on.
    // A missing value becomes 'undefined' and counts as off, as does 'TRUE'.
    isOn: (parameter) => String(ParameterHelper.getParameterValue(parameter)) === 'true',
  }));
  /**
   * Stays an array of two rows, even if the filter empties one. An entry without a route has no
   * page to check and is kept; one with a route needs an answer of exactly true.
   */
  protected readonly rows = computed(() =>
    [mainEntries(this.conditions()), moreEntries(this.conditions())].map((row) =>
      row.filter(({ route }) => route === undefined || this.pages.isOpen(route) === true),
    ),
  );
  protected readonly payments = computed(() => paymentLinks(this.conditions()));
  protected readonly social = computed(() => socialLinks(this.conditions()));
  protected readonly adults = computed(() => AppConfig.icParams['menuLinks.ban18']);
  protected readonly telephone = computed(() => AppConfig.icParams['externalLinks.telephone']);

  /** The platform's own texts may come later, or not at all. */
  private readonly disclaimersReady = toSignal(
    this.translations.isDisclaimerTranslationsReady().pipe(map(() => ({}))),
  );
  /**
   * Falsy until the texts have been reported ready. The readiness stream is mapped to a new object
   * each time, because a signal ignores a value equal to its last: a repeated true would not make
   * this look the text up again.
   */
  protected readonly disclaimer = computed(() => {
    const language = this.translate.currentLang() ?? '';
    return this.disclaimersReady() && this.translations.getDisclaimerTranslation(language);
  });
  protected readonly ownDisclaimer = computed(() => `disclaimer_${AppConfig.properties.instanceCode ?? ''}`);

  protected readonly nav = inject(NavService);
  protected readonly phoneIcon = callOutline;

  protected tellPhone(phoneNumber: string): void {
    this.steps.tell({ kind: 'phone tapped', phoneNumber });
  }

  protected open({ page, label }: FooterEntry): void {
    // The language is joined on without a separator, so a page must end where the code belongs:
    // one ending in 'lang=' becomes 'lang=en'. It is read at the tap, not when the entry was
    // built.
    this.browser.openExternalLinkInModal(`${page ?? ''}${this.translate.getCurrentLang() ?? ''}`, label);
  }
}
