/*
 * Fetches the ticket of one movement and shows it as headed lists of labels and values. The
 * provider's own ask and read come in through kind, so nothing here depends on which provider it
 * is: reply holds what ask brought, blocks turns that into lines with read, and the template draws
 * them.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { keptResource } from '../../../../core/http/kept-resource';
import { texts } from '../../../../core/texts/texts';
import { LoadStateComponent } from '../../../../core/ui/load-state.component';
import { UserTransaction } from '../user-transaction';
import { UserTransactionsService } from '../user-transactions.service';
import { ProviderTicket } from './provider-ticket';

/** The ticket that an outside provider keeps of a game. */
@Component({
  selector: 'wz-provider-ticket',
  imports: [LoadStateComponent, TranslatePipe],
  template: `
    <wz-load-state [reply]="reply" [isEmpty]="blocks().length === 0">
      <ng-template #loading>
        <p role="status">{{ 'global.loading' | translate }}...</p>
      </ng-template>
      @for (block of blocks(); track $index) {
        @if (block.title; as title) {
          <h3>{{ title }}</h3>
        }
        @if (block.lines.length > 0) {
          <dl>
            @for (line of block.lines; track $index) {
              <div>
                <dt>{{ line.label }}</dt>
                <dd>
                  {{ line.value }}
                  @for (color of line.dots; track color) {
                    <i [style.background]="color"></i>
                  }
                </dd>
              </div>
            }
          </dl>
        }
      }
    </wz-load-state>
  `,
  styleUrl: './provider-ticket.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ProviderTicketComponent {
  readonly transaction = input.required<UserTransaction>();
  /**
   * Its reply type is unknown here, so whoever sets it must pass the one that belongs to the
   * transaction's provider: read takes the form of the reply for granted.
   */
  readonly kind = input.required<ProviderTicket>();
  readonly ccy = input.required<string>();

  private readonly service = inject(UserTransactionsService);
  private readonly translate = inject(TranslateService);
  private readonly text = texts();

  /**
   * Only the transaction is a parameter of the request. Another currency or language makes blocks
   * read the same reply again, without a new question to the provider.
   */
  protected readonly reply = keptResource({
    params: () => this.transaction(),
    stream: (transaction) => this.kind().ask(this.service, transaction),
  });
  protected readonly blocks = computed(() => {
    this.translate.getCurrentLang(); // The texts follow a change of the language.
    // read needs a reply to work on, so without a value there are no blocks, which the template
    // passes on as isEmpty.
    if (!this.reply.hasValue()) return [];
    return this.kind().read(this.reply.value(), {
      transaction: this.transaction(),
      ccy: this.ccy(),
      text: this.text,
    });
  });
}
