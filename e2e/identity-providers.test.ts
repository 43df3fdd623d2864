import { expect, it } from 'vitest';
import { Road } from './road';

const road = new Road();

const incode = { ZORB_ENABLE_INCODE: true, ZORB_ENABLE_INCODE_FACE_LOGIN: true };

it('goes on from a desktop to a phone, where the proof locks what it has told', async () => {
  await road.control('parameters', incode);
  const { address, username } = await road.player({ firstname: 'Vera', registration: 'FIRST_STEP' });
  const desktop = await road.open(address, { on: 'desktop' });
  await desktop.getByRole('button', { name: 'Finish registration' }).first().click();
  const dialog = desktop.getByRole('dialog', { name: 'Identity check' });
  await desktop.getByRole('img', { name: 'Identity check' }).waitFor();

  const code = road.world.identity.codes.get(road.world.accounts.named(username)) ?? '';
  const phone = await road.open(code);
  await phone.getByLabel('Country').selectOption('Serbia');
  await phone.getByRole('button', { name: 'Go on' }).click();
  await phone.waitForURL('**/api/identity/proof**');
  await phone.getByText('Vera Test').waitFor();
  await phone.getByRole('button', { name: 'Confirm' }).click();

  await dialog.waitFor({ state: 'detached' });
  await desktop.waitForURL('**/finish-registration');
  const number = desktop.getByRole('textbox', { name: 'Personal number' });
  await expect.poll(() => number.inputValue()).toBe('1409990715028');
  expect(await number.isEditable()).toBe(false);
  expect(await desktop.getByRole('textbox', { name: 'Country' }).inputValue()).toBe('Serbia');
  await desktop.getByText('Locked fields come from your identity check.').waitFor();

  await phone.getByRole('link', { name: 'Back to Vexlor' }).click();
  await phone.waitForURL('**/finish-registration');
});

it('asks for the proof before money leaves, also after a reload, and lets the proved player through', async () => {
  await road.control('parameters', incode);
  const { address, username } = await road.player({ balance: 50 });
  const player = road.world.accounts.named(username);
  player.info = { ...player.info, identificationStatus: 4 };
  const page = await road.open(address.replace('/?', '/payout-bank-account?'));
  await page.waitForURL('**/incode-verification');
  await page.getByRole('button', { name: 'Go on' }).click();
  await page.getByRole('button', { name: 'Refuse' }).click();
  await page.getByRole('link', { name: 'Back to Vexlor' }).click();
  await page.getByText('Your identity could not be confirmed.').waitFor();
  await page.getByRole('button', { name: 'Go on' }).click();
  await page.getByRole('button', { name: 'Confirm' }).click();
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
  await road.control('behave');
  await road.control('parameters', { BLINKING_ENABLE: true });
  await menu.dblclick();
  await page.getByRole('button', { name: 'Go on' }).waitFor();
  expect(await dialog.count()).toBe(1);

  const { broker, identity, accounts } = road.world;
  // Only who listens by then learns of it.
  const { uuid } = accounts.named(username).info;
  const listens = () =>
    [...broker.connections].some((connection) => connection.listensTo(`/exchange/ZORB_LIVE_USER/${uuid}`));
  await expect.poll(listens).toBe(true);
  const proof = identity.find(uuid.slice(0, 8));
  identity.confirm(proof);
  await dialog.waitFor({ state: 'detached' });
  await page.waitForURL('**/finish-registration');
});

it('signs in by face on a phone', async () => {
  await road.control('parameters', incode);
  const userAgent =
    'Mozilla/5.0 (Linux; Android 14; Pixel 8) AppleWebKit/537.36 Chrome/130.0 Mobile Safari/537.36';
  const page = await road.open('/login', { userAgent });
  await page.getByRole('button', { name: 'Sign in with your face' }).click();
  await page.getByRole('button', { name: 'Show an unknown face' }).click();
  const told = page.getByRole('alertdialog');
  await told.getByText('We did not recognise your face.').waitFor();
  await told.getByRole('button', { name: 'OK' }).click();
  await page.getByRole('button', { name: 'Allow no camera' }).click();
  await told.getByText('The face login did not work.').waitFor();
  await told.getByRole('button', { name: 'OK' }).click();
  await page.getByRole('button', { name: 'Show the face of mira1' }).click();
  await page.waitForURL('**/home');
  await page.locator('app-home').getByRole('link', { name: 'Profile' }).click();
  await page.getByRole('heading', { name: 'Mira Sorel' }).waitFor();
});
