/*
 * Shows a main switch for pushes and below it one for each kind. Settings are loaded and saved for
 * the device's push token and say what is disabled, so a switch is on where its setting is false.
 * Once pushes are enabled, the main switch changes all kinds together; before that it asks for
 * pushes to be allowed, and the kinds are locked.
 */
import { ChangeDetectionStrategy, Component, computed, inject, linkedSignal, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { from, map, switchMap } from 'rxjs';
import { LoadStateComponent } from '../../../core/ui/load-state.component';
import { SwitchComponent } from '../../../core/ui/switch.component';
import { PushService } from '../../../notifications/push/push.service';
import { ResultsNotificationService } from '../../../notifications/push/results-notification.service';
import { NotificationSettings, SettingsService } from '../../../profile/settings.service';
import { savedSettings } from './saved-settings';

type Kind = keyof NotificationSettings;

const KINDS: { kind: Kind; label: string }[] = [
  { kind: 'bettingDisabled', label: 'profile_settings.notification.betting' },
  { kind: 'depositsDisabled', label: 'profile_settings.notification.deposit' },
  { kind: 'resultsDisabled', label: 'profile_settings.notification.results' },
];

const allKinds = (isDisabled: boolean): Required<NotificationSettings> => ({
  bettingDisabled: isDisabled,
  depositsDisabled: isDisabled,
  resultsDisabled: isDisabled,
});

/** Which pushes come to this device. */
@Component({
  selector: 'wz-push-settings',
  imports: [LoadStateComponent, SwitchComponent, TranslatePipe],
  template: `
    <wz-load-state [reply]="settings.reply">
      <wz-switch [isOn]="!!isAnyWanted()" [isDisabled]="isAsking()" [change]="changeAll">
        <h2>{{ 'profile_settings.notification' | translate }}</h2>
      </wz-switch>
      <p>{{ 'profile_settings.push_text' | translate }}</p>
      <div class="rows">
        @for (row of rows(); track row.kind) {
          <wz-switch
            [isOn]="!wanted()[row.kind]"
            [isDisabled]="!pushes.isNotificationsEnabled()"
            [change]="row.change"
          >
            {{ row.label | translate }}
          </wz-switch>
        }
      </div>
    </wz-load-state>
  `,
  styleUrl: './settings-card.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PushSettingsComponent {
  protected readonly pushes = inject(PushService);
  private readonly results = inject(ResultsNotificationService);
  private readonly service = inject(SettingsService);

  protected readonly settings = savedSettings<Required<NotificationSettings>>({
    // Ties the settings to pushes being enabled, as loading and saving both need a token.
    isOpen: () => this.pushes.isNotificationsEnabled(),
    load: () =>
      this.token().pipe(
        switchMap((token) => this.service.getNotificationSettings(token)),
        // What the platform doesn't know of is wanted.
        map((reply) => ({ ...allKinds(false), ...reply })),
      ),
    save: (next) =>
      this.token().pipe(switchMap((token) => this.service.updateNotificationSettings(token, next))),
  });

  /**
   * Until the settings have loaded, all kinds count as disabled and their switches are off.
   */
  protected readonly wanted = computed(() => this.settings.value() ?? allKinds(true));
  /** Follows the kinds while they agree, and else stays as it was. Null until they have loaded. */
  protected readonly isAnyWanted = linkedSignal<NotificationSettings | undefined, boolean | null>({
    source: this.settings.value,
    computation: (settings, before) => {
      if (!settings) return null;
      const isWanted = KINDS.map(({ kind }) => !settings[kind]);
      // With all kinds on this is true, with none false. If only some are on, the previous value
      // decides: turning one of three off leaves true, turning one on after all were off leaves
      // false. Straight after loading the previous value is null, and a mixture counts as true.
      return isWanted.every(Boolean) || (isWanted.some(Boolean) && (before?.value ?? true));
    },
  });
  protected readonly isAsking = signal(false);

  /**
   * The row for results is there only while ResultsNotificationService has them enabled.
   */
  protected readonly rows = computed(() =>
    KINDS.filter(({ kind }) => kind !== 'resultsDisabled' || this.results.isResultsNotificationEnabled()).map(
      (row) => ({
        ...row,
        // Turned round, as the setting says what is disabled: switching betting on saves {
        // bettingDisabled: false }.
        change: (isOn: boolean) => this.settings.change({ [row.kind]: !isOn }),
      }),
    ),
  );

  /** Whoever lets pushes through for the first time gets all kinds. */
  protected readonly changeAll = async (isOn: boolean): Promise<void> => {
    if (this.pushes.isNotificationsEnabled()) {
      // Switching off saves all three kinds as disabled, and switching on saves all three as
      // wanted, whatever was chosen for them before.
      await this.settings.change(allKinds(!isOn));
      return;
    }
    // Locks the main switch while the player is being asked, so that a second tap can't ask again.
    this.isAsking.set(true);
    await this.pushes.allowPushes();
    this.isAsking.set(false);
  };

  private token() {
    return from(this.pushes.getToken()).pipe(
      map((token) => {
        // Without a token there is no device to load or save for. The error ends the stream before
        // a request is made, and load and save fail alike.
        if (token === null) throw new Error('This device has no push token');
        return token;
      }),
    );
  }
}
