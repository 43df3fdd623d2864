/*
 * The poker guard and `inTurn` are tested here through real navigations between two empty pages.
 * `start` sets the operator's switch and the guards of the poker route, and the final address or
 * the navigation's result shows what they answered. The list `asked` is shared by the made-up
 * guards and records the order in which they ran.
 */
import { TestBed } from '@angular/core/testing';
import { CanActivateFn, provideRouter, Router } from '@angular/router';
import { Component } from '@angular/core';
import { settled, startClient } from '../../testing/core';
import { moveClock } from '../../testing/moved-clock';
import { ProviderService } from '../core/config/provider.service';
import { inTurn } from './guards-in-turn';
import { QuillonGuard } from './quillon.guard';

@Component({ template: '' })
class Page {}

let asked: string[];
/**
 * Answers through a promise, so that `inTurn` has to wait for the answer before it can decide
 * about the next guard.
 */
const guard =
  (name: string, answer: boolean): CanActivateFn =>
  () => {
    asked.push(name);
    return Promise.resolve(answer);
  };

/**
 * The switch is a string, as in the operator's parameters, and the list starts empty for each
 * test.
 */
function start(enableQuillon: string, canActivate: CanActivateFn[] = [QuillonGuard]) {
  asked = [];
  return startClient({ icParams: { enableQuillon } }, [
    provideRouter([
      { path: 'home', component: Page },
      { path: 'poker', component: Page, canActivate },
    ]),
  ]);
}
it.each([
  ['true', { QUILLON: {} }, '/poker'],
  ['true', { OTHER: {} }, '/home'],
  ['false', { QUILLON: {} }, '/home'],
])('waits for the providers of a visit that begins here: %s, %o', async (isEnabled, providers, address) => {
  const http = start(isEnabled);
  // Not awaited yet: the guard holds the navigation until the providers are known, and their reply
  // is sent further down.
  const end = TestBed.inject(Router).navigateByUrl('/poker');
  await settled();
  TestBed.inject(ProviderService).pollEnabledProviders();
  http.expectOne(({ url }) => url.endsWith('/getEnabledProviders.json')).flush(providers);
  await end;
  expect(TestBed.inject(Router).url).toBe(address);
});

it('goes home when the providers do not come', async () => {
  start('true');
  // No reply is flushed in this test, so the navigation can end only if the guard stops waiting by
  // itself.
  moveClock();
  await TestBed.inject(Router).navigateByUrl('/poker');
  expect(TestBed.inject(Router).url).toBe('/home');
});

it('asks a guard only when the one before has let the page through', async () => {
  start('true', [inTurn(guard('first', true), guard('second', false), guard('third', true))]);
  expect(await TestBed.inject(Router).navigateByUrl('/poker')).toBe(false);
  // The second guard's `false` ends the loop, so the third leaves no name, although it would have
  // let the page through.
  expect(asked).toEqual(['first', 'second']);
});
