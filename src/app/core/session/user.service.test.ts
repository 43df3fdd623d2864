/*
 * Shows that a damaged record on the device leads to a request, and that the platform's answer
 * then takes its place.
 */
import { TestBed } from '@angular/core/testing';
import { settled, startClient } from '../../../testing/core';
import { DeviceStore } from '../device/device-store';
import { DeviceKey } from '../device/stored-keys';
import { UserService } from './user.service';

it.each([{ uuid: 7 }, { username: 'ann' }, 'ann'])(
  'asks the platform who plays when the device says %j',
  async (damaged) => {
    const http = startClient();
    const users = TestBed.inject(UserService);
    await TestBed.inject(DeviceStore).set(DeviceKey.userInfo, damaged);
    const found = users.findIUserInfo(1000);
    // The device is read before the request goes out, so `expectOne` would come too early without
    // this wait.
    await settled();
    http.expectOne(({ url }) => url.endsWith('/profile/iUserInfo.json')).flush({ uuid: 'u7' });
    expect(await found).toEqual({ uuid: 'u7' });
    expect(await users.getIUserInfo()).toEqual({ uuid: 'u7' });
  },
);
