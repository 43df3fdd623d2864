import { ChangeDetectionStrategy, Component, ElementRef, inject, viewChild } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { RouterOutlet } from '@angular/router';
import { from, map } from 'rxjs';
import { NavService } from '../core/navigation/nav.service';
import { firstIdleMoment } from '../core/start-up-steps';
import { FooterComponent } from './footer/footer.component';
import { StartErrorService } from './start-error.service';

/** Frames every page in wide windows. The page fills the window, with the footer below it. */
@Component({
  selector: 'wz-desktop-app-layout',
  imports: [FooterComponent, RouterOutlet],
  template: `
    <div class="DESK-main-page-wrapper app-container--nested-scroll" #wrapper>
      <div class="page"><router-outlet /></div>
      <footer>
        @defer (when isFirstScreenDone()) {
          <wz-footer />
        }
      </footer>
    </div>
  `,
  styles: `
    :host {
      display: contents;
    }
    .DESK-main-page-wrapper {
      height: 100%;
      overflow: auto;
      /* The page has one of its own, and the footer follows at its end. */
      scrollbar-width: none;
    }
    .page {
      height: 100vh;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DesktopAppLayoutComponent {
  private readonly wrapper = viewChild<ElementRef<HTMLElement>>('wrapper');
  protected readonly isFirstScreenDone = toSignal(from(firstIdleMoment()).pipe(map(() => true)));

  constructor() {
    // Every layout has this bar, and asks for it only once it is drawn itself. What fails is told there.
    import('./top-bar/desktop-nav-top.component').catch(() => undefined);
    void inject(StartErrorService).show();
    // Whoever comes from the footer, or from a row above it, sees the next page from its top.
    inject(NavService)
      .getCurrentRouteUrlAsObservable()
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.wrapper()?.nativeElement.scrollTo({ top: 0 }));
  }
}
