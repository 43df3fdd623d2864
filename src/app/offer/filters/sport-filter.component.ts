import { ChangeDetectionStrategy, Component, input, linkedSignal, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import appsOutline from 'icons/apps-outline.svg';
import { IconComponent } from '../../core/ui/icon.component';
import { sportIcon } from '../rows/sport-icons';

/** A strip of sports, one of which is chosen. Whatever else it is given stands at the end. */
@Component({
  selector: 'wz-sport-filter',
  imports: [IconComponent, TranslatePipe],
  template: `
    @if (!hideAllButton()) {
      <button type="button" [attr.aria-pressed]="!selected()" (click)="updateSelectedSport(null)">
        <wz-icon [svg]="allIcon" /><span>{{ 'global.sports_all' | translate }}</span>
      </button>
    }
    @for (sport of sports(); track sport) {
      @let key = 'global_sport.' + sport;
      @let name = key | translate;
      <button type="button" [attr.aria-pressed]="sport === selected()" (click)="updateSelectedSport(sport)">
        <wz-icon [svg]="sportIcon(sport)" /><span>{{ name === key ? sport : name }}</span>
      </button>
    }
    <ng-content />
  `,
  styleUrl: './sport-filter.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SportFilterComponent {
  readonly sports = input.required<string[]>();
  /** Without it the first sport is chosen from the start. */
  readonly hideAllButton = input(false);
  /** What is chosen from the start, and whenever it is chosen elsewhere. Null is every sport. */
  readonly selectedSport = input<string | null>(null);
  readonly selectedSportOutput = output<string | null>();

  protected readonly allIcon = appsOutline;
  protected readonly sportIcon = sportIcon;
  /** Stays while a new list still has it. */
  protected readonly selected = linkedSignal<{ sports: string[]; given: string | null }, string | null>({
    source: () => ({ sports: this.sports(), given: this.selectedSport() }),
    computation: ({ sports, given }, previous) => {
      const held = previous?.source.given === given ? previous.value : given;
      if (held && sports.includes(held)) return held;
      return (this.hideAllButton() && sports[0]) || null;
    },
  });

  protected updateSelectedSport(sport: string | null): void {
    this.selected.set(sport);
    this.selectedSportOutput.emit(sport);
  }
}
