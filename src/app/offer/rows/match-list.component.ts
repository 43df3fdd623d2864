import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { MatchListCategory } from '../../core/analytics/match-list';
import { growingList } from '../../core/view/growing-list';
import { EsMatch } from '../es-match';
import { EsMatchTopComponent } from './es-match-top.component';
import { ListEndComponent } from './list-end.component';

/** Prematch matches in rows. A long list grows while the user scrolls to its end. */
@Component({
  selector: 'wz-match-list',
  imports: [EsMatchTopComponent, ListEndComponent],
  template: `
    @for (match of list.shown(); track match.id) {
      <wz-es-match-top
        [esMatch]="match"
        [column]="column()"
        [desktopGroups]="desktopGroups()"
        [category]="category()"
        [matchIndexFromList]="$index"
      />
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
export class MatchListComponent {
  readonly matches = input.required<EsMatch[]>();
  readonly column = input(1);
  readonly desktopGroups = input(3);
  readonly category = input.required<MatchListCategory>();

  protected readonly list = growingList(this.matches);

  /** Back to the first rows, for a list that has become another one. */
  resetLoadStep(): void {
    this.list.reset();
  }
}
