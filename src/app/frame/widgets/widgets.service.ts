import { computed, inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { AppConfig } from '../../core/config/app-config';
import { ParameterHelper } from '../../core/config/parameter-helper';
import { RoutePath } from '../../core/navigation/route-path';
import { RouteTable } from '../../core/navigation/route-table.service';
import { webAddress } from '../../core/outside/web-address';
import { holdsBet } from '../../ticket/slip/ticket';
import { TicketService } from '../../ticket/ticket.service';
import { aleaWidget, AleaWidget, rocketmanAddress } from './widget-addresses';

export const ROCKETMAN = `${RoutePath.VIRTUAL_GAME}/DEZAV/Rocketman`;

/**
 * Which partners' pages stand beside those of the client, and at which addresses. All of it follows the
 * configuration and the language; a frame that gets the same address again does not load anew.
 */
@Injectable({ providedIn: 'root' })
export class WidgetsService {
  private readonly routes = inject(RouteTable);
  private readonly tickets = inject(TicketService);
  private readonly translate = inject(TranslateService);

  private readonly currency = computed(() => String(ParameterHelper.getParameterValue('B_VALUTA') ?? ''));

  readonly ticketBannerFrameUrl = computed(() =>
    webAddress(AppConfig.icParams['externalLinks.ticketBannerFrame']),
  );
  readonly vuvorWidgetUrl = computed(() => webAddress(AppConfig.icParams.vuvorWidget));
  readonly aleaWidget1 = computed(() => this.aleaWidget(AppConfig.icParams.alea_widget_url_1));
  readonly aleaWidget2 = computed(() => this.aleaWidget(AppConfig.icParams.alea_widget_url_2));
  /** Only where its game can be played. */
  readonly rocketmanWidgetUrl = computed(() => {
    const address = AppConfig.icParams.rocketman_widget_url;
    const games = String(ParameterHelper.getParameterValue('DEZAV_GAME_URL_CONFIGURATION') ?? '');
    if (!address || !games.includes('rocketman') || !this.routes.has(ROCKETMAN)) return null;
    return webAddress(rocketmanAddress(address, this.currency(), this.translate.currentLang() ?? ''));
  });

  /** Whether a partner's page stands in the place of the empty slip. */
  readonly showTicketBannerFrame = computed(
    () => this.ticketBannerFrameUrl() !== null && !holdsBet(this.tickets.getTicket()),
  );

  private aleaWidget(configuration: string | undefined): AleaWidget | null {
    if (!configuration) return null;
    const { widgetUrl, hrefUrl } = aleaWidget(
      configuration,
      this.currency(),
      AppConfig.properties.instanceCode ?? '',
    );
    const page = webAddress(widgetUrl);
    return page === null ? null : { widgetUrl: page, hrefUrl: webAddress(hrefUrl) };
  }
}
