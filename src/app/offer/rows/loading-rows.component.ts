import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { ViewTypeService } from '../../core/view/view-type.service';

/** The shape of the rows to come: matches, or lines of a menu. */
@Component({
  selector: 'wz-loading-rows',
  template: `
    @for (row of rows(); track row) {
      <div class="row"><i></i><i></i><i></i><b></b></div>
    }
  `,
  styleUrl: './loading-rows.component.css',
  host: {
    '[class.desktop]': 'viewType.isViewTypeDesktop()',
    '[class.lines]': "shape() === 'line'",
    'aria-busy': 'true',
  },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LoadingRowsComponent {
  readonly shape = input<'match' | 'line'>('match');
  /** How many rows are expected; no more than a screen holds are drawn. */
  readonly count = input(Infinity);

  protected readonly viewType = inject(ViewTypeService);
  protected readonly rows = computed(() =>
    Array.from({ length: Math.min(this.count(), 12) }, (_, row) => row),
  );
}
