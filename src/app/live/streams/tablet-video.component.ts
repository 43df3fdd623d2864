import {
  afterRenderEffect,
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  input,
  viewChild,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { pageShown } from '../../core/view/while-shown';
import { playStream } from './play-stream';

/** The live picture of a match, for as long as this stands on a page that is in front. */
@Component({
  selector: 'wz-tablet-video',
  imports: [TranslatePipe],
  template: `
    <video
      #videoPlayer
      autoplay
      controls
      playsinline
      [muted]="true"
      [id]="'video-' + matchCode()"
      [attr.aria-label]="'live.stream' | translate"
    ></video>
  `,
  styleUrl: './tablet-video.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TabletVideoComponent {
  readonly matchCode = input.required<number>();
  readonly url = input.required<string>();

  private readonly videoPlayer = viewChild.required<ElementRef<HTMLVideoElement>>('videoPlayer');

  constructor() {
    const isShown = toSignal(pageShown(), { requireSync: true });
    // A page behind another one isn't drawn anew, so it could not take this away.
    afterRenderEffect((onCleanup) => {
      if (!isShown()) return;
      onCleanup(playStream(this.videoPlayer().nativeElement, this.url()));
    });
  }
}
