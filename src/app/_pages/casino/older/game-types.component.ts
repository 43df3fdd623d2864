import { ChangeDetectionStrategy, Component, input, model } from '@angular/core';
import type { GameTab } from './older-games';

export interface TypeTab {
  key: GameTab;
  /** As the platform names it. */
  label: string;
}

/** The kinds of games, one of them chosen. It looks like the rooms of a lobby. */
@Component({
  selector: 'wz-game-types',
  template: `
    <div class="rooms">
      @for (tab of tabs(); track tab.key) {
        <button
          type="button"
          [class.selectedGameType]="tab.key === gameType()"
          [attr.aria-pressed]="tab.key === gameType()"
          (click)="gameType.set(tab.key)"
        >
          {{ tab.label }}
        </button>
      }
    </div>
  `,
  styleUrl: '../../../casino/lobby/lobby-navigation.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GameTypesComponent {
  readonly tabs = input.required<TypeTab[]>();
  readonly gameType = model.required<GameTab>();
}
