/*
 * Puts the contest ticket into the frame of a page, with a way back and without the slip button.
 * The id from the route goes straight to the inner component, which does the loading. Its padding
 * is dropped inside the desktop layout.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { BasePage } from '../../../frame/base-page.component';
import { ContestTicketDetailsComponent } from './contest-ticket-details.component';

@Component({
  selector: 'wz-contest-ticket-details-page',
  imports: [BasePage, ContestTicketDetailsComponent],
  template: `
    <wz-base-page showBack bottomBar hideSlipButton>
      <wz-contest-ticket-details [ticketUuid]="uuid()" />
    </wz-base-page>
  `,
  styles: `
    wz-contest-ticket-details {
      display: block;
      padding: var(--vx-space-2);
    }

    :host-context(wz-desktop-app-layout) wz-contest-ticket-details {
      padding: 0;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ContestTicketDetailsPage {
  /** Of the route. */
  readonly uuid = input.required<string>();
}
