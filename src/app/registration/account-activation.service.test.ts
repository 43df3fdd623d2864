import { TestBed } from '@angular/core/testing';
import { NavController } from '@ionic/angular/nav-controller';
import type { AlertButton, AlertOptions } from '@ionic/core';
import { settled, startClient } from '../../testing/core';
import { InAppBrowserService } from '../core/outside/in-app-browser.service';
import { Overlays } from '../core/overlays/overlays.service';
import { AccountActivation } from './account-activation.service';

const LINK = { id: '1', em: 'a', rurl: 'https://partner.example' };

it.each([
  ['OK', [LINK.rurl]],
  ['ERROR', []],
])('leads on to the site of a link only once the platform has accepted it: %s', async (status, opened) => {
  const sites: string[] = [];
  const told: AlertButton[][] = [];
  const asked: AlertOptions[] = [];
  const overlays = {
    alert: (options: AlertOptions) => Promise.resolve(asked.push(options)),
    tellOutcome: (_header: string, _message: string, buttons: AlertButton[]) =>
      Promise.resolve(told.push(buttons)),
    loading: () => Promise.resolve({ dismiss: () => Promise.resolve(true) }),
  };
  const http = startClient({}, [
    { provide: Overlays, useValue: overlays },
    { provide: NavController, useValue: { navigateRoot: () => Promise.resolve(true) } },
    {
      provide: InAppBrowserService,
      useValue: { openExternalLinkInCurrentTab: (site: string) => sites.push(site) },
    },
  ]);
  const answer = async (): Promise<void> => {
    // The request goes out only after the loading overlay has been awaited, so pending work has to
    // finish before there is anything to expect.
    await settled();
    const reply = { zorbResponseStatus: status, message: 'Why' };
    http.expectOne(({ url }) => url.endsWith('/user/activate.html')).flush(reply);
    await settled();
  };
  const press = (buttons?: AlertButton[]): void => {
    // Presses all the buttons, so a site opened by any of them would show up in `sites`.
    for (const { handler } of buttons ?? []) void handler?.({ code: '123' });
  };
  const activation = TestBed.inject(AccountActivation);

  void activation.activateAccount(LINK);
  await answer();
  press(told.pop());
  expect(sites).toEqual(opened);

  await activation.activateAccountWithCode(LINK);
  // Takes the first code dialog off the list. What `asked` holds at the end is thus only a dialog
  // opened again after a refusal.
  press(asked.pop()?.buttons as AlertButton[]);
  await answer();
  // After a refused code no outcome has been told; `pop` gives undefined and nothing is pressed.
  press(told.pop());
  expect(sites).toEqual([...opened, ...opened]);
  // A refused code can be corrected.
  expect(asked.map(({ subHeader }) => subHeader)).toEqual(status === 'OK' ? [] : ['Why']);
});
