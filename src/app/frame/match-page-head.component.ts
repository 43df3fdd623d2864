/*
 * Lays out whatever the parent puts inside it in a bar, and adds a back button in the desktop
 * view. Where there is neither button nor content, the `div:empty` rule hides the bar, which would
 * otherwise show as a strip of padding and border. That rule needs a `div` without elements or
 * text; the comment nodes that Angular leaves behind don't count.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import chevronBackOutline from 'icons/chevron-back-outline.svg';
import { WayBack } from '../core/navigation/way-back';
import { IconComponent } from '../core/ui/icon.component';
import { ViewTypeService } from '../core/view/view-type.service';

/** Stands above the markets of a match, with the way back where no bar has it. */
@Component({
  selector: 'wz-match-page-head',
  imports: [IconComponent, TranslatePipe],
  template: `
    <div>
      @if (viewType.isViewTypeDesktop()) {
        <button
          type="button"
          class="icon-button"
          [attr.aria-label]="'global.back' | translate"
          (click)="wayBack.go()"
        >
          <wz-icon [svg]="icon" />
        </button>
      }
      <ng-content />
    </div>
  `,
  styles: `
    :host {
      display: block;
    }
    div {
      display: flex;
      gap: var(--vx-space-3);
      padding: 10px var(--vx-space-3) 0;
      background: var(--vx-surface-card);
      border-bottom: 1px solid var(--vx-line);
    }
    div:empty {
      display: none;
    }
    .icon-button {
      flex: none;
      font-size: 20px;
    }
    :host-context(wz-desktop-app-layout) div {
      margin-bottom: var(--vx-space-2);
      border: 0;
      border-radius: var(--vx-radius-3);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MatchPageHeadComponent {
  protected readonly icon = chevronBackOutline;
  protected readonly viewType = inject(ViewTypeService);
  /**
   * Decides where the button leads; the template just calls `go()`.
   */
  protected readonly wayBack = inject(WayBack);
}
