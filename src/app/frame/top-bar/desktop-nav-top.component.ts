import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { RoutePath } from '../../core/route-path';
import { LogoComponent } from '../logo.component';
import { TopBar } from './top-bar';

@Component({
  selector: 'wz-desktop-nav-top',
  imports: [LogoComponent, RouterLink, TranslatePipe],
  templateUrl: './desktop-nav-top.component.html',
  styleUrl: './desktop-nav-top.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DesktopNavTopComponent {
  readonly bar = input.required<TopBar>();
  protected readonly path = RoutePath;
}
