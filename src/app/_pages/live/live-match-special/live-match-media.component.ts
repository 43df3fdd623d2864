/*
 * Two switches share one area for pictures. MatchStream holds the state of the stream, while that
 * of the tracker is a linked signal here, which looks at the stream to decide its start. What
 * plays decides the player: a string goes to the tablet video, an object to the player of its
 * provider. With nothing to play, an empty box keeps the place for as long as the stream is
 * expected.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, linkedSignal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import playCircleOutline from 'icons/play-circle-outline.svg';
import pulseOutline from 'icons/pulse-outline.svg';
import { IconComponent } from '../../../core/ui/icon.component';
import { ViewTypeService } from '../../../core/view/view-type.service';
import { pageShown } from '../../../core/view/while-shown';
import { BetRadarLmtService } from '../../../live/bet-radar-lmt.service';
import { LiveTrackerFrameComponent } from '../../../live/live-tracker-frame.component';
import { StatsPerformPlayerComponent } from '../../../live/stats-perform/stats-perform-player.component';
import type { LiveMatchHeader } from '../../../live/store/live-records';
import { TabletVideoComponent } from '../../../live/streams/tablet-video.component';
import { MatchStream } from './match-stream';

/**
 * The stream and the tracker of a running match, each with its switch. Both start with every visit of the page, but on
 * a phone the tracker only where no stream does: the odds are to be in view.
 */
@Component({
  selector: 'wz-live-match-media',
  imports: [
    IconComponent,
    LiveTrackerFrameComponent,
    StatsPerformPlayerComponent,
    TabletVideoComponent,
    TranslatePipe,
  ],
  template: `
    @if (stream.isOffered() || lmtEnabled()) {
      <div class="switches">
        @if (stream.isOffered()) {
          <button type="button" [attr.aria-pressed]="stream.playing() !== null" (click)="stream.toggle()">
            <wz-icon [svg]="icons.stream" />
            {{ 'live.media.filter.video' | translate }}
          </button>
        }
        @if (lmtEnabled()) {
          <button type="button" [attr.aria-pressed]="lmtOn()" (click)="lmtOn.set(!lmtOn())">
            <wz-icon [svg]="icons.tracker" />
            {{ 'live.media.filter.lmt' | translate }}
          </button>
        }
      </div>
    }
    <div class="pictures">
      @if (stream.isOffered() && stream.playing(); as playing) {
        @if (typeof playing === 'string') {
          <wz-tablet-video [matchCode]="liveMatch().matchCode" [url]="playing" />
        } @else {
          <wz-stats-perform-player [stream]="playing" (failed)="stream.fail()" />
        }
      } @else if (stream.isExpected()) {
        <div class="expected"></div>
      }
      @if (lmtEnabled() && lmtOn()) {
        <wz-live-tracker-frame [sport]="liveMatch().sport ?? ''" [brMatchId]="liveMatch().brMatchId ?? 0" />
      }
    </div>
  `,
  styleUrl: './live-match-media.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LiveMatchMediaComponent {
  readonly liveMatch = input.required<LiveMatchHeader>();

  protected readonly icons = { stream: playCircleOutline, tracker: pulseOutline };
  /**
   * Injects its services, so it has to be made while the component is. It is given the signal, as
   * the required input can't be read yet.
   */
  protected readonly stream = new MatchStream(this.liveMatch);

  private readonly trackers = inject(BetRadarLmtService);
  private readonly viewType = inject(ViewTypeService);
  private readonly isShown = toSignal(pageShown(), { requireSync: true });
  protected readonly lmtEnabled = computed(() =>
    this.trackers.lmtEnabled(this.liveMatch().brMatchId, this.liveMatch().sport),
  );
  /**
   * On desktop the stream isn't even looked at. Elsewhere startsByItself stays true after the user
   * has closed a stream that had started, so closing it doesn't open the tracker.
   */
  private readonly hasRoomForTracker = computed(
    () => this.viewType.isViewTypeDesktop() || !this.stream.startsByItself(),
  );
  /**
   * Starts anew whenever the source changes, which drops what the user chose. That is why isShown
   * is in the source though the computation ignores it: a tracker closed on desktop is open again
   * on the next visit. On a phone, a stream that was expected but refused turns startsOn from
   * false to true and opens the tracker.
   */
  protected readonly lmtOn = linkedSignal({
    source: () => ({ isShown: this.isShown(), startsOn: this.hasRoomForTracker() }),
    computation: ({ startsOn }) => startsOn,
  });
}
