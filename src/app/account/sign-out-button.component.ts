/*
 * Draws a button that calls `logout()` on the login service and swaps its text for a spinner while
 * `isSigningOut()` is true. The component keeps no state of its own: the service alone decides
 * when it is busy. The spinner carries a translated label, since the button has no text at that
 * time.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { TranslatePipe } from '@ngx-translate/core';
import { LoginService } from './login.service';

/** As wide as its place. Busy until the session has ended. */
@Component({
  selector: 'wz-sign-out-button',
  imports: [IonButton, IonSpinner, TranslatePipe],
  template: `
    <ion-button expand="block" color="light" (click)="login.logout()">
      @if (login.isSigningOut()) {
        <ion-spinner [attr.aria-label]="'global.please_wait' | translate" />
      } @else {
        {{ 'header.logout' | translate }}
      }
    </ion-button>
  `,
  styles: `
    :host {
      display: block;
      flex: 1;
    }
    ion-button {
      margin: 0;
    }
    /* In place of the text, at its height and in its colour. */
    ion-spinner {
      height: 1.2em;
      color: inherit;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SignOutButtonComponent {
  /**
   * Not private, because the template reads it.
   */
  protected readonly login = inject(LoginService);
}
