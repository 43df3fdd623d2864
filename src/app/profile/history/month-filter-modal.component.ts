/*
 * Shows the given months as a list of buttons and hands the tapped one back to whoever opened the
 * modal. Months come in as plain numbers and are turned into names only for display, so the opener
 * gets the same number that it passed in. Both ways out go through the overlay service: a tap on a
 * month closes with its number, the header's close button with no value. No choice is kept here,
 * since the marked month is an input too.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { closeWithSession } from '../../core/overlays/close-with-session';
import { ModalHeaderComponent } from '../../core/overlays/modal-header.component';
import { Overlays } from '../../core/overlays/overlays.service';
import { monthName } from './months';

/** Picks a month. Closes with it, or with nothing. */
@Component({
  selector: 'wz-month-filter-modal',
  imports: [IonContent, ModalHeaderComponent, TranslatePipe],
  template: `
    <wz-modal-header [title]="'history.month' | translate" (closed)="dismissModal()" />
    <ion-content>
      <div class="card">
        @for (month of months(); track month) {
          <button type="button" [attr.aria-pressed]="month === selectedMonth()" (click)="selectMonth(month)">
            <span>{{ nameOf(month) }}</span>
          </button>
        }
      </div>
    </ion-content>
  `,
  styles: `
    .card {
      margin: var(--vx-space-2);
      overflow: hidden;
      background: var(--vx-surface-card);
      border-radius: var(--vx-radius-3);
    }

    button {
      display: flex;
      width: 100%;
      min-height: var(--vx-touch);
      padding: 0 0 0 var(--vx-space-3);
      font: var(--vx-weight-text) var(--vx-type-body) var(--vx-font);
      color: var(--vx-text);
      text-align: start;
      background: none;
      border: 0;
    }

    button:focus-visible {
      outline-offset: -2px;
    }

    span {
      flex: 1;
      align-self: stretch;
      align-content: center;
      border-bottom: 1px solid var(--vx-line);
    }

    button:last-child span,
    button[aria-pressed='true'] span {
      border-color: transparent;
    }

    button[aria-pressed='true'] {
      color: var(--vx-on-accent-soft);
      background: var(--vx-accent-soft);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MonthFilterModalComponent {
  /** 202609 is September 2026. */
  readonly months = input.required<readonly number[]>();
  /**
   * With null no button is marked as pressed, as no month equals it.
   */
  readonly selectedMonth = input<number | null>(null);

  private readonly overlays = inject(Overlays);
  private readonly translate = inject(TranslateService);

  constructor() {
    closeWithSession();
  }

  protected nameOf(month: number): string {
    // English stands in while the translate service has no current language. With 'en', 202609
    // becomes "September 2026".
    return monthName(month, this.translate.getCurrentLang() ?? 'en');
  }

  protected selectMonth(month: number): void {
    // The number is the modal's result, in the same form as in `months`.
    void this.overlays.dismissModal(month);
  }

  protected dismissModal(): void {
    // No argument is passed, which is how the opener can tell closing from choosing.
    void this.overlays.dismissModal();
  }
}
