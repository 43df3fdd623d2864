/*
 * Offers one switch for taking part in prize contests. The platform stores the opposite,
 * noActiveContest, so the value is turned round for showing and again for saving. Loading and
 * saving both go through savedSettings, and both replies carry their result in `string`.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { map } from 'rxjs';
import { TranslationsService } from '../../../core/texts/translations.service';
import { LoadStateComponent } from '../../../core/ui/load-state.component';
import { SwitchComponent } from '../../../core/ui/switch.component';
import { SettingsService } from '../../../profile/settings.service';
import { savedSettings } from './saved-settings';

/** Whether the player's tickets take part in prize contests. */
@Component({
  selector: 'wz-contest-settings',
  imports: [LoadStateComponent, SwitchComponent, TranslatePipe],
  template: `
    <h2>{{ title() }}</h2>
    <wz-load-state [reply]="settings.reply">
      @if (settings.value(); as value) {
        <p>
          {{
            (value.noActiveContest ? 'profile.prize_contest_info_on' : 'profile.prize_contest_info_off')
              | translate
          }}
        </p>
        <div class="rows">
          <wz-switch [isOn]="!value.noActiveContest" [change]="change">
            {{ 'global.turn_off' | translate }}/{{ 'global.turn_on' | translate }}
          </wz-switch>
        </div>
      }
    </wz-load-state>
  `,
  styleUrl: './settings-card.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ContestSettingsComponent {
  private readonly service = inject(SettingsService);
  /**
   * Undefined until the first text arrives; the heading is empty for that long.
   */
  protected readonly title = toSignal(inject(TranslationsService).getPrizeGameObservable());

  protected readonly settings = savedSettings({
    // Only 'true' means staying out; another string, or none, counts as taking part.
    load: () =>
      this.service.getNoActiveContest().pipe(map(({ string }) => ({ noActiveContest: string === 'true' }))),
    save: ({ noActiveContest }) =>
      this.service.saveNoActiveContest(noActiveContest).pipe(
        map(({ string }) => {
          // A refusal is an ordinary reply. Throwing turns it into an error, so that savedSettings
          // doesn't take it for a success.
          if (string !== 'SUCCESS') throw new Error(`The platform answered ${string ?? 'nothing'}`);
        }),
      ),
  });

  /**
   * Switching on saves noActiveContest as false. It is an arrow function because the template
   * passes it to the switch without its object.
   */
  protected readonly change = (isOn: boolean): Promise<void> =>
    this.settings.change({ noActiveContest: !isOn });
}
