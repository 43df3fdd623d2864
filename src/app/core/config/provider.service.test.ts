/*
 * Answers the provider request several times and checks which codes count as on, and when the data
 * is reported ready.
 */
import { TestBed } from '@angular/core/testing';
import { startClient } from '../../../testing/core';
import { ProviderService } from './provider.service';

it('counts a provider as on only when the platform lists it', () => {
  const http = startClient();
  const service = TestBed.inject(ProviderService);
  const ready: boolean[] = [];
  service.isProviderDataReady().subscribe((isReady) => ready.push(isReady));
  // Covers a listed code, one listed as null, one not listed, and two blank ones.
  const codes = ['ON', 'NONE', 'OTHER', '', undefined];
  const enabled = () => codes.filter((code) => service.isEnableProvider(code));

  const answer = (providers: object | null) => {
    service.pollEnabledProviders();
    http.expectOne(({ url }) => url.endsWith('/getEnabledProviders.json')).flush(providers);
    return enabled();
  };
  expect(answer(null)).toEqual([]);
  expect(ready).toEqual([false]);
  // The empty code is listed here and still counts as off.
  expect(answer({ ON: {}, NONE: null, '': {} })).toEqual(['ON']);
  // A null answer doesn't displace the providers already held.
  expect(answer(null)).toEqual(['ON']);
  expect(ready).toEqual([false, true]);
});
