/*
 * Walks a visitor through registration in a real browser: a first form, a mail that opens the
 * account by link or by code, a sign-in, and a second form with the personal data. The helpers
 * find fields and buttons by their accessible names, and the tests then compare what the page says
 * with what the platform holds in `road.world`. Lost and failed answers are arranged with
 * `road.control('interfere')` and ended with 'behave'. Accounts outlive a test on the shared
 * platform, so the tests that send a form take new data from `somebody()`.
 */
import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import { loginDialogOpens } from './login-dialog';
import { Road } from './road';
import { storedSlip } from './slip-on-device';

const road = new Road();

/**
 * One password serves the first form, the sign-in, the player made ready-made and the confirmation
 * in the second form, so it has to stay the same in all of them.
 */
const PASSWORD = 'meadow42';

/**
 * Without `exact`, 'E-mail' would also find 'E-mail again', and Playwright refuses to fill when a
 * name fits two fields.
 */
const field = (page: Page, name: string) => page.getByRole('textbox', { name, exact: true });
const confirm = (page: Page) => page.getByRole('button', { name: 'Confirm' });
/**
 * Looks inside the alert dialog only, so the same words elsewhere on the page do not count.
 */
const told = (page: Page, text: string | RegExp) => page.getByRole('alertdialog').getByText(text);

async function fillIn(page: Page, values: Record<string, string>): Promise<void> {
  for (const [name, value] of Object.entries(values)) await field(page, name).fill(value);
}

/** The first form, whole. */
async function fillInFirst(page: Page, email: string): Promise<void> {
  // The address goes in as capitals and its repetition with a leading blank. The two must still
  // pass as equal, and `registered` later finds the account only under the lower-case form.
  await fillIn(page, {
    'First name': 'Vera',
    'Last name': 'Lind',
    'E-mail': email.toUpperCase(),
    'E-mail again': ` ${email}`,
    Password: PASSWORD,
    'Password again': PASSWORD,
  });
  // `all()` does not wait for boxes to appear. The fields filled above have already waited for the
  // form.
  for (const box of await page.getByRole('checkbox').all()) await box.check();
}

/**
 * Returns as soon as Enter is pressed, so the caller has to wait for the login to go away.
 */
async function signIn(page: Page, email: string): Promise<void> {
  await fillIn(page, { 'E-mail': email, Password: PASSWORD });
  await field(page, 'Password').press('Enter');
}

async function fillInSecond(page: Page, personalNumber: string): Promise<void> {
  // Only the start of the name is fixed, so the label may go on after these words.
  await page.getByRole('textbox', { name: /^Personal number/ }).fill(personalNumber);
  // The first test expects the phone number to be stored as +381641234567, without the blanks,
  // slash and hyphen typed here.
  await fillIn(page, {
    City: 'Port Halden',
    'Postal code': '2100',
    Street: 'Harbour Street',
    Number: '12',
    'Identity card number': 'KA4471920',
    Phone: '+381 64 / 123-4567',
  });
  // The button carries the chosen question in its name, so this step works only while none has
  // been chosen.
  await page.getByRole('button', { name: 'Question: Choose a question' }).click();
  await page.getByRole('button', { name: 'What was your first school?' }).click();
  await fillIn(page, { Answer: 'Oak Lane', 'Your password, to confirm': PASSWORD });
}

/**
 * Gives the whole list rather than one player, so that a test can notice an account made twice.
 */
const registered = (email: string) => road.world.accounts.players.filter(({ info }) => info.email === email);

/**
 * Compares JSON text, so `event` has to come before `category` in the entry and nothing may stand
 * between or after them.
 */
const measured = (page: Page, category: string) =>
  expect
    .poll(() => page.evaluate(() => JSON.stringify(window.dataLayer)))
    .toContain(JSON.stringify({ event: 'registration', category }));

const toldToAdvertiser = () =>
  road.world.tags.given.filter(({ vendor }) => vendor === 'meta').map(({ what }) => what);

/** An address and a personal number that nobody has yet: a road can be walked again. */
function somebody(): { email: string; number: string } {
  // The last three digits of the clock vary the number: 472 gives 1505990475002. The leading
  // 1505990 stays fixed, because the first test reads the birthday 15 May 1990 from it.
  const [a = '', b = '', c = ''] = String(Date.now()).slice(-3);
  return { email: `vera.${Date.now()}@example.com`, number: `1505990${a}${b}500${c}` };
}

// The slip is on the device before anybody registers, and has to last through the mail, the
// sign-in and the second form, since it is the bet placed at the end.
it.each(['phone', 'desktop'] as const)('leads from a slip to an account and back on the %s', async (on) => {
  const { email, number } = somebody();
  const page = await road.open('/home', { on, device: storedSlip(road.world, { ahead: 1 }) });
  // On the phone the slip must be opened from the bottom bar before its button can be pressed. On
  // the desktop there is nothing to open, and awaiting `undefined` simply goes on.
  const openSlip = () => (on === 'phone' ? page.locator('wz-nav-bottom .count').click() : undefined);
  const placeBet = page.getByRole('button', { name: 'Place bet' });

  await page.getByRole('link', { name: 'Register' }).click();
  await fillInFirst(page, email);
  // Two quick clicks must still make one account, which the length of 1 below checks.
  await confirm(page).dblclick();
  await told(page, /sent you a mail/).waitFor();
  await page.getByRole('button', { name: 'OK' }).click();
  await page.waitForURL('**/home');
  expect(registered(email)).toHaveLength(1);
  await measured(page, 'step_1');
  // It is told a little later, which leaving the page would prevent.
  await expect.poll(toldToAdvertiser).toContain('["track","Lead"]');

  // The first link of the mail opens the account at once. The second, which `openCodeLink` uses,
  // asks for the code.
  await page.goto(road.world.mails.to(email)?.links[0] ?? '');
  await told(page, 'Your account is open.').waitFor();
  expect(new URL(page.url()).pathname).toBe('/home');
  await measured(page, 'step_2');
  await page.getByRole('alertdialog').getByRole('button', { name: 'Sign in' }).click();
  if (on === 'desktop') await loginDialogOpens(page);
  await signIn(page, email);
  // The login has to leave the document before the slip behind it is used.
  await page.locator('wz-login').waitFor({ state: 'detached' });

  await openSlip();
  // This first press leads to the second form instead of placing the bet. The same button places
  // it further down, once the registration is complete.
  await placeBet.click();
  await page.waitForURL('**/finish-registration');
  await fillInSecond(page, number);
  // Nobody typed a date: the page takes it from the personal number, where 15 is the day, 05 the
  // month and 990 the end of the year.
  expect(await page.getByLabel('Date of birth').inputValue()).toBe('1990-05-15');
  await confirm(page).click();
  await told(page, /registration is complete/).waitFor();
  await measured(page, 'step_3');
  await page.getByRole('button', { name: 'OK' }).click();
  await page.waitForURL('**/home');
  // Going back after completion must end on the start page and not bring up the finished form
  // again.
  await page.goBack();
  await page.waitForURL('**/home');
  await page.locator('wz-finish-registration-page').waitFor({ state: 'detached' });
  // `fillInSecond` sets neither country, sex nor politician, so these values have to come from the
  // form itself. Further fields of the stored form are ignored.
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

  for (const event of ['AddToCart', 'InitiateCheckout'])
    await expect.poll(toldToAdvertiser).toContain(`["track","${event}"]`);
});

/** Registers somebody, and opens the link of the mail that asks for a code. */
async function openCodeLink(email: string, rest = ''): Promise<{ page: Page; code: string }> {
  // Registers directly on the platform without filling in a form, since only the mail and its code
  // matter here.
  const form = { firstname: 'Vera', lastname: 'Lind', email, reEmail: email, password: PASSWORD };
  const consents = { rePassword: PASSWORD, notMinor: true, termsAndConditions: true, privacy: true };
  road.world.registrations.firstStep({ ...form, ...consents }, 'en', road.origin);
  // The mail is read at once, without polling, so `firstStep` must have sent it by the time it
  // returns.
  const { links = [], text = '' } = road.world.mails.to(email) ?? {};
  const page = await road.open((links[1] ?? '') + rest);
  // The code is the first run of six digits in the text of the mail.
  return { page, code: /\d{6}/.exec(text)?.[0] ?? '' };
}

it('opens an account by a code, which can be corrected and sent again', async () => {
  // A crafted return address runs nothing.
  const { page, code } = await openCodeLink(
    somebody().email,
    `/${encodeURIComponent('javascript:alert(1)')}`,
  );
  // A locator is looked up anew at each use, so `entry` still works after the reload.
  const entry = page.getByRole('alertdialog').getByRole('textbox');
  await entry.waitFor();
  // Outside tags report the address, and would learn the key of the account. A reload still knows it.
  expect(new URL(page.url()).pathname).toBe('/activate-account-with-code');
  await page.reload();
  // A wrong code has to stay in the field, so that it can be corrected rather than typed again.
  await entry.fill('123');
  await entry.press('Enter');
  await told(page, 'This is not the code from the mail.').waitFor();
  expect(await entry.inputValue()).toBe('123');

  // Status 0 means that no answer reaches the page. It holds until 'behave', after which 'Try
  // again' has to send the same code without new typing.
  await road.control('interfere', { path: '/zorb/user/activate.html', status: 0 });
  await entry.fill(code);
  await page.getByRole('button', { name: 'OK' }).click();
  await told(page, /No answer has come/).waitFor();
  await road.control('behave');
  await page.getByRole('button', { name: 'Try again' }).click();
  await told(page, 'Your account is open.').waitFor();
  await page.getByRole('button', { name: 'Cancel' }).click();
  expect(new URL(page.url()).pathname).toBe('/home');
  // The message must not return with a reload. Waiting for the start page first keeps the count of
  // 0 from being read off an empty page.
  await page.reload();
  await page.locator('app-home').waitFor();
  expect(await page.getByRole('alertdialog').count()).toBe(0);
});

it('says what has become of a first form without an answer, and tells the platform of the affiliate', async () => {
  const { email } = somebody();
  // %23 is an encoded #, so the affiliate arrives as partner7#spring. The platform is expected to
  // keep only partner7, behind its prefix.
  const page = await road.open('/registration?a_aid=partner7%23spring');
  await fillInFirst(page, email);

  const last = field(page, 'Password again');
  await last.focus();
  const phone = page.viewportSize() ?? { width: 0, height: 0 };
  // The keyboard opens.
  await page.setViewportSize({ ...phone, height: 400 });
  // A trial click does everything but click: it scrolls the field into view and waits until it
  // stands still, so the position measured next is settled.
  await last.click({ trial: true });
  // The field must end above 400 - 56 = 344 pixels, which leaves the lowest 56 of the shortened
  // view free.
  expect(await last.evaluate((input) => input.getBoundingClientRect().bottom)).toBeLessThan(400 - 56);
  await page.setViewportSize(phone);

  // The second password only has to match the first, whatever that lacks.
  await fillIn(page, { Password: 'ab1', 'Password again': 'ab1' });
  await confirm(page).click();
  const wrong = page.locator('wz-field.wrong wz-field-name');
  await expect.poll(() => wrong.allInnerTexts()).toEqual(['Password']);
  await fillIn(page, { Password: PASSWORD, 'Password again': PASSWORD });

  // With `done` the platform carries the request out and only the answer is lost, so the account
  // exists although the page cannot know it.
  await road.control('interfere', { path: '/zorb/register/first-step.html', status: 0, done: true });
  await confirm(page).click();
  await told(page, /Look for our mail/).waitFor();
  await page.getByRole('button', { name: 'OK' }).click();
  expect(await field(page, 'Last name').inputValue()).toBe('Lind');
  expect(registered(email)[0]?.netreferId).toBe('PAP_vexlor_partner7');

  await road.control('behave');
  // The form has kept its values, so it can be sent again as it is. This time the answer arrives
  // and names the existing account.
  await confirm(page).click();
  await told(page, /There is an account with this e-mail address already/).waitFor();
});

it('finds out that a second form has arrived whose answer was lost', async () => {
  const { number } = somebody();
  // This player has passed the first form only. The password is given because `fillInSecond`
  // confirms with `PASSWORD`.
  const { address } = await road.player({ registration: 'FIRST_STEP', password: PASSWORD });
  await road.control('interfere', { path: '/zorb/register/getSecretQuestions.json', status: 500 });
  await road.control('interfere', { path: '/zorb/getGeoIPData.json', status: 500 });
  const page = await road.open(address);
  // The address signs the player in, so the start page has to be there before the next address is
  // opened.
  await page.locator('app-home').waitFor();
  await page.goto('/finish-registration');
  const tryAgain = page.getByRole('button', { name: 'Try again' });
  await tryAgain.waitFor();
  // One press of 'Try again' must make up for both failed requests, as the form below needs the
  // questions.
  await road.control('behave');
  await tryAgain.click();

  await page.getByLabel('Country').selectOption('Germany');
  await page.getByRole('textbox', { name: 'Personal number' }).fill('L01X00T47');
  expect(await page.getByLabel('Sex').inputValue()).toBe('M');
  // Changing the country back makes `fillInSecond` replace the number typed for Germany.
  await page.getByLabel('Country').selectOption('Serbia');
  await fillInSecond(page, number);
  await road.control('interfere', { path: '/zorb/register/second-step.html', status: 0 });
  await confirm(page).click();
  await told(page, 'Your data could not be saved.').waitFor();
  await page.getByRole('button', { name: 'OK' }).click();

  await road.control('behave');
  // The page sees the same lost answer as before, but now the data has been stored. It has to find
  // that out and report success instead of a failure.
  await road.control('interfere', { path: '/zorb/register/second-step.html', status: 0, done: true });
  await confirm(page).click();
  await told(page, 'Your registration is complete.').waitFor();
});

it('hands customers of a mobile operator over to its own registration', async () => {
  await road.control('configure', { enableTelenorRegistration: 'true' });
  const page = await road.open('/registration');
  await page.getByRole('checkbox', { name: /of this registration/ }).check();
  // The wait for the popup starts before the click, because the event could otherwise pass
  // unheard.
  const [operator] = await Promise.all([
    page.waitForEvent('popup'),
    page.getByRole('button', { name: 'Go on to the operator' }).click(),
  ]);
  await operator.getByRole('button', { name: 'Confirm' }).click();
  await operator.getByText('Your account is open').waitFor();
  await operator.getByRole('link', { name: 'Sign in' }).click();
  await operator.waitForURL('**/login');
});
