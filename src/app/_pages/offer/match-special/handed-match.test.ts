/*
 * Runs handedMatch against a router with real navigations, and checks that only a match handed
 * over by a navigation inside the app is returned. A first navigation stands for a reload, and
 * steps through the history for the ways back and forward.
 */
import { Location } from '@angular/common';
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { NavigationEnd, provideRouter, Router } from '@angular/router';
import { filter, firstValueFrom } from 'rxjs';
import { esMatch } from '../../../../testing/offer';
import { handedMatch } from './handed-match';

@Component({ template: '' })
class AnyPage {}

it('takes a match from the page before, but none that the browser kept in its history', async () => {
  TestBed.configureTestingModule({ providers: [provideRouter([{ path: '**', component: AnyPage }])] });
  const router = TestBed.inject(Router);
  const location = TestBed.inject(Location);
  // Without this the router doesn't hear of steps back and forward.
  router.setUpLocationChangeListener();
  const handed = () => TestBed.runInInjectionContext(handedMatch);
  const match = esMatch();
  const step = async (go: () => void) => {
    // Listens before the step is taken, so that its end can't be missed.
    const end = firstValueFrom(router.events.pipe(filter((event) => event instanceof NavigationEnd)));
    go();
    await end;
  };

  // A reload starts with what the browser kept.
  await router.navigateByUrl('/match', { state: { match } });
  expect(handed()).toBeNull();
  await router.navigateByUrl('/gifts');
  await router.navigateByUrl('/match', { state: { match } });
  expect(handed()).toEqual(match);
  await step(() => {
    location.back();
  });
  await step(() => {
    location.forward();
  });
  expect([router.url, handed()]).toEqual(['/match', null]);
});
