import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { LoginComponent } from '../../../account/login.component';
import { FormPage } from '../../../frame/form-page.component';

/** The login of the phone view; wide windows show it as a dialog. */
@Component({
  selector: 'wz-login-page',
  imports: [FormPage, LoginComponent],
  template: `
    <wz-form-page>
      <wz-login [vuvorRedirect]="vuvorRedirect()" [pushedTicket]="pushedTicket()" />
    </wz-form-page>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LoginPage {
  /** Both stand in the addresses by which the partner's casino asks for a login. */
  readonly redirectTo = input<string>();
  readonly redirectParams = input<string>();

  /** Both stand in the address to which a tapped push about a ticket leads. */
  readonly ticketUuid = input<string>();
  readonly userUuid = input<string>();

  protected readonly vuvorRedirect = computed(() => {
    const redirectParams = this.redirectParams();
    return this.redirectTo() && redirectParams ? { redirectParams } : null;
  });
  protected readonly pushedTicket = computed(() => {
    const [ticketUuid, userUuid] = [this.ticketUuid(), this.userUuid()];
    return ticketUuid && userUuid ? { ticketUuid, userUuid } : null;
  });
}
