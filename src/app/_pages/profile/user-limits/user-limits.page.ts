/*
 * Shows the player's limits, with the card for self-exclusion placed among them if the
 * configuration wants it, and loads the limits again whenever the page is entered.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { AppConfig } from '../../../core/config/app-config';
import { BasePage } from '../../../frame/base-page.component';
import { UserLimitsComponent } from '../../../profile/limits/user-limits.component';
import { UserLimitsService } from '../../../profile/limits/user-limits.service';
import { SelfExcludeComponent } from '../../../profile/self-exclusion/self-exclude.component';

/** Where players hold themselves back. */
@Component({
  selector: 'wz-user-limits-page',
  imports: [BasePage, SelfExcludeComponent, UserLimitsComponent],
  template: `
    <wz-base-page heading="profile_menu.limits" hideSlipButton>
      <div class="cards">
        <wz-user-limits>
          @if (selfExcludeEnable) {
            <wz-self-exclude />
          }
        </wz-user-limits>
      </div>
    </wz-base-page>
  `,
  styles: `
    .cards {
      padding: var(--vx-space-2);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UserLimitsPage {
  private readonly limits = inject(UserLimitsService);
  /**
   * Only the string 'true' turns the card on; a missing parameter leaves it out.
   */
  protected readonly selfExcludeEnable = AppConfig.icParams.self_exclude_enable === 'true';

  /**
   * Ionic calls this on each entry, also when a page kept alive comes back and no constructor
   * runs, so the limits don't stay those of the last visit.
   */
  protected ionViewWillEnter(): void {
    this.limits.load.reload();
  }
}
