import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { orNull, PlatformApi } from '../core/http/platform-api';

/** Which pushes a device doesn't want. What is absent is wanted. */
export interface NotificationSettings {
  bettingDisabled?: boolean;
  depositsDisabled?: boolean;
  resultsDisabled?: boolean;
}

/** The ways in which the operator's CRM may write to the player. */
export const CrmConsentKey = {
  emailEnabled: 'ft_email_enabled',
  smsEnabled: 'ft_sms_enabled',
  telephoneEnabled: 'ft_telephone_enabled',
  siteNotificationEnabled: 'ft_siteNotification_enabled',
  pushNotificationEnabled: 'ft_pushNotification_enabled',
} as const;

type ConsentKey = (typeof CrmConsentKey)[keyof typeof CrmConsentKey];
export type CrmConsents = Partial<Record<ConsentKey, boolean>>;

export interface ConsentsReply {
  /** `optedId` is what the player has chosen; false may be missing. */
  data?: { type: string; optedId?: boolean }[];
}

/** The settings that the platform keeps: of a device, by its push token, and of the player. */
@Injectable({ providedIn: 'root' })
export class SettingsService {
  private readonly api = inject(PlatformApi);

  updateNotificationSettings(token: string, settings: NotificationSettings): Observable<unknown> {
    const { bettingDisabled = false, depositsDisabled = false, resultsDisabled = false } = settings;
    const fields = { bettingDisabled, depositsDisabled, resultsDisabled, token };
    return this.api.postForm('/updateNotificationSettings.html', fields).pipe(orNull());
  }

  /** Null when the platform holds nothing for the token. */
  getNotificationSettings(token: string): Observable<NotificationSettings | null> {
    return this.api.postForm<NotificationSettings>('/getNotificationSettings.html', { token }).pipe(orNull());
  }

  /** `string` is "SUCCESS" once it is stored. */
  saveNoActiveContest(noActiveContest: boolean): Observable<{ string?: string }> {
    return this.api.postForm('/profile/saveNoActiveContest.html', { noActiveContest });
  }

  /** `string` is "true" for a player who takes no part in prize contests. */
  getNoActiveContest(): Observable<{ string?: string }> {
    return this.api.get('/profile/getNoActiveContest.json');
  }

  getFastTrackConsents(): Observable<ConsentsReply> {
    return this.api.get('/profile/getFasttrackConsents.html');
  }

  /** Sends what differs. */
  updatefastTrackConsents(current: CrmConsents, loaded: CrmConsents): Observable<unknown> {
    const changed = Object.values(CrmConsentKey).filter((key) => current[key] !== loaded[key]);
    const fields = Object.fromEntries(changed.map((key) => [key, current[key]]));
    return this.api.postForm('/profile/updateFastTrackConsents.json', fields).pipe(orNull());
  }
}
