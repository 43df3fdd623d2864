/*
 * Lists the express tickets handed in by the parent and shows the content of the one that is open.
 * The entries come in through `tickets`; the content of a single ticket is looked up by its uuid,
 * through the function given to OpenTicket. The component itself fetches no list, so a fresh one
 * has to come from the parent.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import chevronDown from 'icons/chevron-down-outline.svg';
import chevronUp from 'icons/chevron-up-outline.svg';
import { UtilsService } from '../../../core/device/utils.service';
import { IconComponent } from '../../../core/ui/icon.component';
import { LoadStateComponent } from '../../../core/ui/load-state.component';
import { OpenTicket } from '../../../played-tickets/open-ticket';
import { PlayedTicketComponent } from '../../../played-tickets/played-ticket.component';
import { ExpressTicketService } from '../../../ticket/express/express-ticket.service';
import { ExpressTicketEntry } from '../../../ticket/express/express-tickets';

/** The express tickets of this device, one of which can be open. */
@Component({
  selector: 'wz-express-tickets-accordion-list',
  imports: [IconComponent, IonSpinner, LoadStateComponent, PlayedTicketComponent],
  templateUrl: './express-tickets-accordion-list.component.html',
  styleUrl: './express-tickets-accordion-list.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ExpressTicketsAccordionListComponent {
  /**
   * Required, so it has no value until the parent binds it: reading it in the constructor would
   * throw.
   */
  readonly tickets = input.required<readonly ExpressTicketEntry[]>();

  private readonly service = inject(ExpressTicketService);
  private readonly utils = inject(UtilsService);
  /**
   * Handed over as a function, so a ticket is translated when OpenTicket asks for it, not when the
   * list is drawn.
   */
  protected readonly open = new OpenTicket((uuid) => this.service.getTranslatedXTicketByUuid(uuid));
  protected readonly icons = { open: chevronDown, close: chevronUp };

  /**
   * Date.parse turns the text into milliseconds, or NaN when it can't be read, and that goes on to
   * getDateStr as it is.
   */
  protected formatDate(createDate: string): string {
    return this.utils.getDateStr(Date.parse(createDate));
  }
}
