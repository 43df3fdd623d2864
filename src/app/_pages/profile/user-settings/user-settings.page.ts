/*
 * Stacks the cards of the player's settings in one column and holds no setting itself. The push
 * and consent cards are in the template without a condition, while the vibration and contest cards
 * wait for two computed flags, canVibrate and hasContests, worked out here from the view type, the
 * vibration service and a parameter.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { ParameterHelper } from '../../../core/config/parameter-helper';
import { VibrationService } from '../../../core/device/vibration.service';
import { ViewTypeService } from '../../../core/view/view-type.service';
import { BasePage } from '../../../frame/base-page.component';
import { ConsentSettingsComponent } from './consent-settings.component';
import { ContestSettingsComponent } from './contest-settings.component';
import { PushSettingsComponent } from './push-settings.component';
import { VibrationSettingsComponent } from './vibration-settings.component';

/** What reaches the player, and how. Each switch is saved as it is moved. */
@Component({
  selector: 'wz-user-settings-page',
  imports: [
    BasePage,
    ConsentSettingsComponent,
    ContestSettingsComponent,
    PushSettingsComponent,
    VibrationSettingsComponent,
  ],
  template: `
    <wz-base-page heading="profile_menu.settings" hideSlipButton>
      <div class="cards">
        <wz-push-settings />
        <wz-consent-settings />
        @if (canVibrate()) {
          <wz-vibration-settings />
        }
        @if (hasContests()) {
          <wz-contest-settings />
        }
      </div>
    </wz-base-page>
  `,
  styles: `
    .cards {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: var(--vx-space-2);
      padding: var(--vx-space-2);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UserSettingsPage {
  private readonly vibration = inject(VibrationService);
  private readonly viewType = inject(ViewTypeService);

  /**
   * Both must agree: a mobile view and the service's own answer. The service comes second, so
   * outside the mobile view its answer isn't read at all.
   */
  protected readonly canVibrate = computed(
    () => this.viewType.isViewTypeMobile() && this.vibration.showSettingsForm(),
  );
  /**
   * The parameter is compared with the text 'true', so a missing value or another spelling, such
   * as "True", hides the card.
   */
  protected readonly hasContests = computed(
    () => ParameterHelper.getIcParameterValue('enableContestForDevices') === 'true',
  );
}
