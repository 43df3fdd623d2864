import { ChangeDetectionStrategy, Component, inject, input, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import informationCircleOutline from 'icons/information-circle-outline.svg';
import { IconComponent } from '../../core/view/icon.component';
import { ViewTypeService } from '../../core/view/view-type.service';

/** The note about a match: a tap opens it on a phone, the pointer or the focus on the desktop. */
@Component({
  selector: 'wz-match-info',
  imports: [IconComponent, TranslatePipe],
  template: `
    <button
      type="button"
      class="action"
      [attr.aria-label]="'match.info' | translate"
      [attr.aria-expanded]="isOpen()"
      (click)="viewType.isViewTypeMobile() && isOpen.set(!isOpen())"
      (mouseenter)="follow(true)"
      (mouseleave)="follow(false)"
      (focus)="follow(true)"
      (blur)="follow(false)"
    >
      <wz-icon [svg]="icon" />
    </button>
    @if (isOpen()) {
      <button type="button" class="card" (click)="isOpen.set(false)">{{ text() }}</button>
    }
  `,
  styleUrl: './row-action.css',
  styles: `
    /* Lies over the names of its row. */
    .card {
      position: absolute;
      inset: var(--vx-space-1) var(--vx-space-3) auto;
      z-index: 1;
      min-height: 60px;
      max-height: calc(100% - 2 * var(--vx-space-1));
      padding: var(--vx-space-2) var(--vx-space-3);
      overflow: auto;
      font: var(--vx-weight-text) var(--vx-type-label) var(--vx-font);
      color: var(--vx-text);
      text-align: start;
      background: var(--vx-surface-overlay);
      border: 0;
      border-radius: var(--vx-radius-2);
      box-shadow: var(--vx-shadow-1);
    }
    /* Or it would take the pointer from the icon that opened it. */
    :host-context(.desktop) .card {
      inset-inline-end: auto;
      pointer-events: none;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MatchInfoComponent {
  readonly text = input.required<string>();

  protected readonly viewType = inject(ViewTypeService);
  protected readonly icon = informationCircleOutline;
  protected readonly isOpen = signal(false);

  protected follow(isPointedAt: boolean): void {
    if (this.viewType.isViewTypeDesktop()) this.isOpen.set(isPointedAt);
  }
}
