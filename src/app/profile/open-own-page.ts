import { inject } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { NavService } from '../core/navigation/nav.service';
import { ViewTypeService } from '../core/view/view-type.service';

/**
 * Opens one of the player's own pages: `private readonly open = openOwnPage();`. On a desktop the menu stays beside
 * them, and each starts anew: the page stack would keep a typed password, and old lists.
 */
export function openOwnPage(): (route: string) => void {
  const navController = inject(NavController);
  const nav = inject(NavService);
  const viewType = inject(ViewTypeService);
  return (route) => {
    if (viewType.isViewTypeMobile()) void navController.navigateForward(route);
    else if (nav.currentOf(route) !== 'page') void navController.navigateRoot(route);
  };
}
