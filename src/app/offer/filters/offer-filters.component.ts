import { ChangeDetectionStrategy, Component, inject, input, Signal } from '@angular/core';
import { ViewTypeService } from '../../core/view/view-type.service';
import { BetPickGroupFilterComponent } from './betpickgroup-filter.component';
import { BetPickGroupFilterDesktopComponent } from './betpickgroup-filter-desktop.component';
import { SportFilterComponent } from './sport-filter.component';

/** An offer that the user narrows by sport, and the column of odds that its rows show. */
export interface FilteredOffer {
  readonly sports: Signal<string[]>;
  /** Null is every sport. */
  readonly selectedSport: Signal<string | null>;
  updateSelectedSport(sport: string | null): void;
  updateColumn(column: number): void;
  updateGroupFav?(isOn: boolean): void;
}

/** The sports of an offer, and the markets of the chosen one: to choose from on a phone, as headings else. */
@Component({
  selector: 'wz-offer-filters',
  imports: [BetPickGroupFilterComponent, BetPickGroupFilterDesktopComponent, SportFilterComponent],
  template: `
    @let list = offer();
    @let sport = list.selectedSport();
    <wz-sport-filter
      [sports]="list.sports()"
      [selectedSport]="sport"
      (selectedSportOutput)="list.updateSelectedSport($event)"
    />
    @if (viewType.isViewTypeMobile()) {
      <wz-betpickgroup-filter
        [hidden]="isEmpty()"
        [sport]="sport"
        [location]="location()"
        (columnOutput)="list.updateColumn($event)"
        (favOutput)="list.updateGroupFav?.($event)"
      />
    } @else if (sport) {
      <wz-betpickgroup-filter-desktop [sport]="sport" (columnOutput)="list.updateColumn($event)" />
    }
  `,
  styles: `
    :host {
      display: block;
    }
    wz-betpickgroup-filter-desktop {
      border-top: 1px solid var(--vx-line);
    }
    /* Hidden, not removed: it keeps the chosen market. */
    [hidden] {
      display: none;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OfferFiltersComponent {
  readonly offer = input.required<FilteredOffer>();
  readonly location = input('');
  /** Whether the list shows no match. */
  readonly isEmpty = input(false);

  protected readonly viewType = inject(ViewTypeService);
}
