import { ChangeDetectionStrategy, Component, inject, output, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { TranslatePipe } from '@ngx-translate/core';
import { firstValueFrom } from 'rxjs';
import { SignOutButtonComponent } from '../account/sign-out-button.component';
import { RoutePath } from '../core/navigation/route-path';
import { joinLayers } from '../core/overlays/layers';
import { SignedInUser } from '../core/session/signed-in-user';
import { UserService } from '../core/session/user.service';
import { whenSessionEnds } from '../core/session/when-session-ends';
import { BalancesComponent } from './balances.component';
import { GiftsButtonComponent } from './gifts/gifts-button.component';
import { openOwnPage } from './open-own-page';

/** The card that drops down from the user's name in the desktop's top bar. */
@Component({
  selector: 'wz-profile-modal',
  imports: [
    BalancesComponent,
    GiftsButtonComponent,
    IonButton,
    IonSpinner,
    SignOutButtonComponent,
    TranslatePipe,
  ],
  templateUrl: './profile-modal.component.html',
  styleUrl: './profile-modal.component.css',
  host: { '(document:keydown.escape)': 'closeModal.emit()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ProfileModalComponent {
  readonly closeModal = output();

  private readonly open = openOwnPage();
  private readonly users = inject(UserService);
  protected readonly userInfo = inject(SignedInUser).info;
  protected readonly loading = signal(true);

  constructor() {
    joinLayers(() => {
      this.closeModal.emit();
    });
    // Or it would open by itself for who signs in next.
    whenSessionEnds(() => {
      this.closeModal.emit();
    });
    void this.getUserInfo();
  }

  protected openProfile(): void {
    this.open(RoutePath.TICKETS);
    this.closeModal.emit();
  }

  /** A session that the platform itself has started comes without the user's record. */
  private async getUserInfo(): Promise<void> {
    try {
      if (await this.users.getIUserInfo()) return;
      const info = await firstValueFrom(this.users.pollIUserInfo());
      if (info) this.users.saveIUserInfo(info);
    } catch {
      // The card says that there is no record.
    } finally {
      this.loading.set(false);
    }
  }
}
