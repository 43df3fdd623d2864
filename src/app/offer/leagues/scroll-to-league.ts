import { afterNextRender, inject, Injector } from '@angular/core';
import { ViewTypeService } from '../../core/view/view-type.service';

/**
 * Brings an opened league right below what stays of the page's head while the user scrolls down. Call it where
 * the page is created.
 */
export function scrollToLeague(): (leagueId: string, head: HTMLElement) => void {
  const injector = inject(Injector);
  const viewType = inject(ViewTypeService);
  return (leagueId, head) => {
    afterNextRender(() => void scroll(`league_${leagueId}`, head, viewType.isViewTypeMobile()), { injector });
  };
}

async function scroll(leagueId: string, head: HTMLElement, isMobile: boolean): Promise<void> {
  const league = document.getElementById(leagueId);
  const content = league?.closest('ion-content');
  if (!league || !content) return;
  const { scrollTop } = await content.getScrollElement();
  const top = isMobile ? head.offsetHeight : head.getBoundingClientRect().bottom;
  const target = scrollTop + league.getBoundingClientRect().top - top;
  // So near the top, the bar above the head stays too, and would cover the league.
  await content.scrollToPoint(0, target > head.offsetTop ? target : 0, 100);
}
