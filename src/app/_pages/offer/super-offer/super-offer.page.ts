/*
 * Fetches the super matches in the current language and lists those that have not started, one row
 * each. The reply drives the loading and failure states, while emptiness is judged by the filtered
 * list. A reply whose matches have all started therefore shows the empty message.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { map } from 'rxjs';
import { keptResource } from '../../../core/http/kept-resource';
import { LoadStateComponent } from '../../../core/ui/load-state.component';
import { BasePage } from '../../../frame/base-page.component';
import { PrematchService } from '../../../offer/client/prematch.service';
import { currentAnnex } from '../../../offer/client/time-filter';
import { withoutStarted } from '../../../offer/rows/started-matches';
import { SuperMatchTopComponent } from './super-match-top.component';

/** The matches that are offered with matches of their own, such as one for each of their players. */
@Component({
  selector: 'wz-super-offer',
  imports: [BasePage, LoadStateComponent, SuperMatchTopComponent, TranslatePipe],
  template: `
    <wz-base-page showBack bottomBar>
      <div page-header class="page-head">
        <div class="title">
          <h1>{{ 'l_title.super_match' | translate }}</h1>
        </div>
      </div>
      <wz-load-state
        [reply]="reply"
        [isEmpty]="matches().length === 0"
        failedHeading="message.offer_failed"
        emptyHeading="message.no_matches"
        emptyText="message.no_super_matches_text"
      >
        @for (match of matches(); track match.id) {
          <wz-super-match-top [esMatch]="match" [matchIndexFromList]="$index" />
        }
      </wz-load-state>
    </wz-base-page>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SuperOfferPage {
  private readonly prematch = inject(PrematchService);
  private readonly translate = inject(TranslateService);

  protected readonly reply = keptResource({
    renewsWhenOld: true,
    // Only the language is a parameter, so switching it asks for the list again.
    params: () => ({ lang: this.translate.getCurrentLang() ?? 'en' }),
    // The annex is read when the request is made and is not among the parameters. A reply without
    // matches becomes an empty list, so the value is an array in either case.
    stream: ({ lang }) =>
      this.prematch.getOfferSuperMatches(lang, currentAnnex()).pipe(map(({ esMatches }) => esMatches ?? [])),
  });
  /**
   * Takes a signal rather than a plain list, so the filter follows each new reply. Before the
   * first reply, and after a failed one without a value, there is nothing to filter.
   */
  protected readonly matches = withoutStarted(
    computed(() => (this.reply.hasValue() ? this.reply.value() : [])),
  );
}
