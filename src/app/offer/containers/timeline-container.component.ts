import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  input,
  output,
  viewChild,
} from '@angular/core';
import { MatchListCategory } from '../../core/analytics/match-list';
import { LoadStateComponent } from '../../core/ui/load-state.component';
import { EsMatch } from '../es-match';
import { MatchListComponent } from '../rows/match-list.component';

/** Matches that its page has chosen. */
@Component({
  selector: 'wz-timeline-container',
  imports: [LoadStateComponent, MatchListComponent],
  template: `
    <wz-load-state
      [isEmpty]="matches().length === 0"
      emptyHeading="no_matches_for_selected_filter"
      [emptyText]="emptyText()"
      [isFiltered]="isFiltered()"
      (showAll)="showAll.emit()"
    >
      <wz-match-list
        [matches]="matches()"
        [choice]="choice()"
        [isMixed]="isMixed()"
        [column]="column()"
        [category]="category"
      />
    </wz-load-state>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TimelineContainerComponent {
  readonly matches = input.required<EsMatch[]>();
  readonly column = input(1);
  /** What the list is of: with another value it starts again from its first rows. */
  readonly choice = input<unknown>();
  /** Whether the matches can be of several sports. */
  readonly isMixed = input(false);
  readonly emptyText = input('message.no_matches_text');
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
