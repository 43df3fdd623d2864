/*
 * Offers the languages and has `LanguageService` switch to the chosen one, from a select or from a
 * modal with flags. Both ways end in the same `change` call, and a false result leads to the same
 * message. The language shown is the signal of `TranslateService`, so it moves when the switch has
 * really happened.
 */
import { booleanAttribute, ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { IonSelect } from '@ionic/angular/ion-select';
import { IonSelectOption } from '@ionic/angular/ion-select-option';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import languageOutline from 'icons/language-outline.svg';
import { filter, switchMap } from 'rxjs';
import { AppConfig } from '../../core/config/app-config';
import { oneAtATime } from '../../core/overlays/one-at-a-time';
import { Overlays } from '../../core/overlays/overlays.service';
import { LanguageService } from '../../core/texts/language.service';
import { texts } from '../../core/texts/texts';
import { FlagComponent } from './flag.component';
import { IconComponent } from '../../core/ui/icon.component';

/** The language choice, as a list of names or, where the installation wants it, as a flag. */
@Component({
  selector: 'wz-language-row',
  imports: [FlagComponent, IconComponent, IonSelect, IonSelectOption, TranslatePipe],
  templateUrl: './language-row.component.html',
  styleUrl: './language-row.component.css',
  host: { '[class.compact]': 'compact()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LanguageRowComponent {
  /** As a button with the flag, where it is no row of a list. */
  readonly compact = input(false, { transform: booleanAttribute });

  private readonly overlays = inject(Overlays);
  private readonly service = inject(LanguageService);
  private readonly text = texts();
  private readonly translate = inject(TranslateService);

  protected readonly icon = languageOutline;
  protected readonly language = this.translate.currentLang;
  /**
   * The list is asked for again after each change of language, with the new code. `switchMap`
   * drops an answer still on its way for the former one. Null, before any language is set, is
   * skipped.
   */
  protected readonly languages = toSignal(
    toObservable(this.language).pipe(
      filter((language) => language !== null),
      switchMap((language) => this.service.getLanguages(language)),
    ),
  );
  /**
   * Settings are strings, so it takes exactly `'true'`; a missing one means the list of names.
   */
  protected readonly withFlags = computed(() => AppConfig.icParams.languageFormWithFlags === 'true');

  protected async chooseFrom(select: IonSelect): Promise<void> {
    const isChanged = await this.service.change(select.value as string);
    // The choice may have failed. Left as it is, the list would show it, and not take it a second time.
    select.value = this.language();
    // Comes after the select is set back, so the list already shows the language in use while the
    // message is up.
    if (!isChanged) await this.tellFailure();
  }

  private async tellFailure(): Promise<void> {
    const message = this.text('language.not_loaded');
    await this.overlays.toast({ message, color: 'danger' });
  }

  /**
   * The modal is loaded on first use through the dynamic import, which keeps it out of the initial
   * bundle as long as nothing imports it statically.
   */
  protected readonly languagesPopover = oneAtATime(async () => {
    const chooser = () => import('./countries-popover.component').then((m) => m.CountriesPopoverComponent);
    const modal = await this.overlays.modal(chooser, {
      name: 'title.language',
      cssClass: 'lang-flags-popover',
    });
    const { data } = await modal.onWillDismiss<string | null>();
    // Cancelling gives null, and closing without a result gives undefined; both end here without a
    // change. There is no select to set back on this way.
    if (data && !(await this.service.change(data))) await this.tellFailure();
  });
}
