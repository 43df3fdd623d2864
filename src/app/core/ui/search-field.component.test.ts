/*
 * Checks that `entered` fires when the field gains focus, but not when the focus merely returns
 * with the window.
 */
import { TestBed } from '@angular/core/testing';
import { startClient } from '../../../testing/core';
import { SearchFieldComponent } from './search-field.component';

it('tells a user who comes to the field from a window that comes back with it', async () => {
  startClient();
  const fixture = TestBed.createComponent(SearchFieldComponent);
  const entered = vi.fn();
  fixture.componentInstance.entered.subscribe(entered);
  const element = fixture.nativeElement as HTMLElement;
  // An element outside the document can't take the focus.
  document.body.append(element);
  await fixture.whenStable();
  const field = element.querySelector('input');

  field?.focus();
  expect(entered).toHaveBeenCalledTimes(1);
  // The window goes and returns; the field stays the active element all the time.
  field?.dispatchEvent(new FocusEvent('blur'));
  // Dispatched events leave `document.activeElement` alone, which is how the component recognises
  // a window that was left.
  field?.dispatchEvent(new FocusEvent('focus'));
  expect(entered).toHaveBeenCalledTimes(1);
  // A real blur does change the active element, so the next focus counts again.
  field?.blur();
  field?.focus();
  expect(entered).toHaveBeenCalledTimes(2);
});
