import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { NavService } from '../../core/navigation/nav.service';
import { LeftMenuTopPrematchComponent } from './left-menu-top-prematch.component';
import { OfferTreeComponent } from './offer-tree.component';

/** The desktop's menu of everything that can be bet on before a match. */
@Component({
  selector: 'wz-left-menu-prematch',
  imports: [LeftMenuTopPrematchComponent, OfferTreeComponent],
  template: `
    <wz-left-menu-top-prematch [currentUrl]="currentUrl()" />
    <wz-offer-tree />
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: var(--vx-space-2);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LeftMenuPrematchComponent {
  private readonly route = toSignal(inject(NavService).getCurrentRouteUrlAsObservable(), {
    requireSync: true,
  });
  protected readonly currentUrl = computed(() => this.route().currentRoute);
}
