/*
 * Offers one icon button at a time, to leave the full screen or to enter it, or no button at all.
 * The clicks go straight to the device functions and change nothing here; the icon turns only when
 * the document reports a change. The state is asked before `canOpen`, so the way out is shown even
 * where opening isn't offered.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import contractOutline from 'icons/contract-outline.svg';
import expandOutline from 'icons/expand-outline.svg';
import { fromEvent, map, merge } from 'rxjs';
import {
  closeFullscreen,
  fullscreenChanges,
  hasFullscreen,
  isFullScreen,
  openFullscreen,
} from '../device/full-screen';
import { UtilsService } from '../device/utils.service';
import { IconComponent } from './icon.component';

/** Gives the client the whole screen, or takes it back. Stays away where there is no such thing. */
@Component({
  selector: 'wz-full-screen-button',
  imports: [IconComponent, TranslatePipe],
  template: `
    @if (isFullScreen()) {
      <button
        type="button"
        class="icon-button"
        [attr.aria-label]="'casino.close_full_screen' | translate"
        (click)="close()"
      >
        <wz-icon [svg]="icons.close" />
      </button>
    } @else if (canOpen) {
      <button
        type="button"
        class="icon-button"
        [attr.aria-label]="'casino.open_full_screen' | translate"
        (click)="open()"
      >
        <wz-icon [svg]="icons.open" />
      </button>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FullScreenButtonComponent {
  private readonly utils = inject(UtilsService);
  protected readonly icons = { open: expandOutline, close: contractOutline };
  /**
   * Held as fields because a template reaches only members of its class.
   */
  protected readonly open = openFullscreen;
  protected readonly close = closeFullscreen;

  /**
   * The start value is read directly, since no event tells of a screen that was already full. The
   * events only say that something changed; `isFullScreen` is asked anew after each.
   */
  protected readonly isFullScreen = toSignal(
    merge(...fullscreenChanges.map((name) => fromEvent(document, name))).pipe(map(isFullScreen)),
    { initialValue: isFullScreen() },
  );
  /** An iPhone has none, and the phone app fills the screen anyway. */
  protected readonly canOpen = hasFullscreen() && !this.utils.isApplication() && !this.utils.isPlatformIos();
}
