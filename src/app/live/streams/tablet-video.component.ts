import {
  afterRenderEffect,
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  input,
  viewChild,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { playStream } from './play-stream';

/** The live picture of a match, for as long as this stands on the page. */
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
    afterRenderEffect((onCleanup) => {
      onCleanup(playStream(this.videoPlayer().nativeElement, this.url()));
    });
  }
}
