/*
 * Draws a heading and a paragraph for each note, in the order given. The notes arrive as finished
 * texts, so just the heading is translated here. A note without `isStrong` gets the plain style,
 * and an empty list leaves the heading standing alone.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Note } from './notes';

/** What explains a withdrawal. */
@Component({
  selector: 'wz-withdrawal-notes',
  imports: [TranslatePipe],
  template: `
    <h2>{{ 'global.notes' | translate }}</h2>
    @for (note of notes(); track $index) {
      <p [class.strong]="note.isStrong">{{ note.text }}</p>
    }
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--vx-space-3);
      font: var(--vx-weight-text) var(--vx-type-label) var(--vx-font);
      color: var(--vx-text-2);
    }

    h2,
    p {
      margin: 0;
    }

    h2 {
      font: var(--vx-weight-strong) var(--vx-type-heading) var(--vx-font);
      color: var(--vx-text);
    }

    .strong {
      font-weight: var(--vx-weight-strong);
      color: var(--vx-text);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class WithdrawalNotesComponent {
  readonly notes = input.required<readonly Note[]>();
}
