/*
 * Lets the player add an analysis to a ticket and posts both to the arena through ArenaPosts. The
 * loading signal spans the request: it disables the text field, puts a spinner in place of the
 * button and turns away a second submit. Once the outcome is known an alert tells it, and the
 * modal closes unless another try may end otherwise.
 */
import { ChangeDetectionStrategy, Component, ElementRef, inject, input, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { IonTextarea } from '@ionic/angular/ion-textarea';
import { TranslatePipe } from '@ngx-translate/core';
import { closeWithSession } from '../../core/overlays/close-with-session';
import { ModalHeaderComponent } from '../../core/overlays/modal-header.component';
import { ArenaPosts } from './arena-posts.service';

/** The player can say why the ticket should win before everybody sees it. */
@Component({
  selector: 'wz-share-ticket-modal',
  imports: [IonButton, IonSpinner, IonTextarea, ModalHeaderComponent, TranslatePipe],
  template: `
    <wz-modal-header [title]="'share.button.open.ticket' | translate" (closed)="closeModal()" />
    <form (submit)="$event.preventDefault(); shareTicket()">
      <ion-textarea
        class="vx-field"
        name="analysisText"
        autoGrow
        [rows]="5"
        [attr.aria-label]="'share.ticket.modal.analysis.text' | translate"
        [placeholder]="'share.ticket.modal.analysis.text' | translate"
        [disabled]="loading()"
        [value]="analysisText()"
        (ionInput)="analysisText.set($event.detail.value ?? '')"
      />
      @if (loading()) {
        <ion-spinner name="bubbles" [attr.aria-label]="'global.please_wait' | translate" />
      } @else {
        <ion-button type="submit" expand="block">
          {{ 'share.ticket.open.ticket.button' | translate }}
        </ion-button>
      }
    </form>
  `,
  styles: `
    form {
      display: grid;
      flex: 1;
      align-content: start;
      gap: var(--vx-space-3);
      padding: var(--vx-space-4);
      overflow: auto;
    }
    ion-button {
      min-height: 52px;
      margin: 0;
    }
    ion-spinner {
      height: 52px;
      margin-inline: auto;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ShareTicketModalComponent {
  readonly ticketCode = input.required<string>();
  readonly ticketStatus = input.required<number>();
  /** The player's account code. */
  readonly userId = input.required<string>();

  /**
   * Kept to find the ion-modal around this component when it is time to close.
   */
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly posts = inject(ArenaPosts);
  protected readonly analysisText = signal('');
  protected readonly loading = signal(false);

  constructor() {
    closeWithSession();
  }

  protected async shareTicket(): Promise<void> {
    // The button goes only when the view is rendered again, so a second submit could still arrive
    // before that and post the ticket twice.
    if (this.loading()) return;
    this.loading.set(true);
    // The null stands for winExtraType, which doesn't matter to a ticket with status 0: its
    // category is 0 either way. An empty analysis is left out by arenaPost.
    const outcome = await this.posts.post(
      Number(this.userId()),
      this.ticketCode(),
      this.ticketStatus(),
      null,
      this.analysisText(),
    );
    // Reset before the alert opens, so that the form can be used again if the modal stays.
    this.loading.set(false);
    // Null means that the session ended during the post, so nothing is shown.
    if (!outcome) return;
    await this.posts.openAlert(outcome);
    // What the player has written is kept for another try.
    if (!outcome.isUnsure) this.closeModal();
  }

  protected closeModal(): void {
    // Does nothing when the component no longer stands inside a modal.
    void this.host.closest('ion-modal')?.dismiss();
  }
}
