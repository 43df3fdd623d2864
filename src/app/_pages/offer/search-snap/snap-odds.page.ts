import {
  afterRenderEffect,
  ChangeDetectionStrategy,
  Component,
  computed,
  ElementRef,
  inject,
  signal,
  untracked,
  viewChild,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslateService } from '@ngx-translate/core';
import { WayBack } from '../../../core/navigation/way-back';
import { Load, LoadStateComponent } from '../../../core/ui/load-state.component';
import { pageShown } from '../../../core/view/while-shown';
import { ViewTypeService } from '../../../core/view/view-type.service';
import { BasePage } from '../../../frame/base-page.component';
import { CameraOffer } from '../../../live/camera-odds/camera-offer';
import { SnapOddsService } from '../../../live/camera-odds/snap-odds.service';

/** The camera that finds the match on a television, for as long as this page is in front. */
@Component({
  selector: 'wz-snap-odds-page',
  imports: [BasePage, LoadStateComponent],
  template: `
    <wz-base-page showBack bottomBar>
      <wz-load-state [reply]="opening" />
      <div #camera></div>
    </wz-base-page>
  `,
  styles: `
    div {
      height: 100%;
    }
    div:empty {
      display: none;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SnapOddsPage {
  private readonly offer = inject(CameraOffer);
  private readonly snapOddsService = inject(SnapOddsService);
  private readonly translate = inject(TranslateService);
  private readonly viewType = inject(ViewTypeService);
  private readonly wayBack = inject(WayBack);

  /** A window that grows past the phone's layout brings the page along, unasked. */
  private readonly isAllowed = computed(() => this.offer.isEnabled() && this.viewType.isViewTypeMobile());
  private readonly camera = viewChild.required<ElementRef<HTMLElement>>('camera');
  private readonly tries = signal(0);
  private readonly status = signal<'loading' | 'resolved' | 'error'>('loading');
  protected readonly opening: Load = {
    status: this.status,
    error: computed(() => (this.status() === 'error' ? new Error('The camera has not opened') : undefined)),
    reload: () => {
      this.tries.update((tries) => tries + 1);
      return true;
    },
  };

  constructor() {
    const isShown = toSignal(pageShown(), { requireSync: true });
    // A page behind another one isn't drawn anew, so it could not take the camera away.
    afterRenderEffect((onCleanup) => {
      this.tries();
      // The partner's view keeps the language that it was opened in.
      this.translate.getCurrentLang();
      if (!isShown() || !this.isAllowed()) return;
      const visit = new AbortController();
      onCleanup(() => {
        visit.abort();
      });
      void untracked(() => this.open(visit.signal));
    });
  }

  protected ionViewDidEnter(): void {
    if (!this.isAllowed()) void this.wayBack.go();
  }

  private async open(visit: AbortSignal): Promise<void> {
    this.status.set('loading');
    const status = await this.snapOddsService.renderCamera(this.camera().nativeElement, visit).then(
      () => 'resolved' as const,
      () => 'error' as const,
    );
    if (!visit.aborted) this.status.set(status);
  }
}
