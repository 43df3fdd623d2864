import { inject, Injectable } from '@angular/core';
import { filter, fromEvent, take } from 'rxjs';
import { NavService } from '../../core/navigation/nav.service';
import { RoutePath } from '../../core/navigation/route-path';

/** Knows whether a visit is still as it began. It listens from the start, long before the promotion is loaded. */
@Injectable({ providedIn: 'root' })
export class VisitStart {
  private readonly nav = inject(NavService);
  private isTapped = false;

  constructor() {
    fromEvent(document, 'click', { capture: true })
      .pipe(
        filter(({ target }) => !(target as Element).closest('wz-cookies-consent-modal')),
        take(1),
      )
      .subscribe(() => {
        this.isTapped = true;
      });
  }

  /** On the home page, with nothing tapped yet but the question about cookies. */
  isHomeUntouched(): boolean {
    return !this.isTapped && this.nav.currentOf(RoutePath.HOME) === 'page';
  }
}
