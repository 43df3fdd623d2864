/*
 * Follows the widget of "LIW" through a failed script, a second try and a change to demo play. The
 * script is never really fetched: `answer` fires its load or error event, and a fake `MagicGames`
 * records what the widget is given.
 */
import { TestBed } from '@angular/core/testing';
import { of } from 'rxjs';
import { settled, startClient } from '../../../testing/core';
import { parameters } from '../../../testing/ticket';
import { AuthStateService } from '../../core/session/auth-state.service';
import { UserService } from '../../core/session/user.service';
import { LiwWidgetComponent } from './liw-widget.component';

const SCRIPT = 'https://widget.example/liw.js';

it('hands the game of "LIW" its place and the player, once its script has come, but nobody for fun', async () => {
  const addWidget = vi.fn();
  // Has to be there beforehand, because a load event fired by hand runs no script that could
  // define it.
  Object.assign(window, { MagicGames: { addWidget } });
  const log = vi.spyOn(console, 'log');
  startClient({
    icParams: { liwWidgetURL: SCRIPT },
    parameterValueMap: parameters({ B_VALUTA: 'din' }),
    application: 'DESKTOP',
  });
  await TestBed.inject(AuthStateService).saveToken('session', null, null, null);
  vi.spyOn(TestBed.inject(UserService), 'getLiwToken').mockReturnValue(of({ string: 'for-liw' }));

  const fixture = TestBed.createComponent(LiwWidgetComponent);
  const page = fixture.nativeElement as HTMLElement;
  const answer = async (how: 'load' | 'error') => {
    // Gives the component time to put the script into the page; before that there is no element to
    // send the event to.
    await settled();
    document.querySelector(`script[src="${SCRIPT}"]`)?.dispatchEvent(new Event(how));
    await fixture.whenStable();
  };
  fixture.detectChanges();
  await answer('error');
  expect(page.textContent).toContain('casino.not_started');
  expect(addWidget).not.toHaveBeenCalled();

  page.querySelector<HTMLElement>('ion-button')?.click();
  await answer('load');
  // The currency "din" of the parameters reaches the widget as "RSD", and the token is the one
  // from `getLiwToken`, not the session's own.
  expect(addWidget).toHaveBeenCalledExactlyOnceWith({
    container: page.querySelector('#magicwin_container')?.id,
    lang: '',
    runFrom: 1,
    options: { game: 'LuckySix', defaultCurrency: 'RSD', skin: 2, oddCulture: 0 },
    UserToken: 'for-liw',
  });

  // Changing the input adds the widget again, now with an empty token, so the game knows no
  // player.
  fixture.componentRef.setInput('demo', true);
  await settled();
  expect(addWidget).toHaveBeenLastCalledWith(expect.objectContaining({ UserToken: '' }));
  expect(log).not.toHaveBeenCalled();
});
