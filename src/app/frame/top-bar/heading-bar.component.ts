import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import chevronBackOutline from 'icons/chevron-back-outline.svg';
import { RoutePath } from '../../core/navigation/route-path';
import { IconComponent } from '../../core/ui/icon.component';
import { WayBack } from '../../core/navigation/way-back';

/** The top bar of the user's own pages: the way back, and what the page is. */
@Component({
  selector: 'wz-heading-bar',
  imports: [IconComponent, RouterLink, TranslatePipe],
  template: `
    <button
      type="button"
      class="icon-button"
      [attr.aria-label]="'global.back' | translate"
      (click)="wayBack.go()"
    >
      <wz-icon [svg]="icon" />
    </button>
    <a [routerLink]="home">{{ heading() | translate }}</a>
  `,
  styleUrl: './heading-bar.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class HeadingBarComponent {
  /** A text key. */
  readonly heading = input.required<string>();

  protected readonly wayBack = inject(WayBack);
  protected readonly icon = chevronBackOutline;
  protected readonly home = RoutePath.HOME;
}
