import { inject } from '@angular/core';
import { CanActivateFn, Router } from '@angular/router';
import { ViewTypeService } from '../core/view/view-type.service';

/** Opens the page only in the phone's layout. */
export const MobileOnlyGuard: CanActivateFn = () =>
  inject(ViewTypeService).isViewTypeMobile() || inject(Router).parseUrl('/');
