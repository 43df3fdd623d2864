/*
 * Renders an icon button that says whether a note should be open, but draws no note itself. The
 * state is a two-way model shared with the parent. Clicks toggle it in the mobile view; hover and
 * focus set it in the desktop view, where a click does nothing.
 */
import { ChangeDetectionStrategy, Component, inject, model } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import informationCircleOutline from 'icons/information-circle-outline.svg';
import { IconComponent } from '../../core/ui/icon.component';
import { ViewTypeService } from '../../core/view/view-type.service';

/** Opens the note about a match: by a tap on a phone, by the pointer or the focus on the desktop. */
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
  `,
  styleUrl: './row-action.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MatchInfoComponent {
  readonly isOpen = model.required<boolean>();

  protected readonly viewType = inject(ViewTypeService);
  protected readonly icon = informationCircleOutline;

  /**
   * Has to ignore phones: a tap there can also send mouseenter and focus before the click, whose
   * toggle would then close the note again.
   */
  protected follow(isPointedAt: boolean): void {
    if (this.viewType.isViewTypeDesktop()) this.isOpen.set(isPointedAt);
  }
}
