/*
 * Shows a switch for each consent and saves it as soon as it is changed. The platform's reply is a
 * list of types, which consentsIn turns into an object with a key per consent; savedSettings holds
 * that object and the switches read it. A consent that the reply lacks has no key and shows as
 * off.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { map } from 'rxjs';
import { LoadStateComponent } from '../../../core/ui/load-state.component';
import { SwitchComponent } from '../../../core/ui/switch.component';
import {
  ConsentsReply,
  CrmConsentKey,
  CrmConsents,
  SettingsService,
} from '../../../profile/settings.service';
import { savedSettings } from './saved-settings';

const { emailEnabled, smsEnabled, pushNotificationEnabled, siteNotificationEnabled, telephoneEnabled } =
  CrmConsentKey;

/** In the order of the screen. Each has its text under its own name. */
const CONSENTS = [
  emailEnabled,
  smsEnabled,
  pushNotificationEnabled,
  siteNotificationEnabled,
  telephoneEnabled,
] as const;

/** The ways in which the operator may write to the player. */
@Component({
  selector: 'wz-consent-settings',
  imports: [LoadStateComponent, SwitchComponent, TranslatePipe],
  template: `
    <h2>{{ 'l_notification.bar.title' | translate }}</h2>
    <p>{{ 'profile_settings.consent_text' | translate }}</p>
    <wz-load-state [reply]="consents.reply">
      <div class="rows">
        @for (row of rows; track row.key) {
          <wz-switch [isOn]="!!consents.value()?.[row.key]" [change]="row.change">
            {{ row.key | translate }}
          </wz-switch>
        }
      </div>
    </wz-load-state>
  `,
  styleUrl: './settings-card.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ConsentSettingsComponent {
  private readonly service = inject(SettingsService);

  protected readonly consents = savedSettings<CrmConsents>({
    // consentsIn is declared below the class, which works because it is read only when a load
    // starts. An entry without optedId becomes false, and of two entries with the same type the
    // later one counts.
    load: () => this.service.getFastTrackConsents().pipe(map(consentsIn)),
    save: (next, before) => this.service.updatefastTrackConsents(next, before),
  });
  protected readonly rows = CONSENTS.map((key) => ({
    key,
    // Hands over its own key alone, so the other consents are not overwritten with what this row
    // believes them to be.
    change: (isOn: boolean) => this.consents.change({ [key]: isOn }),
  }));
}

/** The platform may list more than consents. */
const consentsIn = ({ data = [] }: ConsentsReply): CrmConsents =>
  Object.fromEntries(
    CONSENTS.flatMap((key) =>
      data.filter(({ type }) => type === key).map(({ optedId = false }) => [key, optedId]),
    ),
  );
