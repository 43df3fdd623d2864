import { NgComponentOutlet } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  effect,
  inject,
  input,
  signal,
  Type,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { RouterLink } from '@angular/router';
import { Platform } from '@ionic/angular/platform';
import { TranslatePipe } from '@ngx-translate/core';
import radioOutline from 'icons/radio-outline.svg';
import timeOutline from 'icons/time-outline.svg';
import { LoginService } from '../../../account/login.service';
import { RoutePath } from '../../../core/navigation/route-path';
import { AuthStateService } from '../../../core/session/auth-state.service';
import { firstIdleMoment } from '../../../core/start-up-steps';
import { ViewTypeService } from '../../../core/view/view-type.service';
import { BasePage } from '../../../frame/base-page.component';
import { RouteTable } from '../../../core/navigation/route-table.service';
import { LiveFilterService } from '../../../live/filters/live-filter.service';
import { LastMinuteContainerComponent } from '../../../offer/containers/last-minute-container.component';
import { SportFilterComponent } from '../../../offer/filters/sport-filter.component';
import { LoadingRowsComponent } from '../../../offer/rows/loading-rows.component';
import { HomeBannerComponent } from './home-banner.component';
import { SectionHeadingComponent } from './section-heading.component';

/** The start page, an overview of the whole offer. */
@Component({
  selector: 'app-home',
  imports: [
    BasePage,
    HomeBannerComponent,
    LastMinuteContainerComponent,
    LoadingRowsComponent,
    NgComponentOutlet,
    RouterLink,
    SectionHeadingComponent,
    SportFilterComponent,
    TranslatePipe,
  ],
  templateUrl: './home.page.html',
  styleUrl: './home.page.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class HomePage {
  /** Why the page was opened, as its route says. */
  readonly origin = input<string>();

  protected readonly authState = inject(AuthStateService);
  protected readonly routes = inject(RouteTable);
  protected readonly viewType = inject(ViewTypeService);
  protected readonly icons = { live: radioOutline, time: timeOutline };
  protected readonly path = RoutePath;

  /** Live matches come over the socket, which starts only after the first screen; so does what shows them. */
  protected readonly liveContainer = signal<Type<unknown> | null>(null);
  private readonly banner = viewChild(HomeBannerComponent);
  private readonly lastMinute = viewChild(LastMinuteContainerComponent);
  private hasEntered = false;

  constructor() {
    inject(LiveFilterService).resetAllFilters();
    void this.showLiveContainer();
    const loginService = inject(LoginService);
    effect(() => {
      if (this.origin() === 'LOGIN' && this.viewType.isViewTypeDesktop()) void loginService.openLoginModal();
    });
    inject(Platform)
      .resume.pipe(takeUntilDestroyed())
      .subscribe(() => {
        this.reloadOfferComponents();
      });
  }

  /** The first time, the sections have just asked by themselves. */
  protected ionViewWillEnter(): void {
    if (this.hasEntered) this.reloadOfferComponents();
    this.hasEntered = true;
  }

  private async showLiveContainer(): Promise<void> {
    await firstIdleMoment();
    const { LiveContainerComponent } = await import('../../../live/live-container.component');
    this.liveContainer.set(LiveContainerComponent);
  }

  private reloadOfferComponents(): void {
    this.banner()?.setMatchesForIImages();
    this.lastMinute()?.initComponent();
  }
}
