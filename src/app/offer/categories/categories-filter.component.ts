import { ChangeDetectionStrategy, Component, computed, inject, linkedSignal } from '@angular/core';
import { rxResource, toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { retry, tap } from 'rxjs';
import { CategoriesService } from '../client/categories.service';
import { FilterParamsService } from '../client/filter-params.service';
import { ALL_TIMES, isSameTime } from '../client/time-filter';
import { CategoryFilter, TimeFilter } from '../es-match';
import { TimeChoice, timeChoices } from './time-choices';
import { today } from './today';

/** Milliseconds. There is no button for it: the lists below the choices have theirs. */
const NEXT_TRY = 5000;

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
  styleUrl: '../filters/choice-strip.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CategoriesFilterComponent {
  protected readonly isSameTime = isSameTime;

  private readonly categories = inject(CategoriesService);
  private readonly filterParams = inject(FilterParamsService);
  private readonly translate = inject(TranslateService);

  protected readonly selected = toSignal(this.filterParams.currentFilter, { requireSync: true });
  private readonly today = today();
  private readonly reply = rxResource({
    params: () => ({ lang: this.translate.getCurrentLang() ?? 'en', today: this.today() }),
    stream: ({ params: { lang } }) =>
      this.categories.getCategoriesFilter(lang).pipe(
        retry({ delay: NEXT_TRY }),
        tap((offered) => {
          this.leaveDayThatIsOver(timeChoices(offered, this.today()));
        }),
      ),
  });
  /** On another day or in another language, the choices stay until the reply. */
  private readonly offered = linkedSignal<CategoryFilter | null, CategoryFilter | null>({
    source: () => (this.reply.hasValue() ? this.reply.value() : null),
    computation: (reply, previous) => reply ?? previous?.value ?? null,
  });
  protected readonly choices = computed(() => {
    const offered = this.offered();
    return offered ? timeChoices(offered, this.today()) : [];
  });

  /** Asks for the choices anew. The first time starts with the whole offer, later ones with the last choice. */
  loadFilterData(first: boolean): void {
    if (!first) this.reply.reload();
    this.selectedOption(first ? ALL_TIMES : this.selected());
  }

  protected selectedOption(choice: TimeFilter): void {
    // A new record each time, so that the same choice asks for the offer again.
    this.filterParams.changeFilter({ ...choice });
  }

  /** What was tomorrow's offer is now today's, and stays in view. Yesterday's gives way to today's. */
  private leaveDayThatIsOver(choices: TimeChoice[]): void {
    const selected = this.selected();
    const days = choices.flatMap(({ filter }) => (filter.type === 'date' ? [filter] : []));
    const [first] = days;
    if (first && selected.type === 'date' && !days.some((day) => isSameTime(day, selected))) {
      this.selectedOption(first);
    }
  }
}
