import { ChangeDetectionStrategy, Component, computed, input, signal } from '@angular/core';
import { MatchListCategory } from '../../core/analytics/match-list';
import { EsMatch } from '../es-match';
import { EsMatchTopComponent } from './es-match-top.component';
import { ListEndComponent } from './list-end.component';

const STEP = 20;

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
    @if (shown().length < matches().length) {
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
  protected readonly shown = computed(() => this.matches().slice(0, this.loadStep()));

  /** Back to the first rows, for a list that has become another one. */
  resetLoadStep(): void {
    this.loadStep.set(STEP);
  }

  protected loadData(): void {
    this.loadStep.update((step) => step + STEP);
  }
}
