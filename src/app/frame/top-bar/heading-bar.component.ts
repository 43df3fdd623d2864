import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import chevronBackOutline from 'icons/chevron-back-outline.svg';
import { NavService } from '../../core/navigation/nav.service';
import { RoutePath } from '../../core/navigation/route-path';
import { WayBack } from '../../core/navigation/way-back';
import { Layers } from '../../core/overlays/layers';
import { IconComponent } from '../../core/ui/icon.component';

/** The top bar of the user's own pages: the way back, and what the page is. */
@Component({
  selector: 'wz-heading-bar',
  imports: [IconComponent, RouterLink, TranslatePipe],
  template: `
    <button type="button" class="icon-button" [attr.aria-label]="'global.back' | translate" (click)="back()">
      <wz-icon [svg]="icon" />
    </button>
    <a [routerLink]="home">{{ heading() | translate }}</a>
    <ng-content />
  `,
  styleUrl: './heading-bar.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class HeadingBarComponent {
  /** A text key. */
  readonly heading = input.required<string>();

  /** Where the way back leads when there is no page before. The player's own pages have the profile above them all. */
  readonly firstPage = input<string>();

  private readonly layers = inject(Layers);
  private readonly nav = inject(NavService);
  private readonly wayBack = inject(WayBack);
  protected readonly icon = chevronBackOutline;
  protected readonly home = RoutePath.HOME;

  /** What lies over the page below this bar closes first. */
  protected back(): void {
    if (this.layers.count > 0) void this.layers.closeTop();
    else void this.wayBack.go({ path: this.firstPage() ?? this.pageAbove() });
  }

  private pageAbove(): string {
    const { nav } = this;
    const isBelowProfile =
      nav.currentOf(RoutePath.FINISH_REGISTRATION) !== null ||
      (nav.isProfileSelected() && nav.currentOf(RoutePath.USER_PROFILE) === null);
    return isBelowProfile ? RoutePath.USER_PROFILE : RoutePath.HOME;
  }
}
