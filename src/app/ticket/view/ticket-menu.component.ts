/*
 * Puts the slip together for the phone: the top bar, the scrolling matches and the bottom bar. The
 * parent tells through isOpen when the slip is shown, and an effect then scrolls to the end and
 * hides the toast about tips. The same scroll runs when the content reports that the system was
 * toggled.
 */
import { ChangeDetectionStrategy, Component, effect, inject, input, viewChild } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TipTaps } from '../tip-taps.service';
import { ContentTicketComponent } from './content-ticket.component';
import { NavbarBottomTicketComponent } from './navbar-bottom-ticket.component';
import { NavbarTopTicketComponent } from './navbar-top-ticket.component';

/**
 * In milliseconds, as the scroll of IonContent takes it.
 */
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
    /* A phone on its side: one below the other, the matches would have no room. */
    @media (width >= 560px) and (height < 480px) {
      :host {
        display: grid;
        flex: 1;
        grid-template: auto minmax(0, 1fr) / minmax(0, 1fr) minmax(0, 1fr);
        min-height: 0;
      }
      wz-navbar-bottom-ticket {
        grid-area: 1 / 2 / span 2;
        align-content: start;
        overflow: auto;
        border-top: 0;
        border-inline-start: 2px dashed var(--vx-line);
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TicketMenuComponent {
  readonly isOpen = input.required<boolean>();

  private readonly content = viewChild.required(IonContent);

  constructor() {
    const taps = inject(TipTaps);
    // Runs again whenever isOpen changes; closing the slip ends at the first line and leaves
    // scroll position and toast alone.
    effect(() => {
      if (!this.isOpen()) return;
      this.scrollToBottom();
      taps.hideTipInfoToast();
    });
  }

  protected scrollToBottom(): void {
    // The scroll is animated and its promise isn't awaited, so callers go on while it still moves.
    void this.content().scrollToBottom(SCROLL_TIME);
  }
}
