/*
 * Lets the user pick a secret question in a modal and type its answer beside it. The parent owns
 * both form controls and the list; this component writes to the question's control only in
 * `select`. The modal deals in positions in the list while the control holds the text, so
 * `selectedIndex` translates one way and `openModal` the other. The button's label and the modal's
 * preselection both follow from that index.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, signal } from '@angular/core';
import { FormControl } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { FieldNameComponent } from '../core/forms/field-name.component';
import { fieldState, newReasonId } from '../core/forms/field-state';
import { FieldComponent } from '../core/forms/field.component';
import { oneAtATime } from '../core/overlays/one-at-a-time';
import { Overlays } from '../core/overlays/overlays.service';

/**
 * Two fields of a long form: the secret question, which is kept as its text, and its answer. While the answer's control
 * is disabled, the field is locked.
 */
@Component({
  selector: 'wz-question-answer',
  imports: [FieldComponent, FieldNameComponent, TranslatePipe],
  template: `
    <div class="question" [class.wrong]="state.reason() !== null">
      <button
        type="button"
        class="choice"
        aria-haspopup="dialog"
        [attr.aria-label]="('user.secret_question' | translate) + ': ' + (shown() | translate)"
        [attr.aria-describedby]="state.reason() ? reasonId : null"
        (click)="openModal()"
      >
        {{ shown() | translate }}
      </button>
      <wz-field-name label="user.secret_question" mark="choice" />
      @if (state.reason(); as reason) {
        <div class="field-reason" [id]="reasonId">{{ reason.text | translate }}</div>
      }
    </div>
    <wz-field
      label="registration.dialog_header.answerToSecretQuestion"
      [control]="answer()"
      [reasons]="{ required: 'user.choose_secret_answer' }"
    />
  `,
  styles: `
    :host {
      display: contents;
    }

    .question {
      position: relative;
      isolation: isolate;
    }
  `,
  styleUrl: '../core/forms/choice.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class QuestionAnswerComponent {
  readonly secretQuestions = input.required<readonly string[]>();
  readonly question = input.required<FormControl<string>>();
  readonly answer = input.required<FormControl<string>>();

  private readonly overlays = inject(Overlays);

  protected readonly reasonId = newReasonId();
  /**
   * Gives an empty required question the same words as the button shows while nothing is chosen.
   */
  protected readonly state = fieldState(this.question, signal({ required: NONE_CHOSEN }));
  /** One that isn't in the list counts as none. */
  private readonly selectedIndex = computed(() => this.secretQuestions().indexOf(this.state.value()));
  /**
   * `indexOf` gives -1 for a text that isn't in the list, and reading position -1 gives undefined,
   * so the button falls back to the prompt.
   */
  protected readonly shown = computed(() => this.secretQuestions()[this.selectedIndex()] ?? NONE_CHOSEN);

  protected readonly openModal = oneAtATime(async () => {
    const load = () =>
      import('./secret-questions-modal.component').then((m) => m.SecretQuestionsModalComponent);
    // Held for the whole life of the modal: the index that comes back counts in the list the modal
    // was given, even if the input has changed meanwhile.
    const secretQuestions = this.secretQuestions();
    const modal = await this.overlays.modal(load, {
      name: 'modal.title.secretQuestions',
      componentProps: { secretQuestions, selectedIndex: this.selectedIndex() },
      cssClass: 'secret-questions-modal',
    });
    // Closing without a choice brings no data, so -1 is used, which finds no question and lets
    // `select` leave the control as it is. The dismissal is not awaited, so `openModal` finishes
    // before the user has chosen.
    void modal.onDidDismiss<number>().then(({ data = -1 }) => {
      this.select(secretQuestions[data]);
    });
  });

  private select(question: string | undefined): void {
    if (question === undefined) return;
    // Setting a value from code doesn't mark a control as dirty, as typing would. It is done
    // first, so whoever listens to the value already finds the control dirty.
    this.question().markAsDirty();
    this.question().setValue(question);
  }
}

/**
 * May stand below the class that uses it, since the fields are set when an instance is made, after
 * the whole module has run.
 */
const NONE_CHOSEN = 'user.choose_secret_question';
