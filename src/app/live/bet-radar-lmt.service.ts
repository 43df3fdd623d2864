import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { AppConfig } from '../core/config/app-config';
import { loadScript } from '../core/outside/load-script';

/** The newer tracker's global: its script works off the calls that were queued before it arrived. */
type TrackerQueue = ((...call: unknown[]) => void) & { q?: unknown[][]; l?: number; o?: object };

/** Loads the outside match trackers, of which there are two generations, and knows which match has one. */
@Injectable({ providedIn: 'root' })
export class BetRadarLmtService {
  private readonly translate = inject(TranslateService);
  private lmtInitialized = false;
  private lmt3Initialized = false;

  initLmt(): void {
    const { lmtUrl } = AppConfig.icParams;
    if (!lmtUrl) return;
    void loadScript(lmtUrl.replace('$lang', this.language()));
    this.lmtInitialized = true;
  }

  initLmt3(): void {
    const { lmt_url3 } = AppConfig.icParams;
    const global = window as { SIR?: TrackerQueue };
    if (!global.SIR) {
      if (!lmt_url3) return;
      const queue: TrackerQueue = (...call) => (queue.q ??= []).push(call);
      queue.l = Date.now();
      queue.o = { language: this.language(), theme: 'neutral' };
      global.SIR = queue;
      void loadScript(lmt_url3, { n: 'SIR' });
    }
    this.lmt3Initialized = true;
  }

  /** Whether a tracker can be shown for the match. */
  lmtEnabled(brMatchId: number | null | undefined, sport: string | undefined): boolean {
    if (!brMatchId || !sport) return false;
    const { enable_lmt3, lmt_sports, lmt3_sports } = AppConfig.icParams;
    return (
      (this.lmtInitialized && isListed(sport, lmt_sports)) ||
      (enable_lmt3 === 'true' && this.lmt3Initialized && isListed(sport, lmt3_sports))
    );
  }

  /** The trackers follow the browser, not the language of the client. */
  private language(): string {
    const language = this.translate.getBrowserLang() ?? 'en';
    return ['sr', 'sr_ME', 'ba'].includes(language) ? 'srl' : language;
  }
}

const isListed = (sport: string, list = ''): boolean => list.split(',').includes(sport);
