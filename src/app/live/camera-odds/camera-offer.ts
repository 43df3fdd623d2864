import { computed, Injectable, signal } from '@angular/core';
import { AppConfig } from '../../core/config/app-config';
import { ParameterHelper } from '../../core/config/parameter-helper';

/** Whether a match can be looked up by camera: what menus and the search page need, without the service for it. */
@Injectable({ providedIn: 'root' })
export class CameraOffer {
  /** The partner's script is there. */
  readonly isReady = signal(false);

  readonly isEnabled = computed(() => {
    const { icParams } = AppConfig;
    const isSet = !!icParams['snap_odds.scriptUrl'] && !!icParams['snap_odds.stylesheetUrl'];
    return isSet && ParameterHelper.getParameterValue('ZORB_ENABLE_SNAP_ODDS') === true;
  });

  readonly isOffered = computed(() => this.isEnabled() && this.isReady());
}
