/*
 * Taps twice with made-up events and counts which presses of the second tap reach their target.
 * The first tap always lands in an alert over a modal, and each row changes the time, place,
 * pointer or target of the second.
 */
import { holdBackSecondTap } from './second-tap';

holdBackSecondTap();

interface Second {
  by?: string;
  after?: number;
  x?: number;
  on?: string;
}

const tap = (target: Element | null, { by = 'touch', after = 0, x = 100 }: Second): void => {
  const down = Object.assign(new Event('pointerdown', { bubbles: true }), { pointerType: by });
  target?.dispatchEvent(down);
  for (const type of ['mousedown', 'click']) {
    const event = new MouseEvent(type, { bubbles: true, cancelable: true, detail: 1, clientX: x });
    // An event's own `timeStamp` can't be set, so this property covers it: 130 apart counts as
    // quick, 450 doesn't.
    Object.defineProperty(event, 'timeStamp', { value: 5000 + after });
    target?.dispatchEvent(event);
  }
};

it.each<[string, Second, pressed: boolean]>([
  ['the page below', { after: 130 }, false],
  ['the dialog below', { after: 130, on: 'ion-modal' }, false],
  ['a dialog that has opened since', { after: 130, on: '.since' }, true],
  ['the same dialog', { after: 130, on: '.first' }, true],
  ['the page, later', { after: 450 }, true],
  ['the page, somewhere else', { after: 130, x: 200 }, true],
  ['the page, with a mouse', { after: 130, by: 'mouse' }, true],
])('after a tap in a dialog, a second one on %s', (_, second, pressed) => {
  document.body.innerHTML = '<main></main><ion-modal></ion-modal><ion-alert class="first"></ion-alert>';
  const first = document.querySelector('.first');
  tap(first, {});
  // Added after the first click has noted the open dialogs, so it isn't among those held back.
  document.body.insertAdjacentHTML('beforeend', '<ion-alert class="since"></ion-alert>');
  const target = document.querySelector(second.on ?? 'main');
  const press = vi.fn();
  for (const type of ['mousedown', 'click']) target?.addEventListener(type, press);
  tap(target, second);
  // Mousedown and click get through together or not at all.
  expect(press).toHaveBeenCalledTimes(pressed ? 2 : 0);
});
