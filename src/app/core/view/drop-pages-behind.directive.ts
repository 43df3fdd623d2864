import { Directive, inject } from '@angular/core';
import { IonRouterOutlet } from '@ionic/angular/ion-router-outlet';
import { NavController } from '@ionic/angular/nav-controller';
import { whenSessionEnds } from '../session/when-session-ends';

/**
 * Once a session ends, the pages behind the one in view go: the next player would come back to what the last one
 * has typed, or has been shown to pay with. The page in view stays as it is.
 */
@Directive({ selector: '[wzDropPagesBehind]' })
export class DropPagesBehindDirective {
  constructor() {
    const outlet = inject(IonRouterOutlet);
    const nav = inject(NavController);
    whenSessionEnds(() => {
      if (!outlet.isActivated) return;
      const { activatedRoute } = outlet;
      // The stack drops all others when a page enters as its first, which this one does anew in its own place.
      nav.setDirection('root');
      outlet.deactivate();
      outlet.activateWith(activatedRoute, null);
    });
  }
}
