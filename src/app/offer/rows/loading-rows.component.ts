import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { ViewTypeService } from '../../core/view/view-type.service';

/** The shape of the match rows to come. */
@Component({
  selector: 'wz-loading-rows',
  template: `
    @for (row of rows; track row) {
      <div class="row"><i></i><i></i><i></i><b></b></div>
    }
  `,
  styleUrl: './loading-rows.component.css',
  host: { '[class.desktop]': 'viewType.isViewTypeDesktop()', 'aria-busy': 'true' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LoadingRowsComponent {
  protected readonly viewType = inject(ViewTypeService);
  protected readonly rows = Array.from({ length: 12 }, (_, row) => row);
}
