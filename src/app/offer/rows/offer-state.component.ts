import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { Load, LoadStateComponent } from '../../core/ui/load-state.component';
import { BetPickService } from '../catalogue/bet-pick.service';
import { LoadingRowsComponent } from './loading-rows.component';

/**
 * The load state of a list of matches, or of one. Matches without the bet definitions have no odds, so they
 * wait for them.
 */
@Component({
  selector: 'wz-offer-state',
  imports: [LoadingRowsComponent, LoadStateComponent],
  template: `
    <wz-load-state
      [reply]="reply"
      [isEmpty]="isEmpty()"
      [failedHeading]="failedHeading()"
      [failedText]="failedText()"
      [emptyHeading]="emptyHeading()"
      [emptyText]="emptyText()"
      [isFiltered]="isFiltered()"
      (showAll)="showAll.emit()"
    >
      <ng-template #loading><wz-loading-rows [count]="loadingCount()" /></ng-template>
      <ng-content />
    </wz-load-state>
  `,
  styles: `
    :host {
      display: contents;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OfferStateComponent {
  readonly offer = input.required<Load>();
  readonly isEmpty = input.required<boolean>();
  readonly failedHeading = input('message.offer_failed');
  readonly failedText = input('message.load_failed_text');
  readonly loadingCount = input(Infinity);
  readonly emptyHeading = input('message.no_matches');
  readonly emptyText = input('message.no_matches_text');
  /** Whether nothing was found only because of a filter, which `showAll` asks to take away. */
  readonly isFiltered = input(false);
  readonly showAll = output();

  private readonly betPicks = inject(BetPickService);
  /** The offer and the definitions as one. */
  protected readonly reply: Load = {
    status: computed(() => {
      const { status, error } = this.offer();
      if (status() === 'loading' || error()) return status();
      if (this.betPicks.isMissing) return 'error';
      return this.betPicks.isComplete ? status() : 'loading';
    }),
    error: computed(
      () =>
        this.offer().error() ??
        (this.betPicks.isMissing ? new Error('The bet definitions are missing') : undefined),
    ),
    reload: () => {
      this.betPicks.loadMissing();
      return this.offer().error() !== undefined && this.offer().reload();
    },
  };
}
