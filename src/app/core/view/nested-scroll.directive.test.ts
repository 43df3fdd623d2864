/*
 * Sends one wheel event through NestedScrollDirective for each row of a table and checks what the
 * element around the content is told to scroll by. Plain objects and stubs stand in for layout and
 * for the Ionic element, so the distances are exactly those of the table.
 */
import { Component, CUSTOM_ELEMENTS_SCHEMA } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { NestedScrollDirective } from './nested-scroll.directive';
import { ViewTypeService } from './view-type.service';

@Component({
  imports: [NestedScrollDirective],
  schemas: [CUSTOM_ELEMENTS_SCHEMA],
  template: `
    <div class="outer">
      <div class="ion-page"><ion-content wzNestedIonContentScroll parentClass="outer" /></div>
    </div>
  `,
})
class Page {}

// With 900 of content in a height of 400, the end is at 500. At 497 the room left is 3, within the
// edge of 5, so a wheel of 100 is passed on doubled, as 200; at 400 the room is 100 and nothing is
// passed on.
it.each([
  // view, event of the page, distance from the top, that of the page around, wheel, passed on
  [true, 'ionViewWillEnter', 497, 0, 100, 200],
  [true, 'ionViewWillEnter', 400, 0, 100, undefined],
  [true, 'ionViewWillEnter', 3, 0, -100, -200],
  [true, 'ionViewWillEnter', 400, 0, -100, undefined],
  [true, 'ionViewWillEnter', 400, 50, -100, -200],
  [true, 'ionViewWillLeave', 497, 0, 100, undefined],
  [false, 'ionViewWillEnter', 497, 0, 100, undefined],
])(
  'desktop %j, %s, scrolled %i of 500, the page around %i, wheel %i: scrolls the latter by %j',
  async (desktop, event, top, scrollTop, wheel, passed) => {
    TestBed.overrideProvider(ViewTypeService, { useValue: { isViewTypeDesktop: () => desktop } });
    const fixture = TestBed.createComponent(Page);
    const element = fixture.nativeElement as HTMLElement;
    const scrollBy = vi.fn();
    Object.assign(element.querySelector('.outer') ?? {}, { scrollBy, scrollTop });
    const inner = { scrollTop: top, scrollHeight: 900, clientHeight: 400 };
    Object.assign(element.querySelector('ion-content') ?? {}, {
      getScrollElement: () => Promise.resolve(inner),
    });
    // The directive subscribes in ngAfterViewInit; a wheel event sent before that would be lost.
    await fixture.whenStable();

    element.querySelector('.ion-page')?.dispatchEvent(new Event(event));
    document.dispatchEvent(new WheelEvent('wheel', { deltaY: wheel }));
    // The directive awaits getScrollElement before it scrolls, so the call comes after the event
    // was dispatched.
    await fixture.whenStable();
    expect(scrollBy.mock.calls.map(([options]) => (options as ScrollToOptions).top)).toEqual(
      passed === undefined ? [] : [passed],
    );
  },
);
