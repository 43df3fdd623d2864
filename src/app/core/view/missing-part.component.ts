/*
 * Draws a fixed alert with a reload button while the signal of MissingPartHandler is true. The
 * component keeps no state of its own: the template reads the handler's signal, which is enough to
 * redraw it under OnPush. The handler only ever sets that signal to true, so the alert, once
 * shown, stays until the page is loaded anew.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { MissingPartHandler } from './missing-part-handler';

/** Says that something on the page will not work, and offers the way out. */
@Component({
  selector: 'wz-missing-part',
  imports: [TranslatePipe],
  template: `
    @if (isPartMissing()) {
      <div role="alert">
        {{ 'message.part_missing' | translate }}
        <button type="button" (click)="reloadPage()">{{ 'global.try_again' | translate }}</button>
      </div>
    }
  `,
  styles: `
    div {
      position: fixed;
      inset: calc(env(safe-area-inset-top) + var(--vx-top-bar) + var(--vx-space-2)) var(--vx-space-2) auto;
      z-index: 1;
      display: flex;
      align-items: center;
      justify-content: space-between;
      gap: var(--vx-space-3);
      max-width: 480px;
      min-height: 48px;
      margin-inline: auto;
      padding-inline-start: var(--vx-space-4);
      color: var(--vx-on-warning-soft);
      background: var(--vx-warning-soft);
      border-radius: var(--vx-radius-2);
      box-shadow: var(--vx-shadow-2);
    }
    button {
      flex: none;
      min-height: var(--vx-touch);
      padding-inline: var(--vx-space-4);
      font: var(--vx-weight-strong) var(--vx-type-body) var(--vx-font);
      color: inherit;
      background: none;
      border: 0;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MissingPartComponent {
  protected readonly isPartMissing = inject(MissingPartHandler).isPartMissing;

  /**
   * A full reload rather than a navigation in the router: it starts the client again, with a new
   * handler whose signal is false.
   */
  protected reloadPage(): void {
    location.reload();
  }
}
