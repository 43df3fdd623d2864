/*
 * Shows the suggested tickets and hands a tapped one to the service, which decides whether it may
 * replace the slip. The reply is loaded through a resource, and the list is derived from it.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import bulbOutline from 'icons/bulb-outline.svg';
import { keptResource } from '../../core/http/kept-resource';
import { IconComponent } from '../../core/ui/icon.component';
import { LoadStateComponent } from '../../core/ui/load-state.component';
import { TicketSuggestionsService } from './ticket-suggestions.service';

/** Ready-made tickets, each with one tap to the slip. */
@Component({
  selector: 'wz-ticket-suggestions',
  imports: [IconComponent, IonButton, LoadStateComponent, TranslatePipe],
  templateUrl: './ticket-suggestions.component.html',
  styleUrl: './ticket-suggestions.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TicketSuggestionsComponent {
  private readonly service = inject(TicketSuggestionsService);
  private readonly translate = inject(TranslateService);
  protected readonly icon = bulbOutline;

  /** The names of the bets come in the language that they are asked for in. */
  protected readonly reply = keptResource({
    params: () => this.translate.currentLang() ?? 'en',
    stream: () => this.service.getTicketSuggestions(),
  });
  /**
   * `hasValue()` is asked first, since reading the value of an Angular resource that has failed
   * throws. A failed load and a reply of null both give an empty list.
   */
  protected readonly ticketSuggestions = computed(() =>
    this.reply.hasValue() ? (this.reply.value() ?? []) : [],
  );

  /**
   * Borrows its type from the service, so a suggestion without a ticket may be passed on too; the
   * service then leaves the slip alone.
   */
  protected readonly addToTicket: TicketSuggestionsService['copyTicket'] = (ticket) => {
    this.service.copyTicket(ticket);
  };
}
