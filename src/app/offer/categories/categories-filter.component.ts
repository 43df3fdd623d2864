import { ChangeDetectionStrategy, Component, computed, inject, linkedSignal, output } from '@angular/core';
import { rxResource, toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { CategoriesService } from '../client/categories.service';
import { FilterParamsService } from '../client/filter-params.service';
import { ALL_TIMES, isSameTime } from '../client/time-filter';
import { CategoryFilter, TimeFilter } from '../es-match';
import { timeChoices } from './time-choices';

/** Chooses the time that the whole offer is narrowed to. */
@Component({
  selector: 'wz-categories-filter',
  imports: [TranslatePipe],
  template: `
    @for (choice of choices(); track choice.label) {
      <button
        type="button"
        [attr.aria-pressed]="isSameTime(choice.filter, selected())"
        (click)="selectedOption(choice.filter)"
      >
        {{ choice.label | translate }}
      </button>
    }
  `,
  styleUrl: './categories-filter.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CategoriesFilterComponent {
  /** A new record each time, also for the same choice. */
  readonly filterSelected = output<TimeFilter>();

  protected readonly isSameTime = isSameTime;

  private readonly categories = inject(CategoriesService);
  private readonly filterParams = inject(FilterParamsService);
  private readonly translate = inject(TranslateService);

  protected readonly selected = toSignal(this.filterParams.currentFilter, { requireSync: true });
  private readonly reply = rxResource({
    params: () => this.translate.getCurrentLang() ?? 'en',
    stream: ({ params: lang }) => this.categories.getCategoriesFilter(lang),
  });
  /** A failed reply leaves the choices as they were. */
  private readonly offered = linkedSignal<CategoryFilter | null, CategoryFilter | null>({
    source: () => (this.reply.hasValue() ? this.reply.value() : null),
    computation: (reply, previous) => reply ?? previous?.value ?? null,
  });
  protected readonly choices = computed(() => {
    const offered = this.offered();
    return offered ? timeChoices(offered, new Date()) : [];
  });

  /** Asks for the choices anew. The first time starts with the whole offer, later ones with the last choice. */
  loadFilterData(first: boolean): void {
    this.reply.reload();
    this.selectedOption(first ? ALL_TIMES : this.selected());
  }

  protected selectedOption(choice: TimeFilter): void {
    const filter = { ...choice };
    this.filterParams.changeFilter(filter);
    this.filterSelected.emit(filter);
  }
}
