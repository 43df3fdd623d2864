import { Injectable, signal } from '@angular/core';

/** What menus and bars need of the casino, without the services behind it. */
@Injectable({ providedIn: 'root' })
export class CasinoRooms {
  /** Whether the operator's casino has rooms on its start page. Null until the platform has told. */
  readonly has = signal<boolean | null>(null);
}
