import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { MoneyComponent } from '../core/ui/money.component';

/** A text key, or a text, and what stands beside it. A number is an amount of money. */
export type ReceiptRow = readonly [label: string, value: string | number | null | undefined];

export interface ReceiptSection {
  /** A text key. */
  heading: string;
  rows: readonly ReceiptRow[];
}

/** What a payment consists of, to read and to keep. */
@Component({
  selector: 'wz-receipt',
  imports: [MoneyComponent, TranslatePipe],
  template: `
    @for (section of sections(); track section.heading) {
      <section>
        <h2>{{ section.heading | translate }}</h2>
        <dl>
          @for (row of section.rows; track row[0]) {
            <div>
              <dt>{{ row[0] | translate }}</dt>
              <dd>
                @if (isAmount(row[1])) {
                  <wz-money [amount]="row[1]" />
                } @else {
                  {{ row[1] }}
                }
              </dd>
            </div>
          }
        </dl>
      </section>
    }
  `,
  styleUrl: './receipt.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ReceiptComponent {
  readonly sections = input.required<readonly ReceiptSection[]>();

  protected isAmount(value: ReceiptRow[1]): value is number {
    return typeof value === 'number';
  }
}
