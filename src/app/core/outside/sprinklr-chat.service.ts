import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import { AppConfig } from '../config/app-config';
import { DomainService } from '../http/domain.service';
import { AuthStateService } from '../session/auth-state.service';
import { ChatSettings, loadChat, sendToChat } from './sprinklr-widget';

/** The outside chat, for the signed-in user or anonymous. */
@Injectable({ providedIn: 'root' })
export class SprinklrChatService {
  private readonly http = inject(HttpClient);
  private readonly authState = inject(AuthStateService);
  private readonly domain = inject(DomainService);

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
    const address = `${this.domain.getAddress()}/sprinklr/getUserWithHMAC.json`;
    const user = await firstValueFrom(this.http.get<object | null>(address)).catch(() => null);
    // Who signed out or in meanwhile must not be taken for the one before.
    return token === this.authState.getToken() ? user : this.loadUser();
  }
}
