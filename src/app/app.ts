/*
 * Draws nothing until the initializer reports that it is ready, then either the page for blocked
 * access or the shell that fits the view type. The constructor starts the initializer and from
 * then on hands the address of each finished navigation to NavService. The host gets its "started"
 * class once a first page has entered or access is blocked, and the question about cookies waits
 * for the same signal.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { NavigationEnd, Router } from '@angular/router';
import { IonApp } from '@ionic/angular/ion-app';
import { TranslateService } from '@ngx-translate/core';
import { filter, fromEvent, map, take } from 'rxjs';
import { BlockedAccessPage } from './_pages/outside/blocked-access/blocked-access.page';
import { AppLoadService } from './core/config/app-load.service';
import { ConsentQuestion } from './core/consent/consent-question';
import { CookieConsentComponent } from './core/consent/cookie-consent.component';
import { InitializerService } from './core/initializer.service';
import { MetaService } from './core/texts/meta.service';
import { keepPageBehind } from './core/view/keep-page-behind';
import { MissingPartComponent } from './core/view/missing-part.component';
import { ViewTypeService } from './core/view/view-type.service';
import { ComponentLoader, ViewTypeSwitchComponent } from './core/view/view-type-switch.component';
import { DesktopAppLayoutComponent } from './frame/desktop-app-layout.component';
import { MobileAppLayoutComponent } from './frame/mobile-app-layout.component';
import { NavService } from './core/navigation/nav.service';

/** Shows the desktop or the mobile shell once the client has started. */
@Component({
  selector: 'app-root',
  imports: [BlockedAccessPage, CookieConsentComponent, IonApp, MissingPartComponent, ViewTypeSwitchComponent],
  template: `
    @if (ready()) {
      <!-- First, or the keyboard would have to pass every list on its way there. -->
      @if (language()) {
        <wz-missing-part />
        @if (hasStarted() && isOpenCookiesModal()) {
          <!-- Not loaded apart: content blockers refuse a file of that name. -->
          <wz-cookies-consent-modal (closeModal$)="isOpenCookiesModal.set(false)" />
        }
      }
      @if (isBlocked()) {
        <!-- Whatever the address: no bar, menu or open modal of a shell may lead to the offer. -->
        <ion-app>
          @defer (on immediate) {
            <wz-blocked-access />
          }
        </ion-app>
      } @else {
        <!-- Around both shells: alerts and modals open in it, and outlast a change of shell. -->
        <ion-app [class.DESK--app]="viewType.isViewTypeDesktop()" [class.no-texts]="!language()">
          <wz-view-type-switch [desktop]="desktopShell" [mobile]="mobileShell" />
        </ion-app>
      }
    }
  `,
  host: { '[class.started]': 'hasStarted()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AppComponent {
  private readonly initializer = inject(InitializerService);
  /**
   * Undefined until the first answer arrives, which the template treats like false.
   */
  protected readonly ready = toSignal(this.initializer.isReady());
  /**
   * Listening in the capture phase lets the document notice the event although Ionic sends it to
   * the page's element without bubbling. One event is enough: the listener then goes, and the
   * value stays true.
   */
  private readonly isPageOpen = toSignal(
    fromEvent(document, 'ionViewDidEnter', { capture: true }).pipe(
      take(1),
      map(() => true),
    ),
  );
  private readonly appLoad = inject(AppLoadService);
  /**
   * Also ends the wait in hasStarted, which would otherwise need an Ionic page to enter.
   */
  protected readonly isBlocked = computed(() => !!this.appLoad.restrictedCountry);
  /** Until then, the start page's cover stays in view. */
  protected readonly hasStarted = computed(() => this.isPageOpen() || this.isBlocked());
  protected readonly viewType = inject(ViewTypeService);
  protected readonly language = inject(TranslateService).currentLang;
  // Not loaded apart: they are small, and must be there to tell that the line is down.
  protected readonly desktopShell: ComponentLoader = () => Promise.resolve(DesktopAppLayoutComponent);
  /**
   * The switch takes loaders that return a promise, so a class that is already here is wrapped in
   * a resolved one.
   */
  protected readonly mobileShell: ComponentLoader = () => Promise.resolve(MobileAppLayoutComponent);

  /**
   * This is the service's own signal and not a copy: when the template sets it to false on
   * closing, everyone who reads it there sees the change.
   */
  protected readonly isOpenCookiesModal = inject(ConsentQuestion).isOpen;

  constructor() {
    this.initializer.initialize();
    inject(MetaService).updateMetaTags();

    // Fetched here because inject works while the constructor runs, but not later inside the
    // subscriber.
    const nav = inject(NavService);
    const router = inject(Router);
    keepPageBehind(router);
    // Takes the address after redirects, so opening the bare root reports "/home" and not "/". A
    // navigation that is cancelled or fails sends no NavigationEnd and leaves the last address in
    // place. The subscription may last as long as the application, since this is its root
    // component.
    router.events
      .pipe(filter((event) => event instanceof NavigationEnd))
      .subscribe(({ urlAfterRedirects }) => {
        nav.updateCurrentRouteUrl(urlAfterRedirects);
      });
  }
}
