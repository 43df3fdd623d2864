import { booleanAttribute, ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { GiftService } from './gift.service';

/** How many gifts the player has: blue once one of them can be used. The button around it says it to those who hear. */
@Component({
  selector: 'wz-gift-badge',
  template: `
    @if (gifts.giftState(); as state) {
      @if (state.count) {
        <span aria-hidden="true" [class.active]="state.active" [class.over-icon]="overIcon()">{{
          state.count
        }}</span>
      }
    }
  `,
  styles: `
    :host {
      display: contents;
    }

    span {
      min-width: 18px;
      padding-inline: var(--vx-space-1);
      font: var(--vx-weight-strong) 0.6875rem/1.125rem var(--vx-font);
      color: var(--vx-text);
      text-align: center;
      background: var(--vx-surface-control-hover);
      border-radius: var(--vx-radius-full);
    }

    .active {
      color: var(--vx-on-accent);
      background: var(--vx-accent);
    }

    .over-icon {
      position: absolute;
      inset-block-start: 2px;
      inset-inline-start: var(--badge-start, 24px);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GiftBadgeComponent {
  /** In the corner of the icon that stands before it, in a button that is positioned. */
  readonly overIcon = input(false, { transform: booleanAttribute });

  protected readonly gifts = inject(GiftService);
}
