/*
 * Renders the notification list on its own, without the overlay that normally surrounds it, and
 * reads the result from the DOM. The cases cover the cutting of long texts, the age of an entry,
 * the empty list and the closing at sign-out. Each test starts a fresh client before it creates
 * the component.
 */
import { TestBed } from '@angular/core/testing';
import { expect, it } from 'vitest';
import { settled, startClient } from '../../testing/core';
import { PlatformTime } from '../core/platform-time';
import { AuthStateService } from '../core/session/auth-state.service';
import { NotificationType } from '../core/session/user-notification';
import { UserInfo } from '../core/session/user-info';
import { UserService } from '../core/session/user.service';
import { ListedNotification, NotificationsModalComponent } from './notifications-modal.component';

const entry = (notificationType: NotificationType, length: number): ListedNotification => ({
  uuid: `${notificationType}${length}`,
  notificationType,
  title: notificationType,
  body: 'a'.repeat(length),
  createdTime: Date.now() - 90 * 60_000,
});

async function open(notifications: ListedNotification[] | null) {
  startClient();
  const fixture = TestBed.createComponent(NotificationsModalComponent);
  fixture.componentRef.setInput('notifications', notifications);
  await fixture.whenStable();
  return { fixture, element: fixture.nativeElement as HTMLElement };
}

it('cuts long texts until they are tapped, except those about tickets', async () => {
  // The limit is 120 characters: 121 is cut, exactly 120 is not, and the ticket text stays whole
  // at 300.
  const { fixture, element } = await open([entry('DEPOSIT', 121), entry('BONUS', 120), entry('BET', 300)]);
  const lengths = () => [...element.querySelectorAll('li span')].map((body) => body.textContent.length);
  expect(lengths()).toEqual([120, 120, 300]);

  const [more, ...others] = element.querySelectorAll<HTMLElement>('li button');
  // Just the shortened entry gets a button, and tapping it again cuts the text once more.
  expect(others).toEqual([]);
  more?.click();
  await fixture.whenStable();
  expect(lengths()).toEqual([121, 120, 300]);
  more?.click();
  await fixture.whenStable();
  expect(lengths()).toEqual([120, 120, 300]);
});

it('tells the age by the platform’s time', async () => {
  // Half an hour ahead of the device's clock, which alone could not give an age in hours. The
  // platform's time is then put 90 minutes after the entry.
  const createdTime = Date.now() + 30 * 60_000;
  const { fixture, element } = await open([{ ...entry('BET', 1), createdTime }]);
  TestBed.inject(PlatformTime).learn(createdTime + 90 * 60_000);
  // A new array makes the input change, so that the age is worked out again with the time just
  // learned.
  fixture.componentRef.setInput('notifications', [{ ...entry('BET', 1), createdTime }]);
  await fixture.whenStable();
  expect(element.querySelector('time')?.textContent).toBe('global.hours_ago');
});

it('says so when there is nothing', async () => {
  const { element } = await open(null);
  expect(element.querySelector('.list h2')?.textContent).toBe('no_notifications');
});

it('closes with the session: it is the player’s own', async () => {
  startClient();
  const authState = TestBed.inject(AuthStateService);
  await authState.saveToken('token', null, 'utkn', null);
  TestBed.inject(UserService).saveIUserInfo({ uuid: 'u' } as UserInfo);
  const fixture = TestBed.createComponent(NotificationsModalComponent);
  fixture.componentRef.setInput('notifications', []);
  const dismiss = vi.fn();
  // The component sits inside a modal element whose `dismiss` is a spy, so closing can be observed
  // without a real overlay.
  const modal = Object.assign(document.createElement('ion-modal'), { dismiss });
  modal.append(fixture.nativeElement as HTMLElement);
  await settled();
  // Proves that the later call comes from the sign-out and not from the start.
  expect(dismiss).not.toHaveBeenCalled();
  await authState.saveToken(null, null, null, null);
  await settled();
  expect(dismiss).toHaveBeenCalledOnce();
});
