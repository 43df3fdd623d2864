/*
 * Takes players through identity checks at two providers, Incode and Blinking, and through the
 * face login. Each test switches on what it needs with `parameters`, most of them create a player,
 * and the page then opens at that player's address. `road.world` gives the tests the server's
 * side: accounts to change before a page loads, proofs to confirm, and the connections on which
 * outcomes are sent. An outcome decided outside the page reaches it over such a connection, so
 * some tests wait for `listening` first.
 */
import { expect, it } from 'vitest';
import { Road } from './road';
import { steppedBackTo } from './steps-back';

const road = new Road();

const PHONE = 'Mozilla/5.0 (Linux; Android 14; Pixel 8) AppleWebKit/537.36 Chrome/130.0 Mobile Safari/537.36';

/**
 * Shared by the tests about Incode, for the proof as well as for the face login. Those about
 * Blinking set their own switches.
 */
const incode = { ZORB_ENABLE_INCODE: true, ZORB_ENABLE_INCODE_FACE_LOGIN: true };

/** Only who listens by then learns of an outcome. Answers with the player's uuid. */
async function listening(username: string): Promise<string> {
  const { broker, accounts } = road.world;
  const { uuid } = accounts.named(username).info;
  // Goes through the connections anew at each poll, as the page may connect at any moment. One
  // that listens to the address with this player's uuid is enough.
  const listens = () =>
    [...broker.connections].some((connection) => connection.listensTo(`/exchange/ZORB_LIVE_USER/${uuid}`));
  await expect.poll(listens).toBe(true);
  return uuid;
}

it('goes on from a desktop to a phone, where the proof locks what it has told', async () => {
  await road.control('parameters', incode);
  const { address, username } = await road.player({ firstname: 'Vera', registration: 'FIRST_STEP' });
  const desktop = await road.open(address, { on: 'desktop' });
  await desktop.getByRole('button', { name: 'Finish registration' }).first().click();
  const dialog = desktop.getByRole('dialog', { name: 'Identity check' });
  // The picture must be there before the code is looked up below, since the code is taken from the
  // world and not read from the picture.
  await desktop.getByRole('img', { name: 'Identity check' }).waitFor();

  // Codes are kept under the account object itself, not under the name, so the account is looked
  // up first. The phone then opens the code as an address.
  const code = road.world.identity.codes.get(road.world.accounts.named(username)) ?? '';
  const phone = await road.open(code);
  // The notice before it closes long before the provider's page is there.
  await road.control('interfere', { path: '/api/identity/proof', delay: 1000 });
  await phone.getByLabel('Country').selectOption('Serbia');
  await phone.getByRole('button', { name: 'Go on' }).click();
  await phone.waitForURL('**/api/identity/proof**');
  await phone.getByText('Vera Test').waitFor();
  await phone.getByRole('button', { name: 'Confirm' }).click();

  // Nobody touches the desktop here: the confirmation on the phone closes its dialog and takes it
  // to the next step.
  await dialog.waitFor({ state: 'detached' });
  await desktop.waitForURL('**/finish-registration');
  const number = desktop.getByRole('textbox', { name: 'Personal number' });
  // Polled, because the field can be there before its value is filled in.
  await expect.poll(() => number.inputValue()).toBe('1409990715028');
  expect(await number.isEditable()).toBe(false);
  expect(await desktop.getByRole('textbox', { name: 'Country' }).inputValue()).toBe('Serbia');
  await desktop.getByText('Locked fields come from your identity check.').waitFor();

  // The phone isn't left at a dead end: it can go on to the same form as the desktop.
  await phone.getByRole('link', { name: 'Back to Vexlor' }).click();
  await phone.waitForURL('**/finish-registration');
});

it('asks for the proof before money leaves, also after a reload, and lets the proved player through', async () => {
  await road.control('parameters', incode);
  const { address, username } = await road.player({ balance: 50 });
  const player = road.world.accounts.named(username);
  // Done before the page opens, so that the page loads the record with this status. The other
  // fields are carried over as they are.
  player.info = { ...player.info, identificationStatus: 4 };
  // Puts a path before the query and keeps the rest: `/?a=1` becomes `/payout-bank-account?a=1`.
  // The other tests that start on an inner page do the same.
  const page = await road.open(address.replace('/?', '/payout-bank-account?'));
  await page.waitForURL('**/incode-verification');
  await page.getByRole('button', { name: 'Go on' }).click();
  // A refusal comes first, to show that it is told and that the same page lets the player start
  // again.
  await page.getByRole('button', { name: 'Refuse' }).click();
  await page.getByRole('link', { name: 'Back to Vexlor' }).click();
  await page.getByText('Your identity could not be confirmed.').waitFor();
  await page.getByRole('button', { name: 'Go on' }).click();
  await page.getByRole('button', { name: 'Confirm' }).click();
  // A full load and not a step within the client, so the page has to learn anew that the player is
  // proved. It must now stay, where it led to the check before.
  await page.goto('/payout-bank-account');
  await page.locator('wz-payout-bank-account-page').waitFor();
});

it('starts the second step at Blinking, and says what is under way there', async () => {
  await road.control('parameters', { BLINKING_ENABLE: true });
  const { address, username } = await road.player({ registration: 'FIRST_STEP' });
  const page = await road.open(address.replace('/?', '/user-profile?'));
  const menu = page.getByRole('button', { name: 'Finish registration' });
  const dialog = page.getByRole('dialog', { name: 'Identity check' });
  await road.control('interfere', { path: '/zorb/blinking', status: 503 });
  await menu.click();
  await page.getByRole('alertdialog').getByRole('button', { name: 'OK' }).click();
  // Without a status, the same path no longer fails, so the next click can succeed.
  await road.control('interfere', { path: '/zorb/blinking' });
  // Two quick clicks must still open one dialog, which the count below checks.
  await menu.dblclick();
  await page.getByRole('button', { name: 'Go on' }).waitFor();
  expect(await dialog.count()).toBe(1);

  const uuid = await listening(username);
  const { identity } = road.world;
  // The proof is found by the first eight characters of the uuid, not by the whole.
  const proof = identity.find(uuid.slice(0, 8));
  // Confirmed on the provider's side, without a click in the browser. The dialog can close only
  // because the page hears of it, so `listening` has to come before.
  identity.confirm(proof);
  await dialog.waitFor({ state: 'detached' });
  await page.waitForURL('**/finish-registration');
});

it('takes a proof at Blinking in the place of documents', async () => {
  await road.control('parameters', { BLINKING_VERIFICATION_ENABLE: true });
  const { address, username } = await road.player({ isVerified: false });
  const page = await road.open(address.replace('/?', '/user-identity-verification?'));
  await listening(username);
  // Presses the button and answers in the provider's window. The wait for that window starts
  // before the click and is awaited after it, or a quick window would be missed.
  const decide = async (decision: string) => {
    const provider = page.waitForEvent('popup');
    await page.getByRole('button', { name: 'Check my identity' }).click();
    await (await provider).getByRole('button', { name: decision }).click();
  };
  // A proof without a decision must survive leaving the page: the way leads through home and
  // profile back to the check, which then says that it is under way and still lets the player
  // decide.
  await decide('Leave it pending');
  await page.getByRole('link', { name: 'Identity check' }).click();
  await page.locator('app-home').getByRole('link', { name: 'Profile' }).click();
  await page.locator('wz-user-profile-page').getByText('Identity check').click();
  await page.getByText('Your proof is under way.').waitFor();
  await decide('Confirm');
  await page.getByText('Your identity is confirmed.').waitFor();
});

it('offers to try again where the record of the player has not come', async () => {
  const { address } = await road.player({ registration: 'FIRST_STEP' });
  // Set before the page opens, so that the very first request for the record fails and the page
  // has nothing to show but the offer to try again.
  await road.control('interfere', { path: '/zorb/profile/iUserInfo', status: 503 });
  const page = await road.open(address.replace('/?', '/incode-verification?'));
  const again = page.getByRole('button', { name: 'Try again' });
  await again.waitFor();
  await road.control('behave');
  await again.click();
  await page.getByRole('button', { name: 'Go on' }).waitFor();
});

it('says why Blinking has brought no personal number', async () => {
  await road.control('parameters', { BLINKING_ENABLE: true });
  const { address, username } = await road.player({ registration: 'FIRST_STEP' });
  road.world.accounts.named(username).info.identificationStatus = 2;
  const page = await road.open(address);
  // The first page has to be there before the next address is loaded, which would otherwise cut
  // its start short.
  await page.locator('app-home').waitFor();
  await page.goto('/finish-registration');
  await page.getByRole('button', { name: 'Confirm' }).click();
  await page.getByText('Another account has your personal number already.').waitFor();
});

it('signs in by face on a phone', async () => {
  await road.control('parameters', incode);
  const page = await road.open('/home', { userAgent: PHONE });
  // `exact` keeps out longer texts that only begin with the same words, such as the button for the
  // face login.
  await page.getByText('Sign in', { exact: true }).first().click();
  await page.getByRole('button', { name: 'Sign in with your face' }).click();
  // One locator serves each failure below. Every notice is closed with OK before the next try, so
  // that a text can't come from the notice before.
  const told = page.getByRole('alertdialog');
  await road.control('interfere', { path: '/zorb/incode/login', status: 503 });
  await page.getByRole('button', { name: 'Show the face of mira1' }).click();
  await told.getByText('Vexlor is not available right now.').waitFor();
  await told.getByRole('button', { name: 'OK' }).click();
  await road.control('interfere', { path: '/zorb/incode/login' });
  await page.getByRole('button', { name: 'Show an unknown face' }).click();
  await told.getByText('We did not recognise your face.').waitFor();
  await told.getByRole('button', { name: 'OK' }).click();
  await page.getByRole('button', { name: 'Allow no camera' }).click();
  await told.getByText('The face login did not work.').waitFor();
  await told.getByRole('button', { name: 'OK' }).click();
  await page.getByRole('button', { name: 'Show the face of mira1' }).click();
  await page.locator('app-home').waitFor();
  await steppedBackTo(page, 0);
  await page.locator('app-home').getByRole('link', { name: 'Profile' }).click();
  await page.getByRole('heading', { name: 'Mira Sorel' }).waitFor();
  // After the login, two steps back from the profile must not lead to a login page again.
  for (let steps = 0; steps < 2; steps++) await page.goBack();
  expect(page.url()).not.toMatch(/login/);
});

it('offers the face login again after the phone app was refused the camera', async () => {
  await road.control('parameters', incode);
  // An empty page comes first, because the script below has to be registered before the client
  // loads: it runs ahead of the page's own scripts.
  const page = await road.open('about:blank', { userAgent: PHONE });
  await page.addInitScript(() => {
    // The answers are used up in order: the first request for the camera is denied, the second
    // granted. A full load would start the list again, so the test stays on the page for its
    // second try.
    const permissions = ['denied', 'granted'];
    const methods = ['checkPermissions', 'requestPermissions'].map((name) => ({ name, rtype: 'promise' }));
    Object.assign(window, {
      Capacitor: {
        isNativePlatform: () => true,
        isPluginAvailable: () => false,
        PluginHeaders: [{ name: 'Camera', methods }],
        // Only a request takes an answer from the list. A mere check says `prompt`, so the client
        // still has to ask.
        nativePromise: (_plugin: string, method: string) =>
          Promise.resolve({ camera: method === 'requestPermissions' ? permissions.shift() : 'prompt' }),
      },
    });
  });
  await page.goto(`${road.origin}/incode-login`);
  const told = page.getByRole('alertdialog');
  await told.getByText('The face login needs the camera.').waitFor();
  await told.getByRole('button', { name: 'OK' }).click();
  // The second request gets `granted`, and the face login goes on without a reload.
  await page.getByRole('button', { name: 'Try again' }).click();
  await page.getByRole('button', { name: 'Show the face of mira1' }).waitFor();
});
