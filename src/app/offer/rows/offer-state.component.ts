import { ChangeDetectionStrategy, Component, computed, input, ResourceRef } from '@angular/core';
import { NoticeComponent } from '../../frame/shared/notice.component';
import { LoadingRowsComponent } from './loading-rows.component';

/**
 * Shows what has become of a request for matches: that it is under way, that it has failed, that nothing
 * was found, or else the content given. A refresh leaves the content in view.
 */
@Component({
  selector: 'wz-offer-state',
  imports: [LoadingRowsComponent, NoticeComponent],
  template: `
    @if (isLoading()) {
      <wz-loading-rows [shape]="loadingShape()" [count]="loadingCount()" />
    } @else if (offer().error()) {
      <wz-notice
        [heading]="failedHeading()"
        [text]="failedText()"
        button="global.try_again"
        (action)="offer().reload()"
      />
    } @else if (isEmpty()) {
      <wz-notice [heading]="emptyHeading()" [text]="emptyText()" />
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

  /** The first time, and when the user tries again. */
  protected readonly isLoading = computed(() => {
    const { status, error } = this.offer();
    return status() === 'loading' || (status() === 'reloading' && error() !== undefined);
  });
}
