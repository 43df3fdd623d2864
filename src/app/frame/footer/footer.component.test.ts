/*
 * Draws the footer once and checks that its age badge is plain text without an address and a
 * button with one.
 */
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { startClient } from '../../../testing/core';
import { AppConfig } from '../../core/config/app-config';
import { START_UP } from '../../core/start-up-steps';
import { FooterComponent } from './footer.component';

it('says who may bet, whether or not there is a page about it', async () => {
  const startUp = { start: [], reloadFirst: [], reload: [], commands: [] };
  startClient({ icParams: { 'menuLinks.ban18': '' } }, [
    provideRouter([]),
    { provide: START_UP, useValue: startUp },
  ]);
  const fixture = TestBed.createComponent(FooterComponent);
  const badge = async () => {
    await fixture.whenStable();
    // Without a badge both values are undefined, so the comparison fails rather than the
    // destructuring.
    const { tagName, textContent } =
      (fixture.nativeElement as HTMLElement).querySelector('.adults') ?? ({} as Partial<Element>);
    return [tagName, textContent];
  };
  expect(await badge()).toEqual(['SPAN', '18+']);
  // The component isn't created again: the footer already drawn has to follow the new parameters.
  AppConfig.icParams = { 'menuLinks.ban18': '/adults.html' };
  expect(await badge()).toEqual(['BUTTON', '18+']);
});
