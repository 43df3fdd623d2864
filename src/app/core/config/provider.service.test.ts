import { TestBed } from '@angular/core/testing';
import { startClient } from '../../../testing/core';
import { ProviderService } from './provider.service';

it('counts a provider as on only when the platform lists it', () => {
  const http = startClient();
  const service = TestBed.inject(ProviderService);
  const ready: boolean[] = [];
  service.isProviderDataReady().subscribe((isReady) => ready.push(isReady));
  const codes = ['ON', 'NONE', 'OTHER', '', undefined];
  const enabled = () => codes.filter((code) => service.isEnableProvider(code));

  service.pollEnabledProviders();
  expect(enabled()).toEqual([]);
  http
    .expectOne(({ url }) => url.endsWith('/getEnabledProviders.json'))
    .flush({ ON: {}, NONE: null, '': {} });
  expect(enabled()).toEqual(['ON']);
  expect(ready).toEqual([false, true]);
});
