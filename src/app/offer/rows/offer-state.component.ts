import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  output,
  ResourceRef,
} from '@angular/core';
import { NoticeComponent } from '../../core/ui/notice.component';
import { BetPickService } from '../catalogue/bet-pick.service';
import { LoadingRowsComponent } from './loading-rows.component';

/**
 * Shows what has become of a request for matches: that it is under way, that it has failed, that nothing
 * was found, or else the content given. A refresh leaves the content in view. Matches without the bet
 * definitions have no odds, so they wait for them.
 */
@Component({
  selector: 'wz-offer-state',
  imports: [LoadingRowsComponent, NoticeComponent],
  template: `
    @if (isLoading()) {
      <wz-loading-rows [shape]="loadingShape()" [count]="loadingCount()" />
    } @else if (offer().error() || lacksDefinitions()) {
      <wz-notice
        [heading]="failedHeading()"
        [text]="failedText()"
        button="global.try_again"
        (action)="tryAgain()"
      />
    } @else if (isEmpty()) {
      <wz-notice
        [heading]="emptyHeading()"
        [text]="emptyText()"
        [button]="isFiltered() ? 'global.show_all' : undefined"
        (action)="showAll.emit()"
      />
    } @else {
      <ng-content />
    }
  `,
  styles: `
    :host {
      display: contents;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OfferStateComponent {
  readonly offer = input.required<Pick<ResourceRef<unknown>, 'status' | 'error' | 'reload'>>();
  readonly isEmpty = input.required<boolean>();
  readonly failedHeading = input('message.offer_failed');
  readonly failedText = input('message.offer_failed_text');
  readonly loadingShape = input<'match' | 'line'>('match');
  readonly loadingCount = input(Infinity);
  readonly emptyHeading = input('message.no_matches');
  readonly emptyText = input('message.no_matches_text');
  /** Whether nothing was found only because of a filter, which `showAll` asks to take away. */
  readonly isFiltered = input(false);
  readonly showAll = output();

  private readonly betPicks = inject(BetPickService);
  private readonly hasOdds = computed(() => this.loadingShape() === 'match');
  protected readonly lacksDefinitions = computed(() => this.hasOdds() && this.betPicks.isMissing);

  /** The first time, and when the user tries again. */
  protected readonly isLoading = computed(() => {
    const { status, error } = this.offer();
    if (status() === 'loading' || (status() === 'reloading' && error() !== undefined)) return true;
    return !error() && this.hasOdds() && !this.betPicks.isComplete && !this.betPicks.isMissing;
  });

  protected tryAgain(): void {
    if (this.offer().error()) this.offer().reload();
    this.betPicks.loadMissing();
  }
}
