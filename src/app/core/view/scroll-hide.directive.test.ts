/*
 * Checks the offset rule by itself, then the directive on a page with a header and a footer. In
 * the page test a scroll event makes the directive read the stubbed scroller and move the bars in
 * a later DOM write, so the result is awaited. A finished navigation then puts both bars back
 * without any scrolling.
 */
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { startClient } from '../../../testing/core';
import { ScrollHideConfig, scrollHideOffset } from './scroll-hide';
import { ScrollHideDirective } from './scroll-hide.directive';

// In the last row the page scrolls up, yet the bar stays hidden: 800 + 1051 + 150 is 2001, more
// than 2000, and being near the bottom is decided before the direction.
it.each([
  // from, to, offset of a bar of 56 in a page of 2000 behind a window of 800
  [0, 56, 0],
  [56, 57, 56],
  [400, 401, 56],
  [400, 399, 0],
  [400, 400, null],
  [1100, 1051, 56],
])('scrolled from %i to %i: %j', (previous, position, expected) => {
  const step = { previous, position, windowHeight: 800, scrollHeight: 2000 };
  expect(scrollHideOffset(step, 56)).toBe(expected);
});

@Component({
  imports: [ScrollHideDirective],
  template: `
    <header [scrollHide]="header" [scrollContent]="content" (showFab)="fab.set($event)"></header>
    <footer [scrollHide]="footer" [scrollContent]="content"></footer>
  `,
})
class Page {
  readonly header: ScrollHideConfig = { cssProperty: 'transform', maxValue: 56, type: 'HEADER' };
  readonly footer: ScrollHideConfig = { cssProperty: 'transform', type: 'FOOTER' };
  /**
   * High enough that a position of 300 is far from the bottom.
   */
  readonly scroller = { scrollTop: 0, scrollHeight: 9000 };
  readonly content = Object.assign(document.createElement('div'), {
    getScrollElement: () => Promise.resolve(this.scroller),
  }) as unknown as HTMLIonContentElement;
  readonly fab = signal(false);
}

it('hides both bars on the way down, and brings them back on another page', async () => {
  startClient();
  // The footer sets no maxValue and so moves by its own height, which an empty element does not
  // have.
  vi.spyOn(HTMLElement.prototype, 'offsetHeight', 'get').mockReturnValue(64);
  const fixture = TestBed.createComponent(Page);
  await fixture.whenStable();
  const page = fixture.componentInstance;
  const footer = (fixture.nativeElement as HTMLElement).querySelector('footer');
  const shown = () => [page.fab(), footer?.style.transform];

  // All the way in one step, as on a busy device.
  page.scroller.scrollTop = 300;
  page.content.dispatchEvent(new CustomEvent('ionScroll'));
  await vi.waitFor(() => {
    // The header reports itself hidden at its own 56, while the footer moves by the measured 64.
    expect(shown()).toEqual([true, 'translate3d(0, 64px, 0)']);
  });
  await TestBed.inject(Router).navigateByUrl('/');
  expect(shown()).toEqual([false, 'translate3d(0, 0px, 0)']);
});
