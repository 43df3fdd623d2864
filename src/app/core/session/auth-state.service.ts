import { inject, Injectable, signal } from '@angular/core';
import { filter, map, Observable, switchMap } from 'rxjs';
import { DeviceStore } from '../device/device-store';
import { DeviceKey } from '../device/stored-keys';
import { isSendable } from './is-sendable';

interface SessionValues {
  token: string | null;
  rtkn: string | null;
  utkn: string | null;
  cstamp: string | null;
}

const NOTHING: SessionValues = { token: null, rtkn: null, utkn: null, cstamp: null };

/**
 * Holds the four values that make a session. A user is signed in exactly while `token` is held.
 * The getters answer from memory, and screens that read them follow every change; the copy on the
 * device, which only the `check…` operations read, lets the session outlive a restart.
 */
@Injectable({ providedIn: 'root' })
export class AuthStateService {
  private readonly store = inject(DeviceStore);
  private readonly held = signal(NOTHING);

  async checkToken(): Promise<string | null> {
    return (await this.stored()).token;
  }

  async checkRtkn(): Promise<string | null> {
    return (await this.stored()).rtkn;
  }

  async checkUtkn(): Promise<string | null> {
    return (await this.stored()).utkn;
  }

  async checkCstamp(): Promise<string | null> {
    return (await this.stored()).cstamp;
  }

  /** The getters answer with the new values at once; the promise ends when the device holds them too. */
  saveToken(
    token: string | null,
    rtkn: string | null,
    utkn: string | null,
    cstamp: string | null,
  ): Promise<void> {
    const values = { token: token || null, rtkn: rtkn || null, utkn: utkn || null, cstamp: cstamp || null };
    this.held.set(values);
    return this.store.set(DeviceKey.session, values);
  }

  getToken(): string | null {
    return this.held().token;
  }

  getRtkn(): string | null {
    return this.held().rtkn;
  }

  getUtkn(): string | null {
    return this.held().utkn;
  }

  getCstamp(): string | null {
    return this.held().cstamp;
  }

  isAuthenticated(): boolean {
    return this.held().token !== null;
  }

  /** Emits when another tab of the browser has signed in or out. A session that it has renewed is taken over. */
  changedElsewhere(): Observable<void> {
    return this.store.changedElsewhere(DeviceKey.session).pipe(
      switchMap(() => this.stored()),
      filter((stored) => {
        const { token, utkn } = this.held();
        if (stored.token === token) return false;
        const isRenewed = stored.token !== null && token !== null && utkn !== null && stored.utkn === utkn;
        if (isRenewed) this.held.set(stored);
        return !isRenewed;
      }),
      map(() => undefined),
    );
  }

  /** What was damaged on the device counts as absent. */
  private async stored(): Promise<SessionValues> {
    const stored = await this.store.get<Partial<Record<keyof SessionValues, unknown>>>(DeviceKey.session);
    const value = (name: keyof SessionValues) => {
      const text = stored?.[name];
      return isSendable(text) ? text : null;
    };
    return { token: value('token'), rtkn: value('rtkn'), utkn: value('utkn'), cstamp: value('cstamp') };
  }
}
