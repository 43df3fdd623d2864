/*
 * Follows two users of one device through the vibration setting, with the real device store and a
 * fake `navigator.vibrate`. The operator's switch comes first, then each user's own choice.
 */
import { TestBed } from '@angular/core/testing';
import { startClient } from '../../../testing/core';
import { AppConfig } from '../config/app-config';
import { DeviceStore } from './device-store';
import { UtilsService } from './utils.service';
import { VibrationService } from './vibration.service';

it('vibrates while the operator offers it and the user, each for themselves, has not switched it off', async () => {
  const vibrate = vi.fn();
  // Has to be configurable, or it could not be deleted again further down.
  Object.defineProperty(navigator, 'vibrate', { configurable: true, value: vibrate });
  startClient({}, [
    { provide: UtilsService, useValue: { isDevice: () => true, isPlatformAndroid: () => true } },
  ]);
  const service = TestBed.inject(VibrationService);
  const store = TestBed.inject(DeviceStore);
  const feltBy = async (uuid: string | null) => {
    vibrate.mockClear();
    // Changes the user: the service builds the key of the setting from this record, so it must be
    // stored before the settings are loaded.
    await store.set('iuser-info', uuid && { uuid });
    await service.initVibrationSettings();
    service.vibrateOnTicketPayIn();
    return vibrate.mock.calls;
  };

  expect(await feltBy(null)).toEqual([]);
  AppConfig.icParams = { enableZorb2MdcVibration: 'true' };
  // One call with one argument, the pattern [30]. Mira had no stored choice, so loading has just
  // saved "on" for her.
  expect(await feltBy('mira')).toEqual([[[30]]]);
  // Goes to Mira's key, as hers is the record stored last.
  await service.saveUserVibrationSettings(false);
  expect(await feltBy('tomas')).toEqual([[[30]]]);
  // Her stored false is a choice, unlike null, and isn't replaced by the default.
  expect(await feltBy('mira')).toEqual([]);
  expect(await store.get('vibration-mira')).toBe(false);

  // Firefox has none, and the tap goes on.
  Reflect.deleteProperty(navigator, 'vibrate');
  expect(await feltBy('tomas')).toEqual([]);
});
