/*
 * Checks that a failed import after beforeunload is reported only once the waiting time has run
 * out, with fake timers in place of the wait.
 */
import { TestBed } from '@angular/core/testing';
import { MissingPartHandler } from './missing-part-handler';

it('tells of what a page that is left calls off only when the page stays', () => {
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  vi.spyOn(console, 'error').mockImplementation(() => undefined);
  // Injected before the event is sent, because the constructor adds the listener.
  const handler = TestBed.inject(MissingPartHandler);
  window.dispatchEvent(new Event('beforeunload'));
  handler.handleError(new TypeError('error loading dynamically imported module'));
  expect(handler.isPartMissing()).toBe(false);
  vi.runAllTimers();
  expect(handler.isPartMissing()).toBe(true);
});
