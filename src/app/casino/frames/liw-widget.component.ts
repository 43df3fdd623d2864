/*
 * Puts a game that a provider's script draws into an element of the page. Once that element is
 * rendered, a resource fetches the script and, for real play, the player's token side by side,
 * then empties the element and hands the script its settings. A missing script or a failed token
 * request becomes the resource's error, which the template passes on to the load state. A change
 * of the demo input runs it all again.
 */
import {
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  inject,
  input,
  resource,
  viewChild,
} from '@angular/core';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { TranslateService } from '@ngx-translate/core';
import { firstValueFrom, timeout } from 'rxjs';
import { AppConfig } from '../../core/config/app-config';
import { ParameterHelper } from '../../core/config/parameter-helper';
import { loadScriptInTime } from '../../core/outside/load-script';
import { AuthStateService } from '../../core/session/auth-state.service';
import { UserService } from '../../core/session/user.service';
import { LoadStateComponent } from '../../core/ui/load-state.component';
import { providerCurrency } from '../launch/currencies';
import { providerLanguage } from '../launch/languages';

/** What the provider's script defines. */
interface WidgetLoader {
  MagicGames?: { addWidget(settings: object): void };
}

const CONTAINER = 'magicwin_container';

/** Milliseconds to wait for the platform. A line that died may never say so. */
const LONGEST_ANSWER = 15_000;

/** The game of "LIW" has no address: a script of the provider's builds it into the page. */
@Component({
  selector: 'wz-liw-widget',
  imports: [IonSpinner, LoadStateComponent],
  template: `
    <wz-load-state [reply]="widget" failedHeading="casino.not_started" failedText="casino.not_started_text">
      <ng-template #loading><ion-spinner /></ng-template>
    </wz-load-state>
    <div #container [id]="id"></div>
  `,
  styles: `
    div:not(:empty) {
      height: 100%;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LiwWidgetComponent {
  /** Played for fun. */
  readonly demo = input(false);

  private readonly authState = inject(AuthStateService);
  private readonly translate = inject(TranslateService);
  private readonly users = inject(UserService);

  protected readonly id = CONTAINER;
  private readonly container = viewChild<ElementRef<HTMLElement>>('container');
  protected readonly widget = resource({
    // Undefined until the view has rendered the element, which keeps the resource idle. Only
    // signals read here start a new load, so a change of language does not rebuild a running game.
    params: () => {
      const container = this.container()?.nativeElement;
      return container && { container, demo: this.demo() };
    },
    loader: async ({ params: { container, demo }, abortSignal }) => {
      const [hasLoaded, token] = await Promise.all([
        loadScriptInTime(AppConfig.icParams.liwWidgetURL),
        demo ? '' : this.userToken(),
      ]);
      const { MagicGames } = window as WidgetLoader;
      if (!hasLoaded || !MagicGames) throw new Error('The script of the game has not come');
      // Switching demo or leaving during the wait aborts this load; without the check, its late
      // answer would still build a game.
      if (abortSignal.aborted) return;
      // After a second load the nodes of the earlier game are still here, and the new one would be
      // added beside them.
      container.replaceChildren();
      MagicGames.addWidget({ ...this.settings(), UserToken: token });
    },
  });

  /** It lets whoever holds it play for the player's money, so it goes nowhere else. */
  private async userToken(): Promise<string> {
    if (!this.authState.isAuthenticated()) return '';
    // No answer in time rejects, and the whole load with it. An answer without a string counts as
    // no token.
    return (await firstValueFrom(this.users.getLiwToken().pipe(timeout(LONGEST_ANSWER))))?.string ?? '';
  }

  private settings(): object {
    const isDesktop = AppConfig.application === 'DESKTOP';
    const defaultCurrency = providerCurrency('LIW', String(ParameterHelper.getParameterValue('B_VALUTA')));
    // The script is told the element's id, not the element itself. Off the desktop, spreading
    // false adds no game key.
    return {
      container: CONTAINER,
      lang: providerLanguage('LIW', this.translate.getCurrentLang() ?? ''),
      runFrom: isDesktop ? 1 : 4,
      options: {
        ...(isDesktop && { game: 'LuckySix' }),
        defaultCurrency,
        skin: isDesktop ? 2 : 1,
        oddCulture: 0,
      },
    };
  }
}
