/*
 * Checks when the update alert appears and with which buttons, by putting fakes in the place of
 * the overlays, the installer and the platform check. The fake overlays collect each alert in a
 * list that the tests read, and press its buttons through their handlers. The app's own version is
 * the real constant, 20.23.11, so the versions in the cases are chosen around it.
 */
import { TestBed } from '@angular/core/testing';
import { settled, startClient } from '../../../testing/core';
import { Overlays } from '../overlays/overlays.service';
import { PackageInstaller } from './package-installer';
import { UtilsService } from './utils.service';
import { VersionService } from './version.service';

interface Alert {
  buttons: { text: string; handler: () => void }[];
}

describe('VersionService', () => {
  // Shared by all tests, so `start` empties it first.
  const alerts: Alert[] = [];
  const indicator = { dismiss: () => Promise.resolve() };
  const download = vi.fn<PackageInstaller['download']>();

  function start(minVersion: string, latest: string, isApplication = true): VersionService {
    alerts.length = 0;
    startClient(
      {
        properties: { minVersion },
        parameterValueMap: { ZORB2_ANDROID_VERSION: { value: latest, level: 'ROOT' } },
      },
      [
        {
          provide: UtilsService,
          useValue: { isApplication: () => isApplication, isPlatformAndroid: () => true },
        },
        {
          provide: Overlays,
          useValue: { alert: (alert: Alert) => alerts.push(alert), loading: () => indicator },
        },
        { provide: PackageInstaller, useValue: { download, open: () => Promise.resolve() } },
      ],
    );
    const service = TestBed.inject(VersionService);
    service.initVersionUpdate();
    // The second call must add no second alert; the expected lists would show it.
    service.initVersionUpdate();
    return service;
  }
  const buttons = () => alerts.map((alert) => alert.buttons.map(({ text }) => text));

  // An equal latest version offers nothing. A newer latest one, 21.0.0, can be put off. A minimum
  // of 20.24.0 is above 20.23.11 and takes the cancel button away.
  it.each([
    ['20.0.0', '20.23.11', []],
    ['20.0.0', '21.0.0', [['global.cancel', 'home.app_download']]],
    ['20.24.0', '21.0.0', [['home.app_download']]],
  ])('at least %s, latest %s: offers %j', (minimum, latest, offered) => {
    start(minimum, latest);
    expect(buttons()).toEqual(offered);
  });

  it('asks nobody outside the phone app', () => {
    start('99.0.0', '99.0.0', false);
    expect(alerts).toEqual([]);
  });

  it('comes back with the same force when the download fails', async () => {
    vi.spyOn(console, 'error').mockImplementation(() => undefined);
    download.mockRejectedValue(new Error('no line'));
    start('99.0.0', '99.0.0');
    // A forced alert has the download as its only button, hence index 0.
    alerts[0]?.buttons[0]?.handler();
    // The handler returns nothing to wait for, so the test lets the failed download and the second
    // alert run their course.
    await settled();
    expect(buttons()).toEqual([['home.app_download'], ['home.app_download']]);
  });
});
