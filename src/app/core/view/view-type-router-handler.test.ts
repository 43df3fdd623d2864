/*
 * Checks where ViewTypeRouterHandler leads from pages that the desktop lacks, both after a
 * navigation and after a change of the view type. The wildcard route accepts every path, so a
 * different address at the end comes from the handler.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { settled, startClient } from '../../../testing/core';
import { AppConfig } from '../config/app-config';
import { ViewTypeRouterHandler } from './view-type-router-handler';
import { ViewTypeService } from './view-type.service';

@Component({ template: '' })
class AnyPage {}

describe('ViewTypeRouterHandler', () => {
  let router: Router;

  const show = (type: 'MOBILE' | 'DESKTOP') => {
    // Desktop needs a window wider than the threshold: one equal to the width gives mobile, one
    // pixel less gives desktop.
    AppConfig.properties = { responsiveThreshold: window.innerWidth + (type === 'MOBILE' ? 0 : -1) };
    TestBed.inject(ViewTypeService).init();
  };

  beforeEach(() => {
    startClient({}, [provideRouter([{ path: '**', component: AnyPage }])]);
    router = TestBed.inject(Router);
    // Also makes the router listen to the history, which the handler's way back relies on.
    router.initialNavigation();
    TestBed.inject(ViewTypeRouterHandler).initialize();
  });

  it.each([
    ['/login', '/log-in'],
    ['/login/1/2', '/login/1/2'],
    ['/user-profile', '/results'],
  ])('on the desktop, %s after another page leads to %s', async (path, expected) => {
    show('DESKTOP');
    await router.navigateByUrl('/results');
    await router.navigateByUrl(path);
    await vi.waitFor(() => {
      expect(router.url).toBe(expected);
    });
  });

  it('leaves a page that the desktop does not have when the window grows', async () => {
    show('MOBILE');
    await router.navigateByUrl('/results');
    await router.navigateByUrl('/user-profile');
    await settled();
    expect(router.url).toBe('/user-profile');
    // No navigation happens here: the new view type is combined with the last address, which is
    // enough to go back.
    show('DESKTOP');
    await vi.waitFor(() => {
      expect(router.url).toBe('/results');
    });
  });
});
