import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { PlatformApi } from '../../core/http/platform-api';
import { ZorbResponse } from '../../core/http/zorb-response';

/** Who sells the vouchers, as the platform calls them. */
export type XPayVoucherProvider = 'KLIKER' | 'XBON';

/** Prepaid vouchers that only a person may pay in. */
@Injectable({ providedIn: 'root' })
export class XPayVoucherService {
  private readonly api = inject(PlatformApi);

  activateXPayVoucher(
    code: string,
    captcha: string,
    provider: XPayVoucherProvider,
    requestUuid: string,
  ): Observable<ZorbResponse> {
    const fields = { code, captcha, provider };
    return this.api.postForm('/profile/activateXPayVoucher.json', fields, { requestUuid });
  }
}
