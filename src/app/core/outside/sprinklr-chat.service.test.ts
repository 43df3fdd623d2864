/*
 * Follows the chat from the request for the user to the script element and the commands, with HTTP
 * answers and script events given by hand. Commands are read from sprChat.q, the queue that keeps
 * them until the widget's script has come.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { settled, startClient } from '../../../testing/core';
import { AuthStateService } from '../session/auth-state.service';
import { SprinklrChatService } from './sprinklr-chat.service';

describe('SprinklrChatService', () => {
  let http: HttpTestingController;
  const scripts = () => [...document.querySelectorAll<HTMLScriptElement>('script[src*="livechat"]')];
  const signIn = (token: string | null) =>
    TestBed.inject(AuthStateService).saveToken(token, null, null, null);
  const answerUser = async (id: string) => {
    http.expectOne(({ url }) => url.endsWith('/sprinklr/getUserWithHMAC.json')).flush({ id });
    await settled();
  };

  function start(appId: string): SprinklrChatService {
    // Window and document outlive a test, and loadChat would merely update a chat that is still
    // there. The map in load-script lasts too, so the tests that load use different app ids: an
    // address still remembered would add no new script.
    delete window.sprChat;
    for (const script of scripts()) script.remove();
    http = startClient({
      icParams: {
        'sprinklr.enabled': 'true',
        'sprinklr.appId': appId,
        'sprinklr.host': 'https://chat.example',
        'sprinklr.signedInField': 'field',
      },
    });
    return TestBed.inject(SprinklrChatService);
  }

  it('loads the widget for whoever is signed in once the user is known', async () => {
    const service = start('app 1');
    void signIn('first');
    void service.init();
    void signIn('second');
    await answerUser('first user');
    // The token changed while the first request was under way, so its answer is dropped and the
    // user is asked for again.
    expect(scripts()).toEqual([]);
    await answerUser('second user');
    expect(scripts().map(({ src }) => src)).toEqual([
      'https://chat.example/api/livechat/handshake/widget/app%201',
    ]);
    expect(window.sprChatSettings).toEqual({
      appId: 'app 1',
      skin: 'MODERN',
      clientContext: { field: ['True'] },
      user: { id: 'second user' },
    });

    service.open();
    void signIn(null);
    await service.updateUser();
    // Without a token no user is requested, and the second command goes out without one.
    expect(window.sprChat?.q).toEqual([['open'], ['updateUserSettings']]);
  });

  it('starts anew when it is opened after its script has not come', async () => {
    const service = start('app 2');
    await service.init();
    // The failure removes the element and deletes sprChat, so open runs init again and sends its
    // command afterwards.
    scripts()[0]?.dispatchEvent(new Event('error'));
    await settled();
    service.open();
    await settled();
    expect([scripts().length, window.sprChat?.q]).toEqual([1, [['open']]]);
  });

  it('loads nothing without an app id', async () => {
    const error = vi.spyOn(console, 'error').mockImplementation(() => undefined);
    const service = start('');
    // Ends before the user is asked for, so there is no request to answer.
    await service.init();
    expect(error).toHaveBeenCalledWith('Sprinklr app id not set!');
    expect([service.isEnabled(), scripts()]).toEqual([false, []]);
  });
});
