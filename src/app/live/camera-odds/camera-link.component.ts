/*
 * Renders a link to the camera route, or nothing while the camera is not on offer. The template
 * asks `isOffered` first, which needs both a phone view and the flag of `CameraOffer`, and only
 * then lets `banner` pick the wide text link or the icon link. Both are signals read by the
 * template, so the link appears by itself under OnPush once the partner's script has loaded.
 */
import { booleanAttribute, ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import chevronForward from 'icons/chevron-forward-outline.svg';
import tvOutline from 'icons/tv-outline.svg';
import { RoutePath } from '../../core/navigation/route-path';
import { IconComponent } from '../../core/ui/icon.component';
import { ViewTypeService } from '../../core/view/view-type.service';
import { CameraOffer } from './camera-offer';

/** Leads to the camera, while there is one: as a button of a bar, or as a `banner` that says what it is for. */
@Component({
  selector: 'wz-camera-link',
  imports: [IconComponent, RouterLink, TranslatePipe],
  template: `
    @if (isOffered()) {
      @if (banner()) {
        <a class="snap-odds-banner" [routerLink]="path">
          <wz-icon class="snap-odds-banner--icon" [svg]="tvIcon" />
          <span>
            <strong>{{ 'camera.find' | translate }}</strong>
            {{ 'camera.find_text' | translate }}
          </span>
          <wz-icon [svg]="arrowIcon" />
        </a>
      } @else {
        <a class="icon-button" [routerLink]="path" [attr.aria-label]="'camera.find' | translate">
          <wz-icon [svg]="tvIcon" />
        </a>
      }
    }
  `,
  styleUrl: './camera-link.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CameraLinkComponent {
  /**
   * The transform makes the bare attribute `banner` count as true, since an empty string becomes
   * true, while the text "false" becomes false.
   */
  readonly banner = input(false, { transform: booleanAttribute });

  private readonly camera = inject(CameraOffer);
  private readonly viewType = inject(ViewTypeService);

  /**
   * A template reaches only members of its class, so the route and the imported icons are handed
   * on through fields.
   */
  protected readonly path = RoutePath.SNAP_ODDS;
  protected readonly tvIcon = tvOutline;
  protected readonly arrowIcon = chevronForward;
  /** A desktop has no camera to point. */
  protected readonly isOffered = computed(() => this.viewType.isViewTypeMobile() && this.camera.isOffered());
}
