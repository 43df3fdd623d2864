/*
 * Sends documents for an identity check from the phone and the desktop layout, and compares what
 * the server received with what was chosen. One player sends a card, a passport and a selfie in
 * turn, so the received list grows by one each time and the order of the steps fixes the index
 * that is read. At the end the page learns the outcome over its socket.
 */
import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import { Road } from './road';

const road = new Road();

/** A picture with something on it, as a camera would give it. */
const photo = async (page: Page, name: string) => ({
  name,
  mimeType: 'image/png',
  buffer: await page.screenshot(),
});

/**
 * Gives an empty list as long as the player has sent nothing.
 */
const documentsOf = (username: string) =>
  road.world.identity.documents.get(road.world.accounts.named(username)) ?? [];

it.each(['phone', 'desktop'] as const)(
  'takes both sides of a card, a passport and a selfie on the %s',
  async (on) => {
    const { address, username } = await road.player({ isVerified: false });
    const page = await road.open(address.replace('/?', '/user-identity-verification?'), { on });

    const confirm = page.getByRole('button', { name: 'Confirm' });
    // Confirming with nothing chosen must lead to a message and not to an upload.
    await confirm.click();
    await page.getByText('Add a photo or a file first.').waitFor();

    await page.getByText('Other side').waitFor();
    const file = page.getByLabel('File', { exact: true });
    await file
      .first()
      .setInputFiles({ name: 'notes.txt', mimeType: 'text/plain', buffer: Buffer.from('hello') });
    await page.getByText("This file can't be read.").waitFor();
    // Always the first field: once the front is accepted its field goes away, and the one for the
    // back becomes the first. With both accepted, none is left.
    for (const side of ['front.png', 'back.png']) await file.first().setInputFiles(await photo(page, side));
    await expect.poll(() => file.count()).toBe(0);
    await confirm.dblclick();
    const told = page.getByRole('alertdialog', { name: 'Identity check' });
    await told.getByText('Thank you.').waitFor();
    await told.getByRole('button', { name: 'OK' }).click();
    await page.getByText('We check your document', { exact: true }).waitFor();
    // The list must match in length too, so this also shows that the double click sent one
    // document, made from two photos.
    expect(documentsOf(username)).toMatchObject([{ documentType: 'ID', mimeType: 'png' }]);
    // A PNG holds its width in the four bytes from 16 and its height in those from 20, with the
    // highest byte first.
    const [width, height] = [16, 20].map((place) => documentsOf(username)[0]?.content.readUInt32BE(place));
    expect([width, height]).toEqual([600, 1200]);

    await page.getByLabel('Document', { exact: true }).selectOption('Passport');
    const pdf = {
      name: 'passport.pdf',
      mimeType: 'application/pdf',
      buffer: Buffer.from('%PDF-1.4 a passport'),
    };
    await file.setInputFiles(pdf);
    await page.getByText('passport.pdf').waitFor();
    await confirm.click();
    await told.getByRole('button', { name: 'OK' }).click();
    // Unlike the photos of the card, a PDF must arrive byte for byte as it was chosen.
    expect(documentsOf(username)[1]).toEqual({ documentType: 'P', mimeType: 'pdf', content: pdf.buffer });

    await page.getByLabel('Document', { exact: true }).selectOption('Selfie');
    await file.setInputFiles(await photo(page, 'selfie.png'));
    await confirm.click();
    await told.getByRole('button', { name: 'OK' }).click();
    expect(documentsOf(username)[2]).toMatchObject({ documentType: 'SF', mimeType: 'png' });

    // The outcome comes over the socket, which starts late.
    const heard = `/exchange/ZORB_LIVE_USER/${road.world.accounts.named(username).info.uuid}`;
    await expect
      .poll(() => [...road.world.broker.connections].some((line) => line.listensTo(heard)))
      .toBe(true);
    // The jump comes only after a connection listens, or the outcome could be sent before the page
    // is able to hear it.
    await road.control('jump', { milliseconds: 11_000 });
    await page.getByText('Your identity is confirmed.').waitFor();
  },
);
