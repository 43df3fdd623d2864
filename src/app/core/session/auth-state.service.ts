import { computed, inject, Injectable, signal } from '@angular/core';
import { filter, map, Observable, Subject, switchMap } from 'rxjs';
import { DeviceStore } from '../device/device-store';
import { DeviceKey, PlayerKey } from '../device/stored-keys';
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
 *
 * Every way in and out saves the four values here, so this is also where a player's session ends: what the
 * device keeps of them goes, and `whenSessionEnds` tells whoever holds more.
 */
@Injectable({ providedIn: 'root' })
export class AuthStateService {
  private readonly store = inject(DeviceStore);
  private readonly held = signal(NOTHING);
  /**
   * Whose session it is, also before the player's record has come; null for a visitor. A renewed one changes nothing
   * for those who follow it, or a running game would start anew.
   */
  readonly owner = computed(() => {
    const { token, utkn } = this.held();
    return token === null ? null : (utkn ?? token);
  });
  private readonly ended = new Subject<void>();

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
    const before = this.held();
    this.held.set(values);
    const hasEnded = before.token !== null && !isSamePlayer(before, values);
    const isNobodys = values.token === null;
    const saved = this.store.replace(DeviceKey.session, values, {
      // Somebody else may have signed in in another tab.
      stays: (stored) => isNobodys && isSomebodyElses(sessionOf(stored), before),
      // A start without a session may find what one that was damaged has left.
      end: hasEnded || isNobodys ? Object.values(PlayerKey) : [],
    });
    if (hasEnded) this.ended.next();
    return saved;
  }

  /** Emits when a player's session has ended, before anything of the next one is known. */
  sessionEnded(): Observable<void> {
    return this.ended.asObservable();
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
    return this.owner() !== null;
  }

  /** Emits when another tab of the browser has signed in or out. A session that it has renewed is taken over. */
  changedElsewhere(): Observable<void> {
    return this.store.changedElsewhere(DeviceKey.session).pipe(
      switchMap(() => this.stored()),
      filter((stored) => {
        const held = this.held();
        if (stored.token === held.token) return false;
        const isRenewed = isSamePlayer(held, stored);
        if (isRenewed) this.held.set(stored);
        return !isRenewed;
      }),
      map(() => undefined),
    );
  }

  private async stored(): Promise<SessionValues> {
    return sessionOf(await this.store.get(DeviceKey.session));
  }
}

/** What was damaged on the device counts as absent. */
function sessionOf(stored: unknown): SessionValues {
  const value = (name: keyof SessionValues) => {
    const text = (stored as Partial<Record<keyof SessionValues, unknown>> | null)?.[name];
    return isSendable(text) ? text : null;
  };
  return { token: value('token'), rtkn: value('rtkn'), utkn: value('utkn'), cstamp: value('cstamp') };
}

/** Of two sessions. A renewed one has another `token`, and the same `utkn`. */
const isSamePlayer = (one: SessionValues, other: SessionValues): boolean =>
  one.token !== null &&
  other.token !== null &&
  (one.token === other.token || (one.utkn !== null && one.utkn === other.utkn));

const isSomebodyElses = (session: SessionValues, own: SessionValues): boolean =>
  session.token !== null && !isSamePlayer(session, own);
