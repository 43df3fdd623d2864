/*
 * Puts the winnings side by side in one strip that scrolls sideways and can take the keyboard
 * focus. The strip hides itself only once the reply is resolved and has no winnings. While loading
 * it stays in place with its heading, and after an error it offers a button that loads again.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { CurrencyFormatPipe } from '../../core/texts/currency-format.pipe';
import { biggestWinnings } from './biggest-winnings';

/** The same winnings as one quiet line, for a phone. */
@Component({
  selector: 'wz-winners-line',
  imports: [CurrencyFormatPipe, TranslatePipe],
  template: `
    <b>{{ heading() }}</b>
    @if (reply.error()) {
      <span>{{ 'message.load_failed' | translate }}</span>
      <button type="button" (click)="reply.reload()">{{ 'global.try_again' | translate }}</button>
    }
    @for (winning of winnings(); track $index) {
      <span>
        {{ winning.firstname }} <strong>{{ winning.amount | currencyFormat }}</strong> {{ winning.gameName }}
      </span>
    }
  `,
  styles: `
    :host {
      display: flex;
      gap: var(--vx-space-4);
      align-items: center;
      min-height: var(--vx-touch);
      padding-inline: var(--vx-space-3);
      overflow-x: auto;
      scrollbar-width: none;
      font: var(--vx-weight-text) var(--vx-type-label) var(--vx-font);
      color: var(--vx-text-2);
      white-space: nowrap;
    }
    :host(.empty) {
      display: none;
    }
    b {
      font-weight: var(--vx-weight-name);
      color: var(--vx-text);
    }
    strong {
      color: var(--vx-text);
    }
    button {
      min-height: var(--vx-touch);
      padding: 0;
      font: inherit;
      color: var(--vx-accent-text);
      background: none;
      border: 0;
    }
  `,
  host: {
    tabindex: '0',
    role: 'group',
    '[attr.aria-label]': 'heading()',
    '[class.empty]': "reply.status() === 'resolved' && winnings().length === 0",
  },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class WinnersLineComponent {
  /**
   * Serves both as the visible text and as the accessible name of the group.
   */
  readonly heading = input.required<string>();

  private readonly biggest = biggestWinnings();
  /**
   * The template reads the error from it and the host binding the status, so both follow the same
   * request as the rows.
   */
  protected readonly reply = this.biggest.reply;
  /**
   * Unlike the list of rows, the line shows all that was loaded.
   */
  protected readonly winnings = this.biggest.winnings;
}
