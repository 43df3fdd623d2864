import { computed, inject, Injectable, signal } from '@angular/core';
import { AuthStateService } from './auth-state.service';
import { UserInfo } from './user-info';
import { UserService } from './user.service';
import { whenSessionEnds } from './when-session-ends';

/**
 * Whose name screens may show: the record kept on the device until a newer one arrives, and none once
 * the session has ended.
 */
@Injectable({ providedIn: 'root' })
export class SignedInUser {
  private readonly authState = inject(AuthStateService);
  private readonly users = inject(UserService);
  private readonly record = signal<UserInfo | null>(null);

  readonly info = computed(() => (this.authState.isAuthenticated() ? this.record() : null));

  constructor() {
    this.users.getUserInfoSub().subscribe((info) => {
      this.record.set(info);
    });
    void this.users.getIUserInfo().then((stored) => {
      if (this.authState.isAuthenticated()) this.record.update((newer) => newer ?? stored);
    });
    // Or the next user would be greeted by this one's name. The stream still holds that of who was here before.
    if (!this.authState.isAuthenticated()) this.record.set(null);
    whenSessionEnds(() => {
      this.record.set(null);
    });
  }
}
