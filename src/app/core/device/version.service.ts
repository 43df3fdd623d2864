/*
 * Compares the built-in version with the minimum and the latest one from the configuration, and
 * opens an alert when either is newer. `initVersionUpdate` does this once at the start and again
 * whenever the parameter for the latest version changes. From then on the alert keeps itself
 * going: cancelling brings it back after an hour, and downloading brings it back at once, with the
 * installer on top when a file has arrived.
 */
import { inject, Injectable } from '@angular/core';
import { AppConfig } from '../config/app-config';
import { ParameterHelper } from '../config/parameter-helper';
import { ParametersService } from '../config/parameters.service';
import { Overlays } from '../overlays/overlays.service';
import { texts } from '../texts/texts';
import { AppVersion } from './app-version';
import { compareVersion } from './compare-version';
import { PackageInstaller } from './package-installer';
import { UtilsService } from './utils.service';

/**
 * Changes of parameters arrive under a number, while the first value is read by its name; both
 * must mean the same parameter.
 */
const LATEST_VERSION_KEY = 1944;
const HOUR = 3_600_000;

/** Asks users of the Android app to update it, and fetches the new package itself. */
@Injectable({ providedIn: 'root' })
export class VersionService {
  private readonly installer = inject(PackageInstaller);
  private readonly overlays = inject(Overlays);
  private readonly parameters = inject(ParametersService);
  private readonly text = texts();
  private readonly utils = inject(UtilsService);
  private watching = false;

  /** Safe to call by every new shell: the watch starts once. */
  initVersionUpdate(): void {
    if (this.watching || !this.utils.isApplication() || !this.utils.isPlatformAndroid()) return;
    const latest = ParameterHelper.getParameterValue('ZORB2_ANDROID_VERSION');
    // Leaves `watching` false, so a later call can still start the watch once the parameter is
    // there.
    if (latest === null) return;

    // From here on further calls return early; without this each would add a subscription and
    // another alert.
    this.watching = true;
    this.checkForNewVersion(String(latest), AppConfig.properties.minVersion);
    this.parameters.currentParameterValue.subscribe(({ key, value }) => {
      if (key === LATEST_VERSION_KEY) this.checkForNewVersion(value, AppConfig.properties.minVersion);
    });
  }

  checkForNewVersion(latest: string | undefined, minimum: string | undefined): void {
    // Repeated here because this method can also be called without `initVersionUpdate`.
    if (!this.utils.isApplication()) return;
    // A missing or empty version asks for nothing. For 20.24.0 against the app's 20.23.11, the
    // second part decides: 23 is less than 24, so the app is older.
    const isOlderThan = (version: string | undefined) => !!version && compareVersion(AppVersion, version) < 0;
    const forced = isOlderThan(minimum);
    // The minimum goes first: when both versions are newer, one alert opens, and it is the forced
    // one.
    if (forced || isOlderThan(latest)) void this.openNewVersionUpdate(forced);
  }

  /** A forced update leaves no other way than the download. */
  async openNewVersionUpdate(forced: boolean): Promise<void> {
    const later = {
      text: this.text('global.cancel'),
      handler: () => {
        this.updateCanceled();
      },
    };
    // Hands `forced` on, so that the alert after the download has the same buttons as this one.
    const download = { text: this.text('home.app_download'), handler: () => void this.download(forced) };
    await this.overlays.alert({
      header: this.text('global.new_version'),
      message: this.text('download_application_new_version'),
      backdropDismiss: false,
      buttons: forced ? [download] : [later, download],
    });
  }

  updateCanceled(): void {
    // Opens the alert without comparing again. The timer lives only as long as the page, and a new
    // start makes its own check.
    setTimeout(() => void this.openNewVersionUpdate(false), HOUR);
  }

  /** The alert comes back whatever becomes of the download: an update that is due stays due. */
  private async download(forced: boolean): Promise<void> {
    const indicator = await this.overlays.loading({
      spinner: 'crescent',
      message: this.text('global.please_wait'),
      duration: 5000,
    });
    // Stays null when the download fails: the alert then returns, but no installer opens.
    let file: string | null = null;
    try {
      file = await this.installer.download(AppConfig.icParams.newVersionUrlAndroid ?? '', 'new-version.apk');
    } catch (error) {
      console.error('The new version could not be downloaded', error);
    }
    await indicator.dismiss();
    await this.openNewVersionUpdate(forced);
    // A failure to open the file is only logged, since the button's handler doesn't wait for this
    // method and nobody else would catch it.
    if (file !== null) await this.installer.open(file).catch(console.error);
  }
}
