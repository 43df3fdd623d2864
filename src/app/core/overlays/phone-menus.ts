import { inject, Injectable, signal } from '@angular/core';
import { MenuController } from '@ionic/angular/menu-controller';
import { firstIdleMoment } from '../start-up-steps';
import { oneAtATime } from './one-at-a-time';

/** The menus that slide over a phone's pages. They come after the first screen, or as soon as somebody wants one. */
@Injectable({ providedIn: 'root' })
export class PhoneMenus {
  private readonly menu = inject(MenuController);
  private readonly due = signal(false);
  readonly areDue = this.due.asReadonly();
  /** For the layout that holds them. */
  arrived!: () => void;
  private readonly arrival = new Promise<void>((resolve) => (this.arrived = resolve));

  readonly toggle = oneAtATime(async (menuId: 'sideMenu' | 'ticketMenu') => {
    await this.comeSoon();
    await this.menu.toggle(menuId);
  });

  constructor() {
    void firstIdleMoment().then(() => {
      this.due.set(true);
    });
  }

  /** Ends when they are there, so never on a desktop. */
  comeSoon(): Promise<void> {
    this.due.set(true);
    return this.arrival;
  }
}
