import {
  afterRenderEffect,
  ChangeDetectionStrategy,
  ChangeDetectorRef,
  Component,
  inject,
  input,
  output,
  signal,
  untracked,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { Observable, tap } from 'rxjs';
import { UtilsService } from '../../core/device/utils.service';
import { DomainService } from '../../core/http/domain.service';
import { IframeComponent } from '../../core/outside/iframe.component';
import { pageShown } from '../../core/view/while-shown';
import { StatsPerformStream } from './player-script';
import { StatsPerformStreamService } from './stats-perform-stream.service';

/** The stream of a match in its provider's own player, with statistics, for as long as this stands on a page that is in front. */
@Component({
  selector: 'wz-stats-perform-player',
  imports: [IframeComponent, TranslatePipe],
  template: `
    @if (!isBrowser) {
      <wz-iframe
        hideCloseButton
        allow="autoplay; encrypted-media; fullscreen"
        [url]="page()"
        [title]="'live.stream' | translate"
      />
    } @else if (isShown()) {
      <!-- Found by its name, so a page behind must not keep one: the next match would play there. -->
      <div id="statsPerformStreamContainer"></div>
    }
  `,
  styleUrl: './stats-perform-player.component.css',
  host: { '[class.framed]': '!isBrowser' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class StatsPerformPlayerComponent {
  readonly stream = input.required<StatsPerformStream>();
  /** There is nothing to see, and won't be. */
  readonly failed = output();

  protected readonly isBrowser = inject(UtilsService).isPlatformBrowser();
  protected readonly isShown = toSignal(pageShown(), { requireSync: true });
  protected readonly page = signal<string | null>(null);
  private readonly changes = inject(ChangeDetectorRef);
  private readonly domain = inject(DomainService);
  private readonly streams = inject(StatsPerformStreamService);

  constructor() {
    // The container has to be there.
    afterRenderEffect((onCleanup) => {
      if (!this.isShown()) return;
      const stream = this.stream();
      // A player that runs doesn't start anew because the configuration has been loaded again.
      const end = untracked(() => this.open(stream));
      onCleanup(end);
    });
  }

  private open(stream: StatsPerformStream): () => void {
    const { streams } = this;
    const opening: Observable<unknown> = this.isBrowser
      ? streams.loadStatsPerformScript(stream)
      : streams.getStatsPerformUrlForNative(stream).pipe(
          tap((page) => {
            this.page.set(this.domain.getZorb2Address() + page);
          }),
        );
    const subscription = opening.subscribe({
      error: () => {
        this.failed.emit();
      },
    });
    return () => {
      subscription.unsubscribe();
      streams.closeStatsPerformStream();
      this.page.set(null);
      // A page behind another one isn't drawn anew by itself, and its frame would play on.
      this.changes.detectChanges();
    };
  }
}
