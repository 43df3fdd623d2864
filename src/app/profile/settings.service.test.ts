/*
 * Checks the form bodies that `SettingsService` posts, catching each request by the end of its
 * address. No reply is given, as only what goes out matters here.
 */
import { TestBed } from '@angular/core/testing';
import { expect, it } from 'vitest';
import { startClient } from '../../testing/core';
import { SettingsService } from './settings.service';

it('sends the consents that have changed, and all kinds of pushes', () => {
  const http = startClient();
  const settings = TestBed.inject(SettingsService);
  const before = { ft_email_enabled: true, ft_sms_enabled: false, ft_pushNotification_enabled: false };
  settings
    .updatefastTrackConsents(
      { ...before, ft_pushNotification_enabled: true, ft_email_enabled: false },
      before,
    )
    .subscribe();
  const consents = http.expectOne(({ url }) => url.endsWith('/profile/updateFastTrackConsents.json'));
  // SMS is false on both sides and so stays out. E-mail goes from true to false, and that false is
  // sent, being a change.
  expect(consents.request.body).toBe('ft_email_enabled=false&ft_pushNotification_enabled=true');

  const wanted = { resultsDisabled: true, bettingDisabled: false, depositsDisabled: false };
  settings.updateNotificationSettings('a:b/c', wanted).subscribe();
  const pushes = http.expectOne(({ url }) => url.endsWith('/updateNotificationSettings.html'));
  // All three switches go out, even those that are false, and the colon and slash of the token
  // arrive percent-encoded.
  expect(pushes.request.body).toBe(
    'bettingDisabled=false&depositsDisabled=false&resultsDisabled=true&token=a%3Ab%2Fc',
  );
});
