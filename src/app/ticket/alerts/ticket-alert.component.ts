/*
 * Shows a header, a message and a row of buttons in a modal, with a mark when a kind is given. The
 * message goes through formatted, which keeps only plain formatting tags, before it is bound as
 * innerHTML. A press waits for the modal's dismissal and only then runs the button's own handler.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import type { AlertButton } from '@ionic/core';
import alertCircle from 'icons/alert-circle.svg';
import checkmarkCircle from 'icons/checkmark-circle.svg';
import closeCircle from 'icons/close-circle.svg';
import { Overlays } from '../../core/overlays/overlays.service';
import { IconComponent } from '../../core/ui/icon.component';
import { formatted } from './markup';

export type AlertKind = 'success' | 'warning' | 'error';

const MARKS: Record<AlertKind, string> = {
  success: checkmarkCircle,
  warning: alertCircle,
  error: closeCircle,
};

/** Looks like the kit's alert, which shows no markup. */
@Component({
  selector: 'wz-ticket-alert',
  imports: [IconComponent],
  template: `
    <h2>{{ header() }}</h2>
    <div class="message">
      @if (kind(); as kind) {
        <wz-icon class="alert-mark alert-{{ kind }}" [svg]="marks[kind]" />
      }
      <div [innerHTML]="markup()"></div>
    </div>
    <div class="buttons">
      @for (button of shownButtons(); track $index) {
        <button type="button" (click)="press(button)">{{ button.text }}</button>
      }
    </div>
  `,
  styleUrl: './ticket-alert.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TicketAlertComponent {
  readonly header = input.required<string>();
  /** May hold the platform's markup. */
  readonly message = input.required<string>();
  readonly kind = input<AlertKind>();
  readonly buttons = input.required<readonly AlertButton[]>();

  private readonly overlays = inject(Overlays);
  protected readonly marks = MARKS;
  /** The likely one, which comes first, stands at the right. */
  protected readonly shownButtons = computed(() => [...this.buttons()].reverse());
  /**
   * Attributes go before the binding: `<b onclick="x">Hi</b>` ends up as `<b>Hi</b>`.
   */
  protected readonly markup = computed(() => formatted(this.message()));

  protected async press({ handler }: AlertButton): Promise<void> {
    await this.overlays.dismissModal();
    // By now the modal has been dismissed, so a handler that returns false can't keep it open,
    // unlike in Ionic's own alert. A button without a handler just closes.
    void handler?.(undefined);
  }
}
