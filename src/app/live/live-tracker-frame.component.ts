import {
  afterRenderEffect,
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  inject,
  input,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { pageShown } from '../core/view/while-shown';
import { BetRadarLmtService } from './bet-radar-lmt.service';

/** The outside tracker of a match, for as long as this stands on a page that is in front. */
@Component({
  selector: 'wz-live-tracker-frame',
  template: `
    <div [id]="'sr-scoreboard-' + brMatchId()"></div>
    <div [class]="'lmt-container-' + brMatchId()"></div>
  `,
  styleUrl: './live-tracker-frame.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LiveTrackerFrameComponent {
  readonly sport = input.required<string>();
  readonly brMatchId = input.required<number>();

  constructor() {
    const trackers = inject(BetRadarLmtService);
    const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    const isShown = toSignal(pageShown(), { requireSync: true });
    // The containers have their names only once they are drawn.
    afterRenderEffect((onCleanup) => {
      if (!isShown()) return;
      const [sport, brMatchId] = [this.sport(), this.brMatchId()];
      const widget = trackers.addWidget(sport, brMatchId, 'match');
      onCleanup(() => {
        // The trackers look for their containers in the document, which this may have left already.
        const hasLeft = !host.isConnected;
        if (hasLeft) document.body.append(host);
        trackers.removeWidget(widget, sport, brMatchId);
        if (hasLeft) host.remove();
      });
    });
  }
}
