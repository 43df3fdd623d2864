/*
 * Puts a part inside two nested `ion-page` elements and checks that `whileShown` holds values back
 * while either of them has left. Each round pushes a value, sends the leave event, pushes one that
 * must not show, and sends the enter event.
 */
import { Component } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TestBed } from '@angular/core/testing';
import { BehaviorSubject } from 'rxjs';
import { whileShown } from './while-shown';

const minute = new BehaviorSubject(1);

@Component({ selector: 'wz-part', template: '{{ minute() }}' })
class Part {
  protected readonly minute = toSignal(whileShown(minute));
}

@Component({
  imports: [Part],
  template: `
    <div class="layout ion-page">
      <div class="page ion-page"><wz-part /></div>
    </div>
  `,
})
class Page {}

it('pauses while its page, or the layout around it, stands behind another one', async () => {
  const fixture = TestBed.createComponent(Page);
  const element = fixture.nativeElement as HTMLElement;
  const happens = async (what: string, where: string) => {
    // This event doesn't bubble; `pageShown` still hears it because it listens on `document` in
    // the capture phase.
    element.querySelector(where)?.dispatchEvent(new CustomEvent(what));
    await fixture.whenStable();
  };
  const shows = async (next: number) => {
    minute.next(next);
    await fixture.whenStable();
    return element.textContent.trim();
  };
  await fixture.whenStable();

  for (const where of ['.page', '.layout']) {
    const before = await shows(minute.value + 1);
    await happens('ionViewWillLeave', where);
    expect(await shows(minute.value + 1)).toBe(before);
    await happens('ionViewWillEnter', where);
    // Nothing is pushed on return: the stream is subscribed to anew and the `BehaviorSubject`
    // replays its latest value. In the first round 2 stays on screen while 3 is held back, then 3
    // shows.
    expect(element.textContent.trim()).toBe(String(minute.value));
  }
});
