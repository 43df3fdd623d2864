/*
 * Formats an amount through the currency pipe and splits the result in two, so that the template
 * can style figures and currency apart.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { CurrencyFormatPipe } from '../texts/currency-format.pipe';

/** An amount that matters most where it stands: its figures large, its currency small beside them. */
@Component({
  selector: 'wz-money',
  template: `{{ text().figures }} <small>{{ text().currency }}</small>`,
  styles: `
    :host {
      font: var(--vx-weight-strong) var(--vx-type-total) var(--vx-font);
    }

    small {
      font: var(--vx-weight-text) var(--vx-type-label) var(--vx-font);
      color: var(--vx-text-2);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MoneyComponent {
  readonly amount = input.required<number>();

  private readonly format = new CurrencyFormatPipe();
  protected readonly text = computed(() => {
    const text = this.format.transform(this.amount());
    // The last space counts, as figures may hold spaces too: '1 234.50 EUR' splits at 8 into '1
    // 234.50' and 'EUR'. The currency has to come last.
    const end = text.lastIndexOf(' ');
    return { figures: text.slice(0, end), currency: text.slice(end + 1) };
  });
}
