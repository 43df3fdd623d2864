import { inject, Injectable, signal } from '@angular/core';
import { UtilsService } from '../device/utils.service';
import { isConsentDue } from './consent';

/** Whether the visitor is being asked to accept cookies. Only the web site asks, not the phone app. */
@Injectable({ providedIn: 'root' })
export class ConsentQuestion {
  readonly isOpen = signal(!inject(UtilsService).isApplication() && isConsentDue());
}
