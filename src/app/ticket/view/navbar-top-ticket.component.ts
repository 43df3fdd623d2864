/*
 * Shows the state of the current slip and lets the user empty it or leave for another page. The
 * number of matches and the total odd are computed from the slip that TicketService holds, so this
 * class keeps no copy of it. Leaving for a page also closes the slip's menu, and emptying goes
 * through newTicket, at once or after a confirmed question.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { MenuController } from '@ionic/angular/menu-controller';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe } from '@ngx-translate/core';
import trashOutline from 'icons/trash-outline.svg';
import { Overlays } from '../../core/overlays/overlays.service';
import { RoutePath, RoutePathValue } from '../../core/navigation/route-path';
import { IconComponent } from '../../core/ui/icon.component';
import { ViewTypeService } from '../../core/view/view-type.service';
import { RouteTable } from '../../core/navigation/route-table.service';
import { texts } from '../../core/texts/texts';
import { getMatchesAsArray } from '../slip/ticket';
import { TicketService } from '../ticket.service';
import { totalOddText } from './total-odd-text';

/** Stands above the slip: how much is on it, and on the desktop which of the slips it is. */
@Component({
  selector: 'wz-navbar-top-ticket',
  imports: [IconComponent, TranslatePipe],
  templateUrl: './navbar-top-ticket.component.html',
  styleUrl: './navbar-top-ticket.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NavbarTopTicketComponent {
  private readonly menu = inject(MenuController);
  private readonly nav = inject(NavController);
  private readonly overlays = inject(Overlays);
  private readonly text = texts();
  protected readonly routes = inject(RouteTable);
  protected readonly tickets = inject(TicketService);
  protected readonly viewType = inject(ViewTypeService);

  protected readonly expressTickets = RoutePath.EXPRESS_TICKETS;
  protected readonly trashIcon = trashOutline;
  protected readonly totalOddText = totalOddText;
  protected readonly numOfMatches = computed(() => getMatchesAsArray(this.tickets.getTicket()).length);
  /**
   * A slip without this value counts as 0, which totalOddText turns into "-".
   */
  protected readonly maxOdd = computed(() => this.tickets.getTicket().maxOdd ?? 0);
  /**
   * Built once, together with the component: with 3 slips it is [0, 1, 2].
   */
  protected readonly indexes = Array.from({ length: this.tickets.getNumOfTickets() }, (_, index) => index);

  protected goToRouteAndClose(path: RoutePathValue): void {
    // Neither promise is awaited, so the menu starts to close while the navigation is still under
    // way.
    void this.nav.navigateForward(path);
    void this.menu.close('ticketMenu');
  }

  /** Asks first: there is no way back to the matches. */
  protected async clearTicket(): Promise<void> {
    // A slip that is just being saved must not be replaced, so the tap does nothing.
    if (this.tickets.saveTicketInProgress) return;
    const clear = (): void => {
      this.tickets.newTicket();
    };
    // With no match on the slip nothing can be lost, so the question is skipped.
    if (this.numOfMatches() === 0) {
      clear();
      return;
    }
    // Only the confirm button carries the handler; cancelling leaves the slip as it is.
    await this.overlays.alert({
      header: this.text('ticket.clear'),
      message: this.text('ticket.clear_question'),
      buttons: [
        { text: this.text('global.cancel'), role: 'cancel' },
        { text: this.text('ticket.clear_confirm'), handler: clear },
      ],
    });
  }
}
