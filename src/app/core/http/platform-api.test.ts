/*
 * Checks how PlatformApi turns a path, values and a body into a request, and what it makes of an
 * empty answer. firstValueFrom subscribes at once, so each request is already waiting at the
 * testing backend when it is looked up; the reply is flushed there and only then awaited. Awaiting
 * earlier would never end.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { firstValueFrom } from 'rxjs';
import { beforeEach, describe, expect, it } from 'vitest';
import { DomainService } from './domain.service';
import { orNull, PlatformApi } from './platform-api';

describe('the way to the platform', () => {
  let api: PlatformApi;
  let requests: HttpTestingController;

  beforeEach(() => {
    // Two different bases, so the address of a request shows whether it went by api or by
    // api.rest.
    const domain = { getAddress: () => '/zorb', getRestApiAddress: () => '/restapi' };
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        { provide: DomainService, useValue: domain },
      ],
    });
    api = TestBed.inject(PlatformApi);
    requests = TestBed.inject(HttpTestingController);
  });

  it('puts values into the path and the rest into the query, encoded', async () => {
    // pin and code fill the path, where the slash of '1/2' becomes %2F. Of the rest, 0 is sent,
    // while null and undefined are left out. A plus is sent as %2B, since a bare one in a query is
    // commonly read as a space.
    const values = { pin: '1/2', code: 'a&b', page: 0, note: 'a+b c', day: null, month: undefined };
    const reply = firstValueFrom(api.get('/ticketsStatus/:pin/:code.json', values));
    requests.expectOne('/zorb/ticketsStatus/1%2F2/a%26b.json?page=0&note=a%2Bb%20c').flush({ found: true });
    expect(await reply).toEqual({ found: true });
    // A missing path value throws at the call itself, before there is any request.
    expect(() => api.address('/ticketsStatus/:pin.json')).toThrow('needs pin');
  });

  it('fails on an empty answer, unless there may be nothing to find', async () => {
    // The expectation is attached before the flush, so the rejection has a handler by the time it
    // comes.
    const needed = expect(firstValueFrom(api.rest.get('/user/:id', { id: 7 }))).rejects.toThrow();
    requests.expectOne('/restapi/user/7').flush(null);
    await needed;
    const sought = firstValueFrom(api.find('/tan.json'));
    requests.expectOne('/zorb/tan.json').flush(null);
    expect(await sought).toBeNull();
    // orNull() lets this post end with null, where the get above fails on the same empty body.
    const told = firstValueFrom(api.post('/seen.json', { id: 7 }).pipe(orNull()));
    requests.expectOne('/zorb/seen.json').flush(null);
    expect(await told).toBeNull();
  });

  it('sends a form without the fields that are not set', async () => {
    // The third argument goes into the query and the second into the body. The pin is text, so its
    // leading zero survives, and the null code leaves no empty field behind.
    const reply = firstValueFrom(
      api.postForm('/pay.html', { pin: '0427', code: null }, { requestUuid: 'u1' }),
    );
    const sent = requests.expectOne('/zorb/pay.html?requestUuid=u1');
    expect(sent.request.body).toBe('pin=0427');
    sent.flush({ paid: true });
    expect(await reply).toEqual({ paid: true });
  });
});
