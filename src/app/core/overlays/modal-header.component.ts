/*
 * Lays out a modal's title, the projected content and an optional close button in one row. The
 * button only emits an event, so the parent has to dismiss the modal itself.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import closeOutline from 'icons/close-outline.svg';
import { IconComponent } from '../ui/icon.component';

/** The bar on top of a modal. What it holds stands between its title and the way out. */
@Component({
  selector: 'wz-modal-header',
  imports: [IconComponent, TranslatePipe],
  template: `
    <h2>{{ title() }}</h2>
    <ng-content />
    @if (isClosable()) {
      <button
        type="button"
        class="icon-button"
        [attr.aria-label]="'global.close' | translate"
        (click)="closed.emit()"
      >
        <wz-icon [svg]="icon" />
      </button>
    }
  `,
  styles: `
    :host {
      display: flex;
      flex: none;
      align-items: center;
      gap: var(--vx-space-2);
      min-height: var(--vx-top-bar);
      padding-inline: var(--vx-space-4) var(--vx-space-1);
      background: var(--vx-surface-bar);
      border-bottom: 1px solid var(--vx-line);
    }

    h2 {
      padding-block: var(--vx-space-2);
      margin: 0;
      font: var(--vx-weight-strong) var(--vx-type-title) var(--vx-font);
    }

    button {
      margin-inline-start: auto;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ModalHeaderComponent {
  /**
   * Shown as it is, without the translate pipe: pass a finished text, not a text key.
   */
  readonly title = input.required<string>();
  /**
   * When false, the button isn't rendered at all, so `closed` never emits.
   */
  readonly isClosable = input(true);
  /**
   * Carries no value and closes nothing by itself.
   */
  readonly closed = output();

  protected readonly icon = closeOutline;
}
