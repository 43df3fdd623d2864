import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  input,
  output,
  viewChild,
} from '@angular/core';
import { MatchListCategory } from '../../analytics/match-list';
import { NoticeComponent } from '../../core/ui/notice.component';
import { EsMatch } from '../es-match';
import { MatchListComponent } from '../rows/match-list.component';

/** Matches that its page has chosen. */
@Component({
  selector: 'wz-timeline-container',
  imports: [MatchListComponent, NoticeComponent],
  template: `
    @if (matches().length > 0) {
      <wz-match-list [matches]="matches()" [column]="column()" [category]="category" />
    } @else {
      <wz-notice
        heading="no_matches_for_selected_filter"
        text="message.no_matches_text"
        [button]="isFiltered() ? 'global.show_all' : undefined"
        (action)="showAll.emit()"
      />
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TimelineContainerComponent {
  readonly matches = input.required<EsMatch[]>();
  readonly column = input(1);
  /** Whether there are none only because of a filter, which `showAll` asks to take away. */
  readonly isFiltered = input(false, { transform: booleanAttribute });
  readonly showAll = output();

  protected readonly category = MatchListCategory.TIMELINE;
  private readonly list = viewChild(MatchListComponent);

  /** Back to the first rows, for a list that has become another one. */
  resetLoadStep(): void {
    this.list()?.resetLoadStep();
  }
}
