import { ChangeDetectionStrategy, Component, input, linkedSignal, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import appsOutline from 'icons/apps-outline.svg';
import { IconComponent } from '../../core/ui/icon.component';
import { sportIcon } from '../rows/sport-icons';

/** A strip of sports, one of which is chosen. */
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
      <button type="button" [attr.aria-pressed]="sport === selected()" (click)="updateSelectedSport(sport)">
        <wz-icon [svg]="sportIcon(sport)" /><span>{{ 'global_sport.' + sport | translate }}</span>
      </button>
    }
  `,
  styleUrl: './sport-filter.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SportFilterComponent {
  readonly sports = input.required<string[]>();
  /** Without it the first sport is chosen from the start. */
  readonly hideAllButton = input(false);
  /** Null is every sport. */
  readonly selectedSportOutput = output<string | null>();

  protected readonly allIcon = appsOutline;
  protected readonly sportIcon = sportIcon;
  /** Stays while a new list still has it. */
  protected readonly selected = linkedSignal<string[], string | null>({
    source: this.sports,
    computation: (sports, previous) => {
      const held = previous?.value;
      if (held && sports.includes(held)) return held;
      return (this.hideAllButton() && sports[0]) || null;
    },
  });

  protected updateSelectedSport(sport: string | null): void {
    this.selected.set(sport);
    this.selectedSportOutput.emit(sport);
  }
}
