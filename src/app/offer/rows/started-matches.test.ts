/*
 * Mounts a list inside a page and walks it through leaving and entering, to show when a started
 * match drops out. The test sets both the clock and the scroll position, and each expectation
 * follows from those two values. Here a match goes only once its kick-off is reached and the page
 * is entered again with the scroller at the top.
 */
import { Component, CUSTOM_ELEMENTS_SCHEMA, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { settled } from '../../../testing/core';
import { esMatch } from '../../../testing/offer';
import { PlatformTime } from '../../core/platform-time';
import { withoutStarted } from './started-matches';

const KICK_OFF = Date.UTC(2030, 0, 1, 20);

@Component({ selector: 'wz-list', template: '{{ codes() }}' })
class List {
  /**
   * Match 1 starts one minute after KICK_OFF and match 2 after two.
   */
  private readonly matches = withoutStarted(
    signal([1, 2].map((code) => esMatch({ matchCode: code, kickOffTime: KICK_OFF + code * 60_000 }))),
  );
  protected readonly codes = () => this.matches().map(({ matchCode }) => matchCode);
}

@Component({
  imports: [List],
  template: '<div class="ion-page"><ion-content><wz-list /></ion-content></div>',
  schemas: [CUSTOM_ELEMENTS_SCHEMA],
})
class Page {}

it('leaves out what has kicked off once the user is back at the top, where no row moves under a finger', async () => {
  const fixture = TestBed.createComponent(Page);
  const element = fixture.nativeElement as HTMLElement;
  const scroller = { scrollTop: 0 };
  // withoutStarted asks ion-content for its scroller, so the bare element gets that method by
  // hand.
  Object.assign(element.querySelector('ion-content') ?? {}, { getScrollElement: () => scroller });
  const time = TestBed.inject(PlatformTime);
  const comeBack = async (scrollTop: number) => {
    scroller.scrollTop = scrollTop;
    for (const name of ['ionViewWillLeave', 'ionViewWillEnter'])
      element.querySelector('.ion-page')?.dispatchEvent(new CustomEvent(name));
    await settled();
    await fixture.whenStable();
    return element.textContent;
  };
  await fixture.whenStable();
  time.learn(KICK_OFF);
  expect(await comeBack(0)).toBe('1,2');
  // The clock now equals the kick-off of match 1, which counts as started, yet the list stays
  // until a return at the top.
  time.learn(KICK_OFF + 60_000);
  await fixture.whenStable();
  expect(element.textContent).toBe('1,2');
  expect(await comeBack(300)).toBe('1,2');
  expect(await comeBack(0)).toBe('2');
});
