/*
 * Lists the questions as buttons in a modal and hands the choice back as the result of its
 * dismissal. A tap on a question closes at once with its index, while the button in the header
 * closes with the index that was passed in. Opened with 2, the header's button gives 2 again and
 * the first row gives 0; opened without a choice, the header's button gives -1, which the opener
 * has to expect.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { closeWithSession } from '../core/overlays/close-with-session';
import { ModalHeaderComponent } from '../core/overlays/modal-header.component';
import { Overlays } from '../core/overlays/overlays.service';

/** The questions to choose one from. Closes with the position of the chosen one. */
@Component({
  selector: 'wz-secret-questions-modal',
  imports: [IonButton, ModalHeaderComponent, TranslatePipe],
  template: `
    <wz-modal-header [isClosable]="false" [title]="'modal.title.secretQuestions' | translate">
      <ion-button size="small" color="secondary" (click)="closeModal(selectedIndex())">
        {{ 'global.all-right' | translate }}
      </ion-button>
    </wz-modal-header>
    <div class="questions">
      @for (question of secretQuestions(); track $index) {
        <div class="row" [class.selected]="$index === selectedIndex()">
          <button
            type="button"
            class="line"
            [attr.aria-pressed]="$index === selectedIndex()"
            (click)="closeModal($index)"
          >
            <span class="text"
              ><span class="name">{{ question }}</span></span
            >
          </button>
        </div>
      }
    </div>
  `,
  styles: `
    ion-button {
      margin-inline-start: auto;
    }

    .questions {
      max-height: calc(80vh - 3rem);
      overflow: auto;
    }
  `,
  styleUrl: '../core/ui/list-row.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SecretQuestionsModalComponent {
  /**
   * The result is a position and not a text, so it has a meaning only against this same order.
   */
  readonly secretQuestions = input.required<readonly string[]>();
  /** -1 while none is chosen. */
  readonly selectedIndex = input(-1);

  private readonly overlays = inject(Overlays);

  constructor() {
    closeWithSession();
  }

  protected closeModal(index: number): void {
    void this.overlays.dismissModal(index);
  }
}
