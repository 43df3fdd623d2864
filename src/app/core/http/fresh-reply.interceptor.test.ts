/*
 * Runs the interceptor alone in a client with a testing backend and reads the header off the
 * request that arrives there. The kind of navigation is faked, as the interceptor looks it up from
 * the browser for each request.
 */
import { HttpClient, provideHttpClient, withInterceptors } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { freshReplyInterceptor } from './fresh-reply.interceptor';

// Without this the faked navigation would stay in force for later tests.
afterEach(() => {
  vi.restoreAllMocks();
});

// Type of navigation, address asked, expected header; null means that the header is absent. A
// relative address resolves to the page's own origin, so the second row differs from the first by
// its host alone.
it.each([
  ['back_forward', '/zorb/profile/gifts.html', 'no-cache'],
  ['back_forward', 'https://m.example.com/zorb/profile/gifts.html', null],
  ['navigate', '/zorb/profile/gifts.html', null],
])(
  'asks past the cache after a step back only, and its own host only (%s, %s)',
  (type, address, expected) => {
    vi.spyOn(performance, 'getEntriesByType').mockReturnValue([{ type } as PerformanceNavigationTiming]);
    TestBed.configureTestingModule({
      providers: [provideHttpClient(withInterceptors([freshReplyInterceptor])), provideHttpClientTesting()],
    });
    TestBed.inject(HttpClient).get(address).subscribe();
    const { request } = TestBed.inject(HttpTestingController).expectOne(address);
    expect(request.headers.get('cache-control')).toBe(expected);
  },
);
