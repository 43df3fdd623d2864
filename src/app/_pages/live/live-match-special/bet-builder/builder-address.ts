import { computed, inject, Signal, untracked } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslateService } from '@ngx-translate/core';
import { map } from 'rxjs';
import { AppConfig } from '../../../../core/config/app-config';
import { numberParameter } from '../../../../core/config/parameter-helper';
import { ParametersService } from '../../../../core/config/parameters.service';
import { ViewTypeService } from '../../../../core/view/view-type.service';
import { TicketService } from '../../../../ticket/ticket.service';

/** The builder's page for this kind of device. Reads the configuration anew at each call. */
export function builderPage(parameters: ParametersService): string | undefined {
  const { exeBetBuilderWithTicketMobileURL, exeBetBuilderWithTicketURL } = AppConfig.icParams;
  return parameters.getIcParamForDevice(exeBetBuilderWithTicketMobileURL, exeBetBuilderWithTicketURL);
}

/**
 * Where a frame finds the builder with the match. Every new slip makes a new address, so that the builder starts
 * afresh; a parameter that changes meanwhile doesn't, or the player's selections would be gone.
 */
export function builderAddress(matchId: Signal<string>): Signal<string> {
  const page = builderPage(inject(ParametersService)) ?? '';
  const device = inject(ViewTypeService).isViewTypeDesktop() ? 'DESKTOP' : 'MOBILE';
  const translate = inject(TranslateService);
  const newSlips = inject(TicketService).getBetBuilderNewTicketObservable();
  const tmstmp = toSignal(newSlips.pipe(map(() => Date.now())), { initialValue: Date.now() });

  return computed(() => {
    const language = translate.currentLang() ?? '';
    const query = {
      eid: matchId(),
      clientID: 'clientId',
      sesionID: 'sessionId',
      language: language === 'ba' ? 'bs' : language,
      tmstmp: tmstmp(),
      ...untracked(() => ({
        minPayIn: numberParameter('BET_MINIMALNA_UPLATA'),
        maxPayIn: numberParameter('BET_MAKSIMALNA_UPLATA'),
        currency: AppConfig.ccyForDisplay,
      })),
      device,
    };
    // Without a limit its name stays out too: the builder could take an empty one for 0.
    const pairs = Object.entries(query).flatMap(([name, value]) =>
      value === null ? [] : `${name}=${encodeURIComponent(value)}`,
    );
    return `${page}?${pairs.join('&')}`;
  });
}
