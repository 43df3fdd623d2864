/*
 * Runs a real platform and takes one player over HTTP from registration by mail to complete data.
 * The steps build on each other, so their order matters: the mail of the first step supplies the
 * activation code, and signing in supplies the token for the second. The world is read directly
 * for mails and player state.
 */
import { afterAll, beforeAll, expect, it } from 'vitest';
import type { ZorbResponse } from '../../src/app/core/http/zorb-response';
import type { UserForm } from '../../src/app/core/session/user-info';
import { Platform, startPlatform } from '../server';

let platform: Platform;

beforeAll(async () => {
  // Port 0 lets the system choose a free one; requests then use the origin that the platform
  // reports.
  platform = await startPlatform({ port: 0 });
});

afterAll(async () => {
  await platform.stop();
});

async function send(path: string, body: object, token = ''): Promise<ZorbResponse> {
  // Form fields go out by POST, and fetch sets their content type itself; other bodies go as JSON
  // by PUT.
  const isForm = body instanceof URLSearchParams;
  const reply = await fetch(`${platform.origin}/zorb${path}`, {
    method: isForm ? 'POST' : 'PUT',
    headers: { ...(!isForm && { 'content-type': 'application/json' }), 'x-auth-token': token },
    body: isForm ? body : JSON.stringify(body),
  });
  return (await reply.json()) as ZorbResponse;
}

const first: UserForm = {
  firstname: 'Vera',
  lastname: 'Lind',
  email: 'vera@example.com',
  reEmail: 'vera@example.com',
  password: 'meadow42',
  rePassword: 'meadow42',
  notMinor: true,
  termsAndConditions: true,
  privacy: true,
};

/**
 * The personal number starts with the birth date, 15 05 990, so it must agree with the three birth
 * fields. The password repeats that of the first step.
 */
const second: UserForm = {
  country: 'RS',
  personalNumber: '1505990715001',
  birthYear: 1990,
  birthMonth: 5,
  birthDay: 15,
  gender: 'F',
  city: 'Novi Sad',
  zip: '21000',
  street: 'Long Road',
  streetNumber: '7',
  idNumber: 'A1',
  phoneNumber: '+381641234567',
  password: 'meadow42',
};

it('opens an account by mail, which can bet once its data is complete', async () => {
  const { accounts, mails } = platform.world;
  // Each fault is laid over valid data, so nothing else can cause the refusal.
  for (const fault of [{ notMinor: undefined }, { privacy: false }, { password: 'a', rePassword: 'a' }])
    expect(await send('/register/first-step.html', { ...first, ...fault })).toMatchObject({
      zorbResponseStatus: 'ERROR',
    });
  expect(await send('/register/first-step.html', first)).toMatchObject({ zorbResponseStatus: 'OK' });
  // The same data is refused now, because the address has been taken.
  expect(await send('/register/first-step.html', first)).toMatchObject({ zorbResponseStatus: 'ERROR' });
  // Even the right password doesn't sign in before activation.
  expect(() => accounts.authenticate('vera@example.com', 'meadow42')).toThrow();

  const mail = mails.to('vera@example.com');
  // The last two path segments of the second link are the id and em that activation asks for.
  const [id = '', em = ''] = mail?.links[1]?.split('/').slice(-2) ?? [];
  const activate = (code: string) =>
    send('/user/activate.html', new URLSearchParams({ id, em, code, type: 'finish' }));
  // A wrong code must not use up the registration: the right one works afterwards.
  expect(await activate('1')).toMatchObject({ zorbResponseStatus: 'ERROR' });
  const [code = ''] = /\d{6}/.exec(mail?.text ?? '') ?? [];
  expect(await activate(code)).toMatchObject({ zorbResponseStatus: 'OK' });

  const { token, player } = accounts.authenticate('vera@example.com', 'meadow42');
  expect(player.info).toMatchObject({ country: '', registrationStatus: 'FIRST_STEP' });
  for (const fault of [
    { password: 'other' },
    { birthYear: 2020 },
    { personalNumber: '9905990715001' },
    { city: '' },
  ])
    expect(await send('/register/second-step.html', { ...second, ...fault }, token)).toMatchObject({
      zorbResponseStatus: 'ERROR',
    });
  expect(await send('/register/second-step.html', second, token)).toMatchObject({ zorbResponseStatus: 'OK' });
  // This is the object from the sign-in, so it shows what the request has changed.
  expect(player.info).toMatchObject({ country: 'RS', registrationStatus: null });
  // The password only confirms the request and must not end up in the stored form.
  expect(player.form).not.toHaveProperty('password');
});
