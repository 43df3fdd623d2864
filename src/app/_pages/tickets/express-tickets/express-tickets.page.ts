/*
 * Frames the list of express tickets as a page with a back button and no slip button. It takes the
 * entries from the express ticket service as one snapshot per reading, turns them into a signal
 * and passes that signal's value to the list. On mobile it adds a heading of its own.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { defer, of } from 'rxjs';
import { ViewTypeService } from '../../../core/view/view-type.service';
import { whileShown } from '../../../core/view/while-shown';
import { BasePage } from '../../../frame/base-page.component';
import { ExpressTicketService } from '../../../ticket/express/express-ticket.service';
import { ExpressTicketsAccordionListComponent } from './express-tickets-accordion-list.component';

@Component({
  selector: 'wz-express-tickets',
  imports: [BasePage, ExpressTicketsAccordionListComponent, TranslatePipe],
  template: `
    <wz-base-page showBack hideSlipButton>
      @if (viewType.isViewTypeMobile()) {
        <div page-header class="page-head">
          <h1>{{ 'global.express_tickets' | translate }}</h1>
        </div>
      }
      <wz-express-tickets-accordion-list [tickets]="tickets()" />
    </wz-base-page>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ExpressTicketsPage {
  /**
   * Has to stand before `tickets`: toSignal subscribes while the fields are still being set, and
   * the deferred reading uses this one.
   */
  private readonly service = inject(ExpressTicketService);
  protected readonly viewType = inject(ViewTypeService);

  /** Read whenever the user comes to the page. */
  protected readonly tickets = toSignal(whileShown(defer(() => of(this.service.getExpressTickets()))), {
    initialValue: [],
  });
}
