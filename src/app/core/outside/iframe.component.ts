import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  ElementRef,
  inject,
  input,
  output,
  untracked,
  ViewEncapsulation,
} from '@angular/core';
import { outputFromObservable } from '@angular/core/rxjs-interop';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import closeOutline from 'icons/close-outline.svg';
import { filter, map } from 'rxjs';
import { Overlays } from '../overlays/overlays.service';
import { IconComponent } from '../ui/icon.component';
import { IframeMessageService } from './iframe-message.service';
import { FormFields, postForm } from './post-form';
import { webAddress } from './web-address';

const UNTIL_READY = 1000;

/**
 * An outside page that fills its container: the one frame of the client. It speaks and listens only to pages
 * of its address's own origin, and shows nothing when the address does not lead to a web page.
 */
@Component({
  selector: 'wz-iframe',
  imports: [IonButton, IconComponent, TranslatePipe],
  templateUrl: './iframe.component.html',
  styleUrl: './iframe.component.css',
  // The title belongs to the frame alone. Here it would show under the mouse.
  host: { '[attr.title]': 'null' },
  // For the frame, which no template makes.
  encapsulation: ViewEncapsulation.None,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class IframeComponent {
  readonly url = input.required<string | null | undefined>();
  /** Posted to the address as a form. Each new record opens the page anew. */
  readonly fields = input<FormFields | null>(null);
  /** What the frame is called for those who hear the page. */
  readonly title = input.required<string>();
  /** What its page may use, such as "autoplay; fullscreen". A change counts from the next address on. */
  readonly allow = input('');
  readonly hideCloseButton = input(false, { transform: booleanAttribute });
  /** For a page that is made for exactly this room. */
  readonly hideScrollBars = input(false, { transform: booleanAttribute });
  /** Given to each page that loads, together with `userUuid`. */
  readonly sessionId = input<string | null>(null);
  readonly userUuid = input<string | null>(null);

  /** Its page has loaded, or the next one that the user or the page itself has gone on to. */
  readonly loaded = output<HTMLIFrameElement>();
  /** What its page has posted. Another frame may show the same origin, perhaps on a page behind this one. */
  readonly received = outputFromObservable(
    inject(IframeMessageService).events.pipe(
      filter(({ source, origin }) => source === this.frame()?.contentWindow && origin === this.origin()),
      map(({ data }) => data),
    ),
  );

  private readonly overlays = inject(Overlays);
  private readonly page = computed(() => webAddress(this.url()));
  private readonly origin = computed(() => new URL(this.page() ?? document.baseURI).origin);
  /** A new one for each address: in the old one it would be a step that the way back has to undo. */
  readonly frame = computed(() => {
    const page = this.page();
    const isPosted = this.fields() !== null;
    if (page === null) return null;
    const frame = newFrame(untracked(this.allow), untracked(this.hideScrollBars));
    if (!isPosted) frame.src = page;
    return frame;
  });

  protected readonly closeIcon = closeOutline;

  constructor() {
    const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    effect((onCleanup) => {
      const frame = this.frame();
      if (!frame) return;
      const fields = untracked(this.fields);
      frame.onload = () => {
        // Some browsers load an empty page before that of a form.
        if (!fields || frame.contentDocument?.URL !== 'about:blank') this.uploadDone(frame);
      };
      host.append(frame);
      if (fields) postForm(untracked(this.page), fields, frame.name);
      onCleanup(() => {
        frame.remove();
      });
    });
    effect(() => {
      const frame = this.frame();
      if (frame) frame.title = this.title();
    });
  }

  post(message: unknown): void {
    this.frame()?.contentWindow?.postMessage(message, this.origin());
  }

  protected close(): void {
    void this.overlays.dismissModal();
  }

  private uploadDone(frame: HTMLIFrameElement): void {
    this.loaded.emit(frame);
    if (!this.sessionId()) return;
    // The page needs a moment before it listens.
    setTimeout(() => {
      const sessionId = this.sessionId();
      if (sessionId && frame.isConnected) this.post({ sessionId, userUuid: this.userUuid() });
    }, UNTIL_READY);
  }
}

let latest = 0;

/** Made by hand, because Angular binds no `allow`: it only counts when it is there before the address. */
function newFrame(allow: string, hideScrollBars: boolean): HTMLIFrameElement {
  const frame = document.createElement('iframe');
  frame.name = `outside-page-${++latest}`;
  frame.setAttribute('allow', allow);
  // Another site's page can't be styled, and only this does the same for it.
  if (hideScrollBars) frame.setAttribute('scrolling', 'no');
  return frame;
}
