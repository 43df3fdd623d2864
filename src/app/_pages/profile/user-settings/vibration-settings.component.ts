import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { VibrationService } from '../../../core/device/vibration.service';
import { SwitchComponent } from '../../../core/ui/switch.component';

/** Whether taps can be felt. The device keeps it. */
@Component({
  selector: 'wz-vibration-settings',
  imports: [SwitchComponent, TranslatePipe],
  template: `
    <h2>{{ 'user.settings.vibration' | translate }}</h2>
    <div class="rows">
      <wz-switch [isOn]="isOn()" [change]="change">
        {{ 'global.turn_off' | translate }}/{{ 'global.turn_on' | translate }}
      </wz-switch>
    </div>
  `,
  styleUrl: './settings-card.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class VibrationSettingsComponent {
  private readonly vibration = inject(VibrationService);
  protected readonly isOn = signal(false);

  constructor() {
    void this.load();
  }

  protected readonly change = async (isOn: boolean): Promise<void> => {
    this.isOn.set(isOn);
    await this.vibration.saveUserVibrationSettings(isOn);
    if (isOn) this.vibration.vibrateOnce();
  };

  private async load(): Promise<void> {
    // It is on at first, which a page that the visit starts with would come too early for.
    await this.vibration.initVibrationSettings();
    this.isOn.set((await this.vibration.getVibrationSettings()) ?? false);
  }
}
