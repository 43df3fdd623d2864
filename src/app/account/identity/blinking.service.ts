import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { ParameterHelper } from '../../core/config/parameter-helper';
import { DomainService } from '../../core/http/domain.service';
import { PlatformApi } from '../../core/http/platform-api';
import { ZorbResponse } from '../../core/http/zorb-response';

/** How far the proof of a player's identity has come at Blinking. */
export interface BlinkingStart {
  /** Of the provider's page for this player. */
  url?: string | null;
  /** "PENDING", "COMPLETED" or another. */
  status?: string | null;
}

/** The outside provider Blinking, which proves who a player is. */
@Injectable({ providedIn: 'root' })
export class BlinkingService {
  private readonly api = inject(PlatformApi);
  private readonly domain = inject(DomainService);

  isBlinkingEnabled(): boolean {
    return !!ParameterHelper.getParameterValue('BLINKING_ENABLE');
  }

  /** For who has the second step of the registration to take. */
  initRegistrationBlinking(): Observable<ZorbResponse<BlinkingStart>> {
    return this.api.get('/blinking/initRegistrationBlinking.html');
  }

  /** For who is registered. */
  initVerificationBlinking(): Observable<ZorbResponse<BlinkingStart>> {
    return this.api.get('/blinking/initVerificationBlinking.html');
  }

  /** The provider's page, with what it needs for the way back. */
  addressOf(url: string): string {
    return `${url}&redirectURL=${this.domain.getZorb2Address()}&params=status`;
  }
}
