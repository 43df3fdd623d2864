/*
 * Shows a translated line with a button beside it, and passes a tap on to the parent, which does
 * the actual work. As a status region it can be read out by a screen reader without taking the
 * focus. The notice doesn't hide itself after a tap; it stays until the parent removes it.
 */
import { ChangeDetectionStrategy, Component, ElementRef, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { keepFocusNear } from '../overlays/focus';

/** Says that more may have happened than is in view. Where it comes late it stands last, so that nothing moves. */
@Component({
  selector: 'wz-stale-notice',
  imports: [TranslatePipe],
  template: `
    <span>{{ text() | translate }}</span>
    <button type="button" (click)="act()">{{ button() | translate }}</button>
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      min-height: 48px;
      padding-inline-start: var(--vx-space-3);
      color: var(--vx-on-warning-soft);
      background: var(--vx-warning-soft);
    }
    /* With larger type, the button goes below it. */
    span {
      flex: 1 1 10rem;
    }
    button {
      flex: none;
      margin-inline-start: auto;
      min-height: var(--vx-touch);
      padding-inline: var(--vx-space-3);
      font: var(--vx-weight-strong) var(--vx-type-body) var(--vx-font);
      color: inherit;
      background: none;
      border: 0;
    }
  `,
  host: { role: 'status' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class StaleNoticeComponent {
  /** Text keys. */
  readonly text = input.required<string>();
  /**
   * A text key as well, used when the parent names no other.
   */
  readonly button = input('global.try_again');
  readonly action = output();

  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  protected act(): void {
    // Done while the button still exists: the parent may drop the notice in response to `action`,
    // and the focus would go with it.
    keepFocusNear(this.host, 'section, ion-content');
    this.action.emit();
  }
}
