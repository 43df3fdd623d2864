/*
 * Shows a single line that takes the player to the unfinished part of the registration, or nothing
 * at all. The text is a translation key computed from the signed-in user and the identity service,
 * and a null key removes the line. A click hands over to RegistrationHelper, whichever text is
 * shown.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import chevronForward from 'icons/chevron-forward-outline.svg';
import shieldCheckmarkOutline from 'icons/shield-checkmark-outline.svg';
import { IncodeService } from '../../../../account/identity/incode.service';
import { SignedInUser } from '../../../../core/session/signed-in-user';
import { IconComponent } from '../../../../core/ui/icon.component';
import { RegistrationHelper } from '../../../../registration/registration-helper.service';

/**
 * Translation keys by identificationStatus. The type is Partial, so that a status without an entry
 * has to be dealt with where it is read.
 */
const HINTS: Partial<Record<string, string>> = { 2: 'check_data', 4: 'finish_verification' };

/** Says what still stands between a player and their bets or money, and leads on to it. */
@Component({
  selector: 'wz-finish-registration-banner',
  imports: [IconComponent, TranslatePipe],
  template: `
    @if (hint(); as text) {
      <div class="row">
        <button type="button" class="line" (click)="helper.initRegistration()">
          <wz-icon [svg]="icons.shield" />
          <span class="text">
            <span class="name">{{ text | translate }}</span>
            <wz-icon [svg]="icons.forward" />
          </span>
        </button>
      </div>
    }
  `,
  styleUrl: '../../../../core/ui/list-row.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FinishRegistrationBannerComponent {
  private readonly incode = inject(IncodeService);
  private readonly user = inject(SignedInUser);
  protected readonly helper = inject(RegistrationHelper);
  protected readonly icons = { shield: shieldCheckmarkOutline, forward: chevronForward };

  protected readonly hint = computed(() => {
    const user = this.user.info();
    const isDue = user && (user.registrationStatus || this.incode.isRequiredOf(user));
    // Both switches of the identity service must be on, even if the line is due because of
    // registrationStatus alone. Without a user the result is null as well.
    if (!isDue || !this.incode.isIncodeEnabled() || !this.incode.isIncodeLoginEnabled()) return null;
    // Status 4 gives "finish_verification"; a status that is not in the table, or none, gives the
    // general title.
    return HINTS[String(user.identificationStatus)] ?? 'title.finish_registration';
  });
}
