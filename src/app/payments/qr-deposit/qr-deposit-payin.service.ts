import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { AppConfig } from '../../core/config/app-config';
import { newUuid } from '../../core/device/uuid';
import { PlatformApi } from '../../core/http/platform-api';

/** Codes that a betting shop scans, and then pays in what it was given. */
@Injectable({ providedIn: 'root' })
export class QrDepositPayinService {
  private readonly api = inject(PlatformApi);

  /** `string` is what the code says. */
  generate(amount: number): Observable<{ string?: string | null }> {
    return this.api.postForm('/qrdeposit/mobile/generate.json', { amount }, { requestUuid: newUuid() });
  }

  /** The amounts that the operator offers: "10, 20, 50". */
  getIncreasePayinSteps(): number[] {
    return (AppConfig.icParams.increseAmountQrDepositPayin ?? '')
      .split(',')
      .filter((step) => step.trim() !== '')
      .map(Number);
  }
}
