/*
 * Starts the client anew, by a route change or by loading the page again, depending on where it
 * runs.
 */
import { DOCUMENT, inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { UtilsService } from '../device/utils.service';
import { RoutePath } from '../navigation/route-path';

/** Restarts the client when the platform asks for it. */
@Injectable({ providedIn: 'root' })
export class ReloadAppService {
  private readonly document = inject(DOCUMENT);
  private readonly router = inject(Router);
  private readonly utils = inject(UtilsService);

  reloadApp(): void {
    // Going to the home route keeps services and their memory; only the reload drops them.
    if (this.utils.isApplication()) void this.router.navigateByUrl(RoutePath.HOME);
    else this.document.location.reload();
  }
}
