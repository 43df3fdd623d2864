/*
 * Lays out a bar with a back button, a heading, whatever content the parent projects, and the
 * full-screen button at the end. It keeps no state: the heading comes in, the tap on back goes
 * out, and the full-screen button looks after itself, leaving no gap where it shows nothing.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import chevronBackOutline from 'icons/chevron-back-outline.svg';
import { FullScreenButtonComponent } from './full-screen-button.component';
import { IconComponent } from './icon.component';

/** Above what fills the rest of the screen, such as a game: the way back, its name, and the whole screen for it. */
@Component({
  selector: 'wz-slim-bar',
  imports: [FullScreenButtonComponent, IconComponent, TranslatePipe],
  template: `
    <button
      type="button"
      class="icon-button"
      [attr.aria-label]="'global.back' | translate"
      (click)="back.emit()"
    >
      <wz-icon [svg]="icon" />
    </button>
    <h1>{{ heading() }}</h1>
    <ng-content />
    <wz-full-screen-button />
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      min-height: var(--vx-touch);
      padding-inline: var(--vx-space-1);
      background: var(--vx-surface-bar);
      border-bottom: 1px solid var(--vx-line);
    }

    h1 {
      flex: 1;
      margin: 0;
      overflow: hidden;
      text-overflow: ellipsis;
      font: var(--vx-weight-name) var(--vx-type-body) var(--vx-font);
      white-space: nowrap;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SlimBarComponent {
  /**
   * With null or nothing the `h1` stays, empty, and still takes the free width, so the buttons
   * keep to their ends.
   */
  readonly heading = input<string | null>();
  /**
   * The bar doesn't navigate; the parent decides where back leads.
   */
  readonly back = output();
  protected readonly icon = chevronBackOutline;
}
