/*
 * Turns each stage of a registration into calls to several vendors, each under an element id of
 * its own. Calls that name the player are left out while no user id is known; the others go out
 * regardless. One vendor is told by an image whose address carries the values.
 */
import { AppConfig } from '../../core/config/app-config';
import type { RegistrationProgress } from '../../core/analytics/user-steps';
import { convertWithGoogle, convertWithTwitter, trackWithMeta } from './advertisers';
import { account, vendorAddress } from './outside-calls';
import { loadSportradarRegistrationFinish, loadSportradarRegistrationStart } from './sportradar';

/** Tells the vendors how far a registration has come. `userId` is the player's, once somebody has signed in. */
export function loadRegistrationTags(progress: RegistrationProgress, userId: string | undefined): void {
  switch (progress) {
    case 'form accepted':
      convertWithGoogle('gt_script_regis', 'googleTags.registrationLabel');
      trackWithMeta('fbp_script_reg_start', 'Lead');
      break;
    case 'activation tried':
      loadSportradarRegistrationStart();
      trackWithMeta('fbp_script_reg_activate', 'AddToCart');
      convertWithGoogle('gt_script_regis_activate', 'googleTags.activationLabel');
      break;
    case 'complete':
      convertWithGoogle('gt_script_confirmregis', 'googleTags.confirmedRegistrationLabel');
      if (userId) loadSportradarRegistrationFinish(userId);
      trackWithMeta('fbp_script_reg_finish', 'InitiateCheckout');
      if (userId) loadTrafficJunkyRegistrationFinish(userId);
      // Nothing here waits for this promise, and no step depends on its end.
      void convertWithTwitter('tw_script_reg_finish', 'twitterTags.registrationPixelId', 0, 0);
  }
}

function loadTrafficJunkyRegistrationFinish(userId: string): void {
  const [memberId, address] = [account('trafficJunkyId'), vendorAddress('trafficJunky.host', 'tj_ads_pt')];
  if (!memberId || !address) return;
  const accountNumber = AppConfig.icParams['trafficJunky.account'] ?? '';
  // The clock makes the address differ from that of an earlier call, so a cached image doesn't
  // stand in for a new request.
  const values = { a: accountNumber, member_id: memberId, cb: String(Date.now()), cti: userId };
  // Setting src already starts the request. URLSearchParams escapes the values, so an id that
  // contains "&" still arrives as one value.
  const pixel = Object.assign(new Image(1, 1), {
    id: `${accountNumber}_cpa_testing`,
    src: `${address}?${new URLSearchParams(values).toString()}`,
    alt: '',
    hidden: true,
  });
  document.body.append(pixel);
}
