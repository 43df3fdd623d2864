/*
 * Shows the express tickets that the service returns. The service answers directly, not with a
 * stream, so its call is wrapped in defer: it happens on subscription and not when the page is
 * built, and a new subscription reads the tickets anew. The signal passes them on to the list.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { defer, of } from 'rxjs';
import { ViewTypeService } from '../../core/view/view-type.service';
import { whileShown } from '../../core/view/while-shown';
import { BasePage } from '../../frame/base-page.component';
import { ExpressTicketService } from '../../ticket/express/express-ticket.service';
import { ExpressTicketsAccordionListComponent } from './express-tickets-accordion-list.component';

/**
 * The heading is projected into the header of the base page, on mobile only. The list starts with
 * an empty array, so it needs no case for tickets not yet read.
 */
@Component({
  selector: 'wz-express-tickets',
  imports: [BasePage, ExpressTicketsAccordionListComponent, TranslatePipe],
  template: `
    <wz-base-page showBack hideSlipButton>
      @if (viewType.isViewTypeMobile()) {
        <h1 page-header>{{ 'global.express_tickets' | translate }}</h1>
      }
      <wz-express-tickets-accordion-list [tickets]="tickets()" />
    </wz-base-page>
  `,
  styles: `
    h1 {
      margin: 0;
      padding: var(--vx-space-3);
      font: var(--vx-weight-strong) var(--vx-type-title) var(--vx-font);
      background: var(--vx-surface-card);
      border-bottom: 1px solid var(--vx-line);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ExpressTicketsPage {
  private readonly service = inject(ExpressTicketService);
  protected readonly viewType = inject(ViewTypeService);

  /** Read whenever the user comes to the page. */
  protected readonly tickets = toSignal(whileShown(defer(() => of(this.service.getExpressTickets()))), {
    initialValue: [],
  });
}
