/*
 * Asks the platform to start the player's verification and reduces the reply to an optional url
 * and an optional message. The template chooses by these two alone: a url leads on to the
 * provider, a message is shown as it came, and with neither the player gets a text with the
 * support contacts. The request depends on the session's owner and is made again when the player
 * returns to the page.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { map } from 'rxjs';
import { AppConfig } from '../../core/config/app-config';
import { keptResource } from '../../core/http/kept-resource';
import { AuthStateService } from '../../core/session/auth-state.service';
import { LoadStateComponent } from '../../core/ui/load-state.component';
import { whenPageMetAgain } from '../../core/view/while-shown';
import { BlinkingWayComponent } from './blinking-way.component';
import { BlinkingService } from './blinking.service';

/** The way to the provider Blinking, or the platform's word on a proof that is under way. */
@Component({
  selector: 'wz-blinking-verification',
  imports: [BlinkingWayComponent, LoadStateComponent, TranslatePipe],
  template: `
    <wz-load-state [reply]="start">
      @let way = start.hasValue() ? start.value() : null;
      @if (way?.url; as url) {
        <wz-blinking-way
          onPhone="blinking_verification_desctioption"
          onDesktop="blinking_verification_desctioption_desk"
          button="blinking.verification"
          [url]="url"
        />
      }
      @if (way?.message; as message) {
        <p class="message">{{ message }}</p>
      }
      @if (!way?.url && !way?.message) {
        <p>
          {{ 'blinking_identity_info_1' | translate }}
          @if (chat) {
            <a target="_blank" rel="noopener" [href]="chat">{{ 'blinking_identity_info_2' | translate }}</a>
          }
          {{ 'blinking_identity_info_3' | translate: contacts }}
        </p>
      }
    </wz-load-state>
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--vx-space-3);
    }

    p {
      margin: 0;
    }

    .message {
      white-space: pre-line;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BlinkingVerificationComponent {
  private readonly authState = inject(AuthStateService);
  private readonly blinking = inject(BlinkingService);

  /**
   * Without a link the template leaves out the anchor, and the sentence around it stays.
   */
  protected readonly chat = AppConfig.icParams.live_chat_link;
  /**
   * These fill the placeholders of the last text. A contact the operator hasn't set becomes an
   * empty string.
   */
  protected readonly contacts = {
    email: AppConfig.icParams.support_mail ?? '',
    phoneNum: AppConfig.icParams.support_telephone ?? '',
  };
  protected readonly start = keptResource({
    // A null owner becomes undefined, which Angular's resources take as nothing to load.
    params: () => this.authState.owner() ?? undefined,
    stream: () =>
      this.blinking.initVerificationBlinking().pipe(
        map(({ zorbResponseStatus, message, data }) => {
          // Throwing inside map makes the stream fail, so the refusal reaches the load state as an
          // error and not as a value with nothing in it.
          if (zorbResponseStatus !== 'OK') throw new Error(message ?? 'Blinking refuses to start');
          if (data?.status === 'COMPLETED') return {};
          // A pending proof with a message shows both the message and the way on. Without a
          // message its url is dropped too, and the contacts appear.
          if (data?.status === 'PENDING') return message ? { message, url: data.url } : {};
          // Any other status, or none, keeps only the url. If that is missing as well, the
          // template falls back to the contacts.
          return { url: data?.url };
        }),
      ),
  });

  constructor() {
    // The player comes back from the provider, where the proof may be under way by now.
    whenPageMetAgain(() => this.start.reload());
  }
}
