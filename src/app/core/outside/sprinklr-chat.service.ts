import { inject, Injectable } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import { AppConfig } from '../config/app-config';
import { PlatformApi } from '../http/platform-api';
import { AuthStateService } from '../session/auth-state.service';
import { ChatSettings, loadChat, sendToChat } from './sprinklr-widget';

/** The outside chat, for the signed-in user or anonymous. */
@Injectable({ providedIn: 'root' })
export class SprinklrChatService {
  private readonly api = inject(PlatformApi);
  private readonly authState = inject(AuthStateService);

  async init(): Promise<void> {
    const { icParams } = AppConfig;
    if (icParams['sprinklr.enabled'] !== 'true') return;
    const appId = icParams['sprinklr.appId'];
    if (!appId) {
      console.error('Sprinklr app id not set!');
      return;
    }
    const user = await this.loadUser();
    const settings: ChatSettings = {
      appId,
      skin: 'MODERN',
      clientContext: { [icParams['sprinklr.signedInField'] || 'signedIn']: [user ? 'True' : 'False'] },
      ...(user && { user }),
    };
    loadChat(icParams['sprinklr.host'], settings);
  }

  /** Tells the chat who is signed in now. */
  async updateUser(): Promise<void> {
    if (!window.sprChat) return;
    const user = await this.loadUser();
    if (user) sendToChat('updateUserSettings', { user });
    else if (!this.authState.isAuthenticated()) sendToChat('updateUserSettings');
  }

  isEnabled(): boolean {
    const { icParams } = AppConfig;
    return icParams['sprinklr.enabled'] === 'true' && !!icParams['sprinklr.appId'];
  }

  /** Loads the widget when that has failed before. */
  open(): void {
    if (window.sprChat) sendToChat('open');
    else {
      void this.init().then(() => {
        sendToChat('open');
      });
    }
  }

  close(): void {
    sendToChat('close');
  }

  /** Null for a visitor, and when the platform does not answer: the chat then works without a name. */
  private async loadUser(): Promise<object | null> {
    const token = this.authState.getToken();
    if (token === null) return null;
    const request = this.api.find<object>('/sprinklr/getUserWithHMAC.json');
    const user = await firstValueFrom(request).catch(() => null);
    // Who signed out or in meanwhile must not be taken for the one before.
    return token === this.authState.getToken() ? user : this.loadUser();
  }
}
