/*
 * Draws empty rows in place of matches still to come, in the columns that real rows would use. The
 * caller gives the number of rows; the number of markets follows the view type and the measured
 * room.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { ViewTypeService } from '../../core/view/view-type.service';
import { MarketsInRow } from './markets-in-row';

/** The shape of the matches to come. */
@Component({
  selector: 'wz-loading-rows',
  template: `
    @for (row of rows(); track row) {
      <div class="row">
        <i></i><i></i><i></i>
        @for (market of markets(); track market) {
          <b></b>
        }
      </div>
    }
  `,
  styleUrl: './loading-rows.component.css',
  host: {
    '[class.desktop]': 'viewType.isViewTypeDesktop()',
    '[style.--market-width]': 'inRow.sharedWidth()',
    'aria-busy': 'true',
  },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LoadingRowsComponent {
  /** How many rows are expected; no more than a screen holds are drawn. */
  readonly count = input(Infinity);

  protected readonly inRow = inject(MarketsInRow);
  protected readonly viewType = inject(ViewTypeService);
  /**
   * Without the cap, the default of Infinity would ask for an endless array. A count of 3 stays 3.
   */
  protected readonly rows = computed(() => upTo(Math.min(this.count(), 12)));
  protected readonly markets = computed(() =>
    upTo(this.viewType.isViewTypeDesktop() ? this.inRow.count() : 1),
  );
}

/**
 * Distinct numbers, so they can serve as track keys: upTo(3) gives [0, 1, 2].
 */
const upTo = (count: number): number[] => Array.from({ length: count }, (_, at) => at);
