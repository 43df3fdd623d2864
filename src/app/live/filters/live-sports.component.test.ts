/*
 * Checks when the esports link of the live sport filter appears, where it leads and what a click
 * on it reports. The list and the provider check both rest on signals that the test holds, so it
 * can meet one condition at a time and look for the link after each change.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { firstValueFrom } from 'rxjs';
import { startClient } from '../../../testing/core';
import { UserSteps } from '../../core/analytics/user-steps';
import { ProviderService } from '../../core/config/provider.service';
import { LiveSportsComponent } from './live-sports.component';

it('leads to the live matches of the esports partner, once the sports are known and that there is one', async () => {
  startClient();
  const providers = signal<string[]>([]);
  const isOn = (code?: string | null) => providers().includes(code ?? '');
  vi.spyOn(TestBed.inject(ProviderService), 'isEnableProvider').mockImplementation(isOn);
  // `RouterLink` navigates through this method, so the click below runs its handlers without
  // opening a page.
  vi.spyOn(TestBed.inject(Router), 'navigateByUrl').mockResolvedValue(true);
  const fixture = TestBed.createComponent(LiveSportsComponent);
  const status = signal('loading');
  // Without sports, `withExtraEvents` stays empty and adds no links, so the first `a` that is
  // found is the one to esports.
  fixture.componentRef.setInput('list', { sports: signal([]), sport: signal(null), state: { status } });
  await fixture.whenStable();
  const link = () => (fixture.nativeElement as HTMLElement).querySelector('a');
  expect(link()).toBeNull();

  providers.set(['ODDIN']);
  await fixture.whenStable();
  expect(link()).toBeNull();

  status.set('resolved');
  await fixture.whenStable();
  // The path begins with a slash, so the first piece of the split is empty and is skipped. The
  // last piece is JSON in base64, encoded once more for the URL.
  const [, page, place] = link()?.getAttribute('href')?.split('/') ?? [];
  expect([page, atob(decodeURIComponent(place ?? ''))]).toEqual([
    'oddin',
    '{"route":"/timeline","type":"live"}',
  ]);
  link()?.click();
  expect(await firstValueFrom(TestBed.inject(UserSteps).told)).toMatchObject({
    kind: 'sport chosen',
    sport: 'E',
  });
});
