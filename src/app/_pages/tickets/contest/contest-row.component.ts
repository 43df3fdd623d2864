/*
 * Draws a single ranked ticket: player, place and time of payment, and the value it is ranked by.
 * The content is written once as a template and placed either in a link or, for a ticket without
 * `ticketUuid`, in a plain block. Whatever the parent projects comes first in the row.
 */
import { DatePipe, NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { RouterLink } from '@angular/router';
import { RankListItem } from './contest';
import { playerOf, rankValueOf } from './ranking';

/** One ranked ticket, which it leads to. What tells its place is put into it. */
@Component({
  selector: 'wz-contest-row',
  imports: [DatePipe, NgTemplateOutlet, RouterLink],
  template: `
    @if (item().ticketUuid; as uuid) {
      <a [routerLink]="['/contest-ticket-details', uuid]"><ng-container [ngTemplateOutlet]="row" /></a>
    } @else {
      <div><ng-container [ngTemplateOutlet]="row" /></div>
    }
    <ng-template #row>
      <ng-content />
      <span class="about">
        <span class="player"
          >{{ player().name }}&nbsp;<span class="address">{{ player().address }}</span></span
        >
        <span class="ticket">
          {{ item().payinTime | date: 'dd.MM. HH:mm' }}&nbsp;{{ item().ticketCode }}
          @if (item().cnt; as count) {
            <span class="count">{{ count }}</span>
          }
        </span>
      </span>
      <strong>{{ value() }}</strong>
    </ng-template>
  `,
  styleUrl: './contest-row.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ContestRowComponent {
  readonly item = input.required<RankListItem>();
  /**
   * When set, 'mira' and 'PORT halden' are written as 'Mira' and 'Port Halden'; otherwise they
   * stay as received.
   */
  readonly inTitleCase = input(false);

  protected readonly player = computed(() => playerOf(this.item(), this.inTitleCase()));
  /**
   * Always text with two decimals: 1234567.5 becomes '1,234,567.50', and a missing value '0.00'.
   */
  protected readonly value = computed(() => rankValueOf(this.item()));
}
