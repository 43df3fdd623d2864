/*
 * Draws the name of a field and an optional icon as a layer over the field. The layer lets clicks
 * through to the field below and is positioned absolutely, so an element around it has to be the
 * positioned one. It is hidden from screen readers, so the field must carry its name itself, as
 * `wz-field` does with its `aria-label`. The owner decides on the mark; here it is just turned
 * into an icon and a class.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import alertCircleOutline from 'icons/alert-circle-outline.svg';
import checkmarkOutline from 'icons/checkmark-outline.svg';
import chevronDownOutline from 'icons/chevron-down-outline.svg';
import lockClosedOutline from 'icons/lock-closed-outline.svg';
import { IconComponent } from '../ui/icon.component';

/**
 * The keys serve as class names too: `good` and `wrong` have colours of their own in the styles,
 * while `locked` and `choice` keep the muted one. Renaming a key means renaming its class.
 */
const MARKS = {
  good: checkmarkOutline,
  wrong: alertCircleOutline,
  locked: lockClosedOutline,
  choice: chevronDownOutline,
};

/**
 * Taken from the keys, so a new icon in `MARKS` is accepted as a mark at once.
 */
export type FieldMark = keyof typeof MARKS;

/** Lies over a field of a long form: its name above the value, and at the end how the value stands. */
@Component({
  selector: 'wz-field-name',
  imports: [IconComponent, TranslatePipe],
  template: `
    <span>{{ label() | translate }}</span>
    @if (icon(); as icon) {
      <wz-icon [class]="mark()" [svg]="icon" />
    }
  `,
  styles: `
    :host {
      position: absolute;
      inset: 0 0 auto;
      /* Above the kit's field. */
      z-index: 3;
      display: flex;
      gap: var(--vx-space-2);
      align-items: center;
      justify-content: space-between;
      height: calc(22px + 1.875rem);
      padding-inline: 14px 12px;
      pointer-events: none;
    }

    span {
      align-self: start;
      padding-top: 7px;
      overflow: hidden;
      text-overflow: ellipsis;
      font: var(--vx-weight-text) 0.6875rem/0.875rem var(--vx-font);
      color: var(--vx-text-3);
      white-space: nowrap;
    }

    wz-icon {
      font-size: 1.25rem;
      color: var(--vx-text-3);
    }

    .good {
      color: var(--vx-positive);
    }

    .wrong {
      color: var(--vx-negative);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { 'aria-hidden': 'true' },
})
export class FieldNameComponent {
  /** A text key. */
  readonly label = input.required<string>();
  /**
   * Null shows the name alone.
   */
  readonly mark = input<FieldMark | null>(null);

  protected readonly icon = computed(() => {
    const mark = this.mark();
    // Passes null on, which makes the template leave the icon out.
    return mark && MARKS[mark];
  });
}
