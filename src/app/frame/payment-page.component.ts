import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  inject,
  input,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { RoutePath } from '../core/navigation/route-path';
import { NoticeComponent } from '../core/ui/notice.component';
import { ViewTypeService } from '../core/view/view-type.service';
import { whenPageMetAgain } from '../core/view/while-shown';
import { BarBalanceComponent } from '../payments/menu/bar-balance.component';
import { UserPaymentsComponent } from '../payments/menu/user-payments.component';
import { BasePage } from './base-page.component';
import { HeadingBarComponent } from './top-bar/heading-bar.component';

/**
 * The page of one way to pay in or out. It is filled with its form, or what takes the form's place; with what explains it
 * in `[page-aside]`; with further cards in `[page-below]`; and with a `wz-firm-page` or `wz-firm-opening`, which covers all of that. Where a
 * desktop has room, the menu of the other ways stays beside it.
 */
@Component({
  selector: 'wz-payment-page',
  imports: [
    BarBalanceComponent,
    BasePage,
    HeadingBarComponent,
    NoticeComponent,
    TranslatePipe,
    UserPaymentsComponent,
  ],
  templateUrl: './payment-page.component.html',
  styleUrl: './payment-page.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PaymentPage {
  /** A text key. */
  readonly heading = input.required<string>();
  /** Where the way back leads when there is no page before. */
  readonly firstPage = input<string>(RoutePath.USER_PROFILE);
  /** No way has been chosen yet. */
  readonly menuOnly = input(false, { transform: booleanAttribute });

  protected readonly viewType = inject(ViewTypeService);

  constructor() {
    const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    // Whoever has scrolled down the menu beside it, and comes back by a tile there, would find the form out of view.
    whenPageMetAgain(() => {
      if (this.viewType.isViewTypeDesktop())
        host.querySelector('.main')?.scrollIntoView({ block: 'nearest' });
    });
  }
}
