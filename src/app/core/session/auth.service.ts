import { inject, Injectable } from '@angular/core';
import { Observable, Subject } from 'rxjs';
import { AuthStateService } from './auth-state.service';

/** How the platform itself starts or ends a session, by the reply headers of any request. */
@Injectable({ providedIn: 'root' })
export class AuthService {
  private readonly authState = inject(AuthStateService);
  private readonly reloadSubject = new Subject<void>();

  authenticateInternal(
    token: string | null,
    rtkn: string | null,
    utkn: string | null,
    cstamp: string | null,
  ): void {
    void this.authState.saveToken(token, rtkn, utkn, cstamp);
    this.reloadSubject.next();
  }

  /** Emits after every session that a reply started or ended: what depends on the user is due again. */
  getReloadSubject(): Observable<void> {
    return this.reloadSubject.asObservable();
  }

  isAuthenticated(): boolean {
    return this.authState.isAuthenticated();
  }
}
