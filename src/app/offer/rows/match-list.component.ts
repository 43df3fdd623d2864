import { ChangeDetectionStrategy, Component, computed, input, signal } from '@angular/core';
import { MatchListCategory } from '../../core/analytics/match-list';
import { inPortions } from '../../core/view/in-portions';
import { EsMatch } from '../es-match';
import { EsMatchTopComponent } from './es-match-top.component';
import { ListEndComponent } from './list-end.component';

const STEP = 20;
/** Rows that a slow phone draws without a stutter. */
const PORTION = 2;

/** Prematch matches in rows. A long list grows while the user scrolls to its end. */
@Component({
  selector: 'wz-match-list',
  imports: [EsMatchTopComponent, ListEndComponent],
  template: `
    @for (match of shown(); track match.id) {
      <wz-es-match-top
        [esMatch]="match"
        [column]="column()"
        [desktopGroups]="desktopGroups()"
        [category]="category()"
        [matchIndexFromList]="$index"
      />
    }
    @if (hasMore()) {
      <wz-list-end (reached)="loadData()" />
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

  private readonly loadStep = signal(STEP);
  private readonly wanted = computed(() => this.matches().slice(0, this.loadStep()));
  protected readonly shown = inPortions(this.wanted, PORTION);
  protected readonly hasMore = computed(() => this.wanted().length < this.matches().length);

  /** Back to the first rows, for a list that has become another one. */
  resetLoadStep(): void {
    this.loadStep.set(STEP);
  }

  protected loadData(): void {
    const isDrawn = this.shown().length === this.wanted().length;
    if (isDrawn) this.loadStep.update((step) => step + STEP);
  }
}
