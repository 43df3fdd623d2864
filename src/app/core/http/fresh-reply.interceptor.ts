import { HttpInterceptorFn } from '@angular/common/http';
import { parseAddress } from '../outside/web-address';

/**
 * After a step back from another site, a browser answers from its cache until the page has loaded: with what was some
 * player's then, and with their session. Other hosts, which the phone app asks, may refuse the header.
 */
export const freshReplyInterceptor: HttpInterceptorFn = (request, next) => {
  const isOwnHost = parseAddress(request.url, document.baseURI)?.origin === location.origin;
  return next(
    isOwnHost && isStepBack() ? request.clone({ setHeaders: { 'cache-control': 'no-cache' } }) : request,
  );
};

const isStepBack = (): boolean =>
  performance
    .getEntriesByType('navigation')
    .some((visit) => 'type' in visit && visit.type === 'back_forward');
