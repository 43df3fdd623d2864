import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { BasePage } from '../../../frame/base-page.component';
import { TicketSuggestionsComponent } from '../../../ticket/suggestions/ticket-suggestions.component';

/** For links from outside: nothing in the client leads here. */
@Component({
  selector: 'wz-ticket-suggestions-page',
  imports: [BasePage, TicketSuggestionsComponent, TranslatePipe],
  template: `
    <wz-base-page bottomBar>
      <div page-header class="page-head">
        <h1>{{ 'title.ticket_suggestion' | translate }}</h1>
      </div>
      <wz-ticket-suggestions />
    </wz-base-page>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TicketSuggestionsPage {}
