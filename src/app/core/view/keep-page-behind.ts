import { GuardsCheckEnd, Router } from '@angular/router';
import { filter } from 'rxjs';

/**
 * On the browser's ways back and forward, the router replaces the address by itself. The page stack takes
 * that for a page that replaces the one in view, and would build the latter anew when the user comes back.
 */
export function keepPageBehind(router: Router): void {
  router.events.pipe(filter((event) => event instanceof GuardsCheckEnd)).subscribe((event) => {
    const navigation = router.currentNavigation();
    const isRedirected = event.url !== event.urlAfterRedirects;
    if (navigation?.trigger === 'popstate' && !isRedirected) navigation.extras.replaceUrl = false;
  });
}
