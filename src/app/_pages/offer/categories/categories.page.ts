/*
 * Passes one chosen time filter to the promoted leagues and to the list of sports. The filter
 * lives in FilterParamsService, and the filter component is told to load its data each time the
 * page is entered. Until the first entry both lists get null, whatever filter the service already
 * holds.
 */
import { ChangeDetectionStrategy, Component, computed, inject, signal, viewChild } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { whileShown } from '../../../core/view/while-shown';
import { BasePage } from '../../../frame/base-page.component';
import { CategoriesFilterComponent } from '../../../offer/categories/categories-filter.component';
import { PromoTagLeaguesComponent } from '../../../offer/categories/promo-tag-leagues.component';
import { promoTags } from '../../../offer/categories/promo-tags';
import { SportCategoriesComponent } from '../../../offer/categories/sport-categories.component';
import { FilterParamsService } from '../../../offer/client/filter-params.service';

/** The phone's way into the offer: a time, then a sport. */
@Component({
  selector: 'wz-categories',
  imports: [
    BasePage,
    CategoriesFilterComponent,
    PromoTagLeaguesComponent,
    SportCategoriesComponent,
    TranslatePipe,
  ],
  template: `
    <wz-base-page showBack bottomBar>
      <div page-header class="page-head">
        <h1>{{ 'menu.offer' | translate }}</h1>
        <wz-categories-filter />
      </div>
      @for (tag of tags(); track tag) {
        <wz-categories-promo-list [tag]="tag" [filterParams]="selectedFilter()" />
      }
      <wz-categories-list [filterParams]="selectedFilter()" />
    </wz-base-page>
  `,
  styles: `
    wz-categories-filter {
      padding: 0 var(--vx-space-3) var(--vx-space-2);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CategoriesPage {
  protected readonly tags = promoTags;
  /**
   * Turns true once and is not set back, so later visits to the same page instance show the
   * current filter at once.
   */
  private readonly isEntered = signal(false);
  private readonly currentFilter = toSignal(whileShown(inject(FilterParamsService).currentFilter), {
    initialValue: null,
  });
  /** The first entry sets the filter; what it was before is not asked for. */
  protected readonly selectedFilter = computed(() => (this.isEntered() ? this.currentFilter() : null));
  /**
   * A required view child throws when it is read before the view exists, so it is read in the
   * enter hook and not in the constructor.
   */
  private readonly filter = viewChild.required(CategoriesFilterComponent);

  /**
   * Ionic calls this by its name on every entry, also when it brings back a page that it kept
   * alive and whose constructor does not run again.
   */
  protected ionViewWillEnter(): void {
    // The flag has to be read before it is set below: the first entry passes true, each later one
    // false.
    this.filter().loadFilterData(!this.isEntered());
    this.isEntered.set(true);
  }
}
