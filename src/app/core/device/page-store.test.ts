/*
 * Checks which value wins when a write fails: the held one is read while the stored one stays as
 * it was.
 */
import { pageStore } from './page-store';

it('holds what the device can’t store, until it can', () => {
  vi.spyOn(console, 'warn').mockImplementation(() => undefined);
  pageStore.set('lang', 'en');
  const full = vi.spyOn(Storage.prototype, 'setItem').mockImplementation(() => {
    throw new DOMException('Full', 'QuotaExceededError');
  });
  pageStore.set('lang', 'sr');
  expect([pageStore.get('lang'), localStorage.getItem('lang')]).toEqual(['sr', 'en']);

  full.mockRestore();
  // A write that succeeds also drops the held "sr", which would otherwise go on hiding the stored
  // "de".
  pageStore.set('lang', 'de');
  expect([pageStore.get('lang'), localStorage.getItem('lang')]).toEqual(['de', 'de']);
  pageStore.remove('lang');
  expect(pageStore.get('lang')).toBeNull();
});
