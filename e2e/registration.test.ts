import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import { Road } from './road';
import { storedSlip } from './slip-on-device';

const road = new Road();

const PASSWORD = 'meadow42';

const field = (page: Page, name: string) => page.getByRole('textbox', { name, exact: true });
const confirm = (page: Page) => page.getByRole('button', { name: 'Confirm' });
const told = (page: Page, text: string | RegExp) => page.getByRole('alertdialog').getByText(text);

async function fillIn(page: Page, values: Record<string, string>): Promise<void> {
  for (const [name, value] of Object.entries(values)) await field(page, name).fill(value);
}

/** The first form, whole. */
async function fillInFirst(page: Page, email: string): Promise<void> {
  await fillIn(page, {
    'First name': 'Vera',
    'Last name': 'Lind',
    'E-mail': email.toUpperCase(),
    'E-mail again': ` ${email}`,
    Password: PASSWORD,
    'Password again': PASSWORD,
  });
  for (const box of await page.getByRole('checkbox').all()) await box.check();
}

async function signIn(page: Page, email: string): Promise<void> {
  await fillIn(page, { 'E-mail': email, Password: PASSWORD });
  await field(page, 'Password').press('Enter');
}

async function fillInSecond(page: Page, personalNumber: string): Promise<void> {
  await page.getByRole('textbox', { name: /^Personal number/ }).fill(personalNumber);
  await fillIn(page, {
    City: 'Port Halden',
    'Postal code': '2100',
    Street: 'Harbour Street',
    Number: '12',
    'Identity card number': 'KA4471920',
    Phone: '+381 64 / 123-4567',
  });
  await page.getByRole('button', { name: 'Question: Choose a question' }).click();
  await page.getByRole('button', { name: 'What was your first school?' }).click();
  await fillIn(page, { Answer: 'Oak Lane', 'Your password, to confirm': PASSWORD });
}

const registered = (email: string) => road.world.accounts.players.filter(({ info }) => info.email === email);

it.each([
  ['phone', '1505990715001'],
  ['desktop', '1505990715002'],
] as const)(
  'leads a visitor on the %s from a slip to an account, and back to the slip',
  async (on, number) => {
    const email = `vera.${on}@example.com`;
    const page = await road.open('/home', { on, device: storedSlip(road.world, { ahead: 1 }) });
    const openSlip = () => (on === 'phone' ? page.locator('wz-nav-bottom .count').click() : undefined);
    const placeBet = page.getByRole('button', { name: 'Place bet' });

    await page.getByRole('link', { name: 'Register' }).click();
    await fillInFirst(page, email);
    await confirm(page).dblclick();
    await told(page, /sent you a mail/).waitFor();
    await page.getByRole('button', { name: 'OK' }).click();
    await page.waitForURL('**/home');
    expect(registered(email)).toHaveLength(1);

    await page.goto(road.world.mails.to(email)?.links[0] ?? '');
    await told(page, 'Your account is open.').waitFor();
    expect(new URL(page.url()).pathname).toBe('/home');
    await page.getByRole('alertdialog').getByRole('button', { name: 'Sign in' }).click();
    await signIn(page, email);
    await page.locator('wz-login').waitFor({ state: 'detached' });

    await openSlip();
    await placeBet.click();
    await page.waitForURL('**/finish-registration');
    await fillInSecond(page, number);
    expect(await page.getByLabel('Date of birth').inputValue()).toBe('1990-05-15');
    await confirm(page).click();
    await told(page, /registration is complete/).waitFor();
    await page.getByRole('button', { name: 'OK' }).click();
    await page.waitForURL('**/home');
    expect(registered(email)[0]?.form).toMatchObject({
      ...{ country: 'RS', personalNumber: number, birthDay: 15, gender: 'F', phoneNumber: '+381641234567' },
      ...{ politician: false, secretQuestion: 'What was your first school?', secretAnswer: 'Oak Lane' },
    });

    await openSlip();
    await placeBet.click();
    await page
      .locator('wz-ticket-alert')
      .getByText(/is placed/)
      .waitFor();

    const measured = await page.evaluate(() => JSON.stringify(window.dataLayer));
    expect(measured).toContain('{"event":"registration","category":"step_3"}');
  },
);
