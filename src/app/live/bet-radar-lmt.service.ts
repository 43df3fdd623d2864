import { inject, Injectable, signal } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { AppConfig } from '../core/config/app-config';
import { loadScript } from '../core/outside/load-script';

/** The newer tracker's global: its script works off the calls that were queued before it arrived. */
type TrackerQueue = ((...call: unknown[]) => void) & { q?: unknown[][]; l?: number; o?: object };

/** The older tracker's global, which is there once its script has run. */
interface Tracker {
  addWidget(widget: { name: string; config: object; callback: () => void }): unknown;
  getWidget(handle: unknown): { pauseFeeds(): void } | undefined;
  removeWidget(handle: unknown): void;
  trigger(event: string, ...values: unknown[]): void;
}

/** A widget of the older tracker. One that is no longer wanted when the script arrives is never shown. */
export interface LmtWidget {
  isWanted: boolean;
  handle?: unknown;
}

export type LmtKind = 'match' | 'stats';

type MatchId = number | null | undefined;

const outside = window as { SIR?: TrackerQueue; SRLive?: Tracker };

/** Loads the outside match trackers, of which there are two generations, and shows them. */
@Injectable({ providedIn: 'root' })
export class BetRadarLmtService {
  private readonly translate = inject(TranslateService);
  private readonly lmtInitialized = signal(false);
  private readonly lmt3Initialized = signal(false);

  initLmt(): void {
    if (!AppConfig.icParams.lmtUrl) return;
    void this.loadLmt();
    this.lmtInitialized.set(true);
  }

  initLmt3(): void {
    const { lmt_url3 } = AppConfig.icParams;
    if (!outside.SIR) {
      if (!lmt_url3) return;
      const queue: TrackerQueue = (...call) => (queue.q ??= []).push(call);
      queue.l = Date.now();
      queue.o = { language: this.language(), theme: 'neutral' };
      outside.SIR = queue;
      void loadScript(lmt_url3, { n: 'SIR' });
    }
    this.lmt3Initialized.set(true);
  }

  /** Whether a tracker can be shown for the match. */
  lmtEnabled(brMatchId: MatchId, sport: string | undefined): boolean {
    if (!brMatchId || !sport) return false;
    return this.isLmt(sport) || (AppConfig.icParams.enable_lmt3 === 'true' && this.isLmt3(sport));
  }

  /** Shows the tracker of a match in the containers of its page. What comes back is for `removeWidget`. */
  addWidget(sport: string, brMatchId: MatchId, kind: LmtKind): LmtWidget | undefined {
    if (!brMatchId) return undefined;
    if (this.isLmt3(sport)) {
      outside.SIR?.('addWidget', `#sr-scoreboard-${brMatchId}`, 'match.lmtPlus', { matchId: brMatchId });
      return undefined;
    }
    if (!this.lmtInitialized()) return undefined;
    const widget: LmtWidget = { isWanted: true };
    void this.loadLmt().then(() => {
      if (!widget.isWanted) return;
      widget.handle = outside.SRLive?.addWidget({ ...lmtWidget(brMatchId, kind), callback: () => undefined });
    });
    return widget;
  }

  removeWidget(widget: LmtWidget | undefined, sport: string, brMatchId: MatchId): void {
    if (this.isLmt3(sport)) {
      if (brMatchId) outside.SIR?.('removeWidget', `#sr-scoreboard-${brMatchId}`);
      return;
    }
    if (!widget) return;
    widget.isWanted = false;
    const { handle } = widget;
    const shown = handle == null ? undefined : outside.SRLive?.getWidget(handle);
    if (!shown) return;
    shown.pauseFeeds();
    outside.SRLive?.trigger('eventpoller_stop', false, false, 'global');
    outside.SRLive?.removeWidget(handle);
  }

  private isLmt(sport: string): boolean {
    return this.lmtInitialized() && isListed(sport, AppConfig.icParams.lmt_sports);
  }

  private isLmt3(sport: string): boolean {
    return this.lmt3Initialized() && isListed(sport, AppConfig.icParams.lmt3_sports);
  }

  /** Asks again for a script that has not come. */
  private loadLmt(): Promise<boolean> {
    return loadScript(AppConfig.icParams.lmtUrl?.replace('$lang', this.language()));
  }

  /** The trackers follow the browser, not the language of the client. */
  private language(): string {
    const language = this.translate.getBrowserLang() ?? 'en';
    return ['sr', 'sr_ME', 'ba'].includes(language) ? 'srl' : language;
  }
}

const isListed = (sport: string, list = ''): boolean => list.split(',').includes(sport);

function lmtWidget(matchId: number, kind: LmtKind): { name: string; config: object } {
  if (kind === 'stats') {
    return { name: 'widgets.matchstats', config: { matchId, container: `.lmt-container-stats-${matchId}` } };
  }
  const config = {
    container: `.lmt-container-${matchId}`,
    collapse_enabled: false,
    pitchCrowd: true,
    showPitch: true,
    showSidebar: false,
    showTitle: false,
    sidebarLayout: 'dynamic',
    matchId,
  };
  return { name: 'widgets.lmts', config };
}
