import { inject, Pipe, PipeTransform } from '@angular/core';
import { PrematchBetService } from '../odds/prematch-bet.service';

/** The name of a market that stands for every match: without teams, league and special value. */
@Pipe({ name: 'groupName' })
export class GroupNamePipe implements PipeTransform {
  private readonly bets = inject(PrematchBetService);

  transform(template: string): string {
    return this.bets.getBetPickOrGroupName(template, ' ', '', '', '') ?? '';
  }
}
