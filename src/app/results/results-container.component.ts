import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { growingList } from '../core/view/growing-list';
import { ListEndComponent } from '../offer/rows/list-end.component';
import type { ResultRow } from './result-row';
import { ResultsMatchTopComponent } from './results-match-top.component';

/** The results of one sport. A long list grows while the user scrolls to its end. */
@Component({
  selector: 'wz-results-container',
  imports: [ListEndComponent, ResultsMatchTopComponent],
  template: `
    @for (row of list.shown(); track row.id) {
      <wz-results-match-top [esMatch]="row" [matchIndexFromList]="$index" />
    }
    @if (list.hasMore()) {
      <wz-list-end (reached)="list.grow()" />
    }
  `,
  styles: `
    :host {
      display: block;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ResultsContainerComponent {
  readonly results = input.required<readonly ResultRow[]>();
  /** What the list is of: with another value it starts again from its first rows. */
  readonly choice = input<unknown>();

  protected readonly list = growingList(
    computed(() => [...this.results()]),
    { choice: this.choice, atOnce: 10 },
  );
}
