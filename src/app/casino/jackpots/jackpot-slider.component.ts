/*
 * Puts the statuses of type SCHEDULED from the service's map on slides, the counting and the won
 * state each on its own. The service's streams only say when to read the map again; what they emit
 * is ignored. With no such status the slider isn't rendered, and once the service knows its
 * jackpots the host also gets the class `none`.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { defer, map, merge, startWith } from 'rxjs';
import { SlideDirective, SliderComponent } from '../../core/ui/slider.component';
import { whileShown } from '../../core/view/while-shown';
import type { JackpotStatus } from './jackpot-status';
import { JackpotService } from './jackpot.service';
import { ScheduledJackpotComponent } from './scheduled-jackpot.component';

/**
 * Compares by identity and order, which is enough because the service replaces a changed status by
 * a new object and keeps the others as they are.
 */
const haveSameEntries = (one: readonly JackpotStatus[], other: readonly JackpotStatus[]): boolean =>
  one.length === other.length && one.every((status, place) => status === other[place]);

/** The scheduled jackpot: what it holds, and for some hours what was won. */
@Component({
  selector: 'wz-jackpot-slider',
  imports: [ScheduledJackpotComponent, SlideDirective, SliderComponent, TranslatePipe],
  template: `
    @if (jackpots().length > 0) {
      <wz-slider [label]="'jackpot.title_mobile' | translate" [hasArrows]="false">
        <wz-scheduled-jackpot *wzSlide="let jackpot of jackpots()" [jackpotStatus]="jackpot" />
      </wz-slider>
    }
  `,
  styles: `
    :host {
      display: grid;
    }
  `,
  host: { '[class.none]': 'service.isKnown() && jackpots().length === 0' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class JackpotSliderComponent {
  protected readonly service = inject(JackpotService);
  /**
   * Both streams are needed: a changed amount leaves the map's size alone, so the list stream is
   * silent, while an old win is dropped only after the update has been emitted.
   */
  protected readonly jackpots = toSignal(
    whileShown(
      defer(() =>
        merge(this.service.getJackpotListObservable(), this.service.getJackpotUpdateObservable()).pipe(
          startWith(null),
          map(() => [...this.service.jackpotStatusMap.values()].filter(({ type }) => type === 'SCHEDULED')),
        ),
      ),
    ),
    // Most of what arrives is about other jackpots.
    { initialValue: [] as JackpotStatus[], equal: haveSameEntries },
  );
}
