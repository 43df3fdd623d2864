import { ChangeDetectionStrategy, Component, effect, inject, input, viewChild } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TipTaps } from '../tip-taps.service';
import { ContentTicketComponent } from './content-ticket.component';
import { NavbarBottomTicketComponent } from './navbar-bottom-ticket.component';
import { NavbarTopTicketComponent } from './navbar-top-ticket.component';

const SCROLL_TIME = 500;

/** The slip as it slides over the pages of a phone. */
@Component({
  selector: 'wz-ticket-menu',
  imports: [ContentTicketComponent, IonContent, NavbarBottomTicketComponent, NavbarTopTicketComponent],
  template: `
    <wz-navbar-top-ticket />
    <ion-content><wz-content-ticket (systemToogle)="scrollToBottom()" /></ion-content>
    <wz-navbar-bottom-ticket />
  `,
  styles: `
    :host {
      display: contents;
    }
    ion-content {
      --background: var(--vx-surface-card);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TicketMenuComponent {
  readonly isOpen = input.required<boolean>();

  private readonly content = viewChild.required(IonContent);

  constructor() {
    const taps = inject(TipTaps);
    effect(() => {
      if (!this.isOpen()) return;
      this.scrollToBottom();
      taps.hideTipInfoToast();
    });
  }

  protected scrollToBottom(): void {
    void this.content().scrollToBottom(SCROLL_TIME);
  }
}
