import { ChangeDetectionStrategy, Component, inject, linkedSignal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { NavController } from '@ionic/angular/nav-controller';
import { NavService } from '../../core/navigation/nav.service';
import { RoutePath } from '../../core/navigation/route-path';
import { LiveFilterComponent } from '../../live/filters/live-filter.component';
import { LiveFilterService } from '../../live/filters/live-filter.service';
import { LiveMessageProcessorService } from '../../live/store/live-message-processor.service';
import { LiveOfferTreeComponent } from './live-offer-tree.component';
import { SearchFieldComponent } from '../../core/ui/search-field.component';

/** The desktop's menu of the running matches. All that is chosen in it narrows every live screen. */
@Component({
  selector: 'wz-left-menu-live',
  imports: [LiveFilterComponent, LiveOfferTreeComponent, SearchFieldComponent],
  template: `
    <wz-search-field [text]="queryString()" (textChange)="inputChange($event)" />
    <div class="kinds">
      @if (isReady()) {
        <wz-live-filter (chosen)="showList()" />
      }
    </div>
    <wz-live-offer-tree (chosen)="showList()" />
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: var(--vx-space-2);
    }
    /* What stands below stays in place when the kinds arrive. */
    .kinds {
      min-height: 44px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LeftMenuLiveComponent {
  private readonly filters = inject(LiveFilterService);
  private readonly nav = inject(NavService);
  private readonly navController = inject(NavController);
  private readonly searchTerm = toSignal(this.filters.getSearchTermAsObservable(), { requireSync: true });

  protected readonly isReady = toSignal(
    inject(LiveMessageProcessorService).getInitMessageProceededObservable(),
  );
  /** As typed, with its blanks, until something else is chosen here or on another live screen. */
  protected readonly queryString = linkedSignal<string, string>({
    source: this.searchTerm,
    computation: (term, previous) => (previous?.value.trim() === term ? previous.value : term),
  });

  protected inputChange(text: string): void {
    this.queryString.set(text);
    this.filters.searchTerm(text.trim());
    if (text.trim()) this.showList();
  }

  /** Beside the page of a match, whatever is chosen leads to the list that it narrows. */
  protected showList(): void {
    if (this.nav.currentOf(RoutePath.LIVE_OFFER) !== 'page') {
      void this.navController.navigateForward(RoutePath.LIVE_OFFER);
    }
  }
}
