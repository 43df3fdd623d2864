import '@angular/compiler';
import { Injector, ɵINJECTOR_SCOPE as SCOPE } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { MessageFrame, MessageUtilService } from '../src/app/core/http/message-util.service';
import { LiveMessageProcessorService } from '../src/app/live/store/live-message-processor.service';
import { MessageDispatcherService } from '../src/app/live/message-dispatcher.service';

const injector = Injector.create({
  providers: [
    { provide: SCOPE, useValue: 'root' },
    // The store asks it only for the language of an outside tracker.
    { provide: TranslateService, useValue: {} },
  ],
});
const messages = injector.get(MessageUtilService);
const dispatcher = injector.get(MessageDispatcherService);
const store = injector.get(LiveMessageProcessorService);

const longTasks: number[] = [];
let oddsRead = 0;

const timeOf = (work: () => void): number => {
  const start = performance.now();
  work();
  return performance.now() - start;
};

const median = (values: number[]): number => values.sort((a, b) => a - b)[values.length >> 1] ?? NaN;

/** The part that runs in the browser, on the client's own services. */
export const liveBench = {
  /** How much longer a full init takes than reading its text alone. */
  initRatio(init: MessageFrame): number {
    const decode: number[] = [];
    const whole: number[] = [];
    for (let run = 0; run < 15; run++) {
      decode.push(timeOf(() => messages.decodeFrame(init)));
      whole.push(
        timeOf(() => {
          dispatcher.sendLiveMessage(init);
        }),
      );
    }
    return median(whole) / median(decode);
  },

  /** A page of 100 rows with up to 10 buttons each, which read their odd at every change of their match. */
  showRows(): void {
    for (const { matchCode } of store.getLiveHeadersRunning().slice(0, 100)) {
      for (const tipType of [...(store.getLiveBetMap(matchCode)?.keys() ?? [])].slice(0, 10)) {
        store.getBetChangedObservable(matchCode).subscribe(() => {
          oddsRead += store.getLiveBetMap(matchCode)?.get(tipType)?.get('NULL')?.value ?? 0;
        });
      }
    }
  },

  /** Takes ten of the frames a second, over and over. */
  async receive(frames: MessageFrame[], seconds: number): Promise<{ longTasks: number[]; oddsRead: number }> {
    new PerformanceObserver((list) => {
      longTasks.push(...list.getEntries().map(({ duration }) => duration));
    }).observe({ type: 'longtask' });
    let next = 0;
    const timer = setInterval(() => {
      const frame = frames[next++ % frames.length];
      if (frame) dispatcher.sendLiveMessage(frame);
    }, 100);
    await new Promise((resolve) => setTimeout(resolve, seconds * 1000));
    clearInterval(timer);
    return { longTasks, oddsRead };
  },
};

Object.assign(globalThis, { liveBench });
