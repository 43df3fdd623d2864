/*
 * Draws a fixed set of grey rows without any input, and marks itself busy for assistive technology
 * while it stands in for the list.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';

/** The shape of a list of plain rows to come. */
@Component({
  selector: 'wz-loading-lines',
  template: `
    @for (line of lines; track line) {
      <div><i></i></div>
    }
  `,
  styles: `
    /* No higher than the page, so that the list which takes its place starts at the top. */
    :host {
      display: block;
      height: 100%;
      overflow: hidden;
    }

    div {
      display: flex;
      align-items: center;
      min-height: var(--vx-list-row);
      padding-inline: var(--vx-space-3);
      background: var(--vx-surface-card);
      border-bottom: 1px solid var(--vx-line);
    }

    i {
      width: 45%;
      height: 12px;
      background: var(--vx-surface-control);
      border-radius: var(--vx-radius-1);
    }
  `,
  host: { 'aria-busy': 'true' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LoadingLinesComponent {
  /**
   * Gives 0 to 11, distinct numbers that `track` can use as keys. Rows beyond the height of the
   * host are cut off.
   */
  protected readonly lines = Array.from({ length: 12 }, (_, at) => at);
}
