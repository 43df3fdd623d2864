/*
 * Holds the picked language until the user confirms it, and then closes the modal with its code.
 * Nothing is switched here: whoever opened the modal reads the result and changes the language.
 */
import { ChangeDetectionStrategy, Component, inject, linkedSignal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { LanguageService } from '../../core/texts/language.service';
import { FlagComponent } from './flag.component';
import { Overlays } from '../../core/overlays/overlays.service';

/** Chooses a language by its flag. Ends with its code, or with null when the user thinks better of it. */
@Component({
  selector: 'wz-countries-popover',
  imports: [FlagComponent, IonButton, TranslatePipe],
  templateUrl: './countries-popover.component.html',
  styleUrl: './countries-popover.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CountriesPopoverComponent {
  private readonly overlays = inject(Overlays);
  private readonly current = inject(TranslateService).currentLang;

  /**
   * The current language is read once, on creation, with `en` where none is set yet. The list is
   * undefined until it arrives.
   */
  protected readonly languages = toSignal(inject(LanguageService).getLanguages(this.current() ?? 'en'));
  /**
   * Starts at the language in use and takes the user's pick on top. Should the language in use
   * change meanwhile, the pick is dropped in favour of it.
   */
  protected readonly language = linkedSignal(this.current);

  protected changeLanguage(code: string): void {
    this.language.set(code);
  }

  protected submitLanguageChange(): void {
    void this.overlays.dismissModal(this.language());
  }

  protected cancelChange(): void {
    void this.overlays.dismissModal(null);
  }
}
