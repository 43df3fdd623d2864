/*
 * Draws a button that opens the dialog with the player's gifts, either as a bare icon or with its
 * title beside it. The number of gifts comes from the signal of the shared gift service, so the
 * label follows each change of the list without a call from here. With three gifts the label is
 * the title and "(3)"; a count of 0 is left out. The button itself asks for no gifts.
 */
import { booleanAttribute, ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import giftOutline from 'icons/gift-outline.svg';
import { ModalId } from '../../core/overlays/modal-id';
import { oneAtATime } from '../../core/overlays/one-at-a-time';
import { Overlays } from '../../core/overlays/overlays.service';
import { IconComponent } from '../../core/ui/icon.component';
import { GiftBadgeComponent } from './gift-badge.component';
import { GiftService } from './gift.service';

/** The way to the player's gifts, wherever there is one. */
@Component({
  selector: 'wz-gifts-button',
  imports: [GiftBadgeComponent, IconComponent, TranslatePipe],
  template: `
    <button
      type="button"
      [class]="named() ? 'named' : 'icon-button'"
      [attr.aria-label]="
        ('gifts.title' | translate) + (gifts.giftState().count ? ' (' + gifts.giftState().count + ')' : '')
      "
      (click)="openGiftsModal()"
    >
      <wz-icon [svg]="icon" />
      @if (named()) {
        {{ 'gifts.title' | translate }}
      }
      <wz-gift-badge [overIcon]="!named()" />
    </button>
  `,
  styles: `
    .icon-button {
      position: relative;
    }

    .named {
      display: flex;
      gap: var(--vx-space-2);
      align-items: center;
      min-height: var(--vx-touch);
      padding-inline: var(--vx-space-3);
      font: var(--vx-weight-strong) var(--vx-type-body) var(--vx-font);
      color: var(--vx-text);
      background: var(--vx-surface-control);
      border: 0;
      border-radius: var(--vx-radius-2);
    }

    .named wz-icon {
      font-size: 1.25rem;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GiftsButtonComponent {
  /** Says what it is, where there is room. */
  readonly named = input(false, { transform: booleanAttribute });

  private readonly overlays = inject(Overlays);
  /**
   * Its count is 0 until the gifts have been loaded, and again after a sign-out, so the label is
   * then the title alone.
   */
  protected readonly gifts = inject(GiftService);
  /**
   * A template reaches only members of its class, so the imported picture needs a field.
   */
  protected readonly icon = giftOutline;

  protected readonly openGiftsModal = oneAtATime(async () => {
    // The dialog's code is imported upon the click, so it needn't be loaded to draw the button.
    // The dialog dismisses itself by the same id, so the two have to agree.
    await this.overlays.modal(async () => (await import('./gifts-modal.component')).GiftsModalComponent, {
      id: ModalId.gifts,
      name: 'gifts.title',
      cssClass: 'custom-modal custom-modal-gifts',
    });
  });
}
