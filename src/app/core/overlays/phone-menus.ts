import { inject, Injectable, Injector, signal } from '@angular/core';
import { firstIdleMoment } from '../start-up-steps';
import { oneAtATime } from './one-at-a-time';

const loadController = () => import('@ionic/angular/menu-controller');

/** The menus that slide over a phone's pages. They come after the first screen, or as soon as somebody wants one. */
@Injectable({ providedIn: 'root' })
export class PhoneMenus {
  private readonly injector = inject(Injector);
  private readonly due = signal(false);
  readonly areDue = this.due.asReadonly();
  /** For the layout that holds them. */
  arrived!: () => void;
  private readonly arrival = new Promise<void>((resolve) => (this.arrived = resolve));

  readonly toggle = oneAtATime(async (menuId: 'sideMenu' | 'ticketMenu') => {
    const [{ MenuController }] = await Promise.all([loadController(), this.comeSoon()]);
    await this.injector.get(MenuController).toggle(menuId);
  });

  constructor() {
    void firstIdleMoment().then(() => {
      this.due.set(true);
      loadController().catch(() => undefined); // Ahead, so that they open over a dead line too. A tap tries again.
    });
  }

  /** Ends when they are there, so never on a desktop. */
  comeSoon(): Promise<void> {
    this.due.set(true);
    return this.arrival;
  }
}
