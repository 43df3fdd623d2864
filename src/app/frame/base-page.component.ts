import { NgTemplateOutlet } from '@angular/common';
import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  signal,
} from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { TranslatePipe } from '@ngx-translate/core';
import { ScrollHideConfig } from '../core/view/scroll-hide';
import { ScrollHideDirective } from '../core/view/scroll-hide.directive';
import { NestedScrollDirective } from '../core/view/nested-scroll.directive';
import { ScrollbarDesignDirective } from '../core/view/scrollbar-design.directive';
import { ViewTypeService } from '../core/view/view-type.service';
import { PhoneMenus } from '../core/overlays/phone-menus';
import { SlipSummary } from '../ticket/slip-summary';
import { NavBottomComponent } from './bottom-bar/nav-bottom.component';
import { HeadingBarComponent } from './top-bar/heading-bar.component';
import { NavTopComponent } from './top-bar/nav-top.component';

/**
 * The frame of a page. A page fills it with its content, sets what its bars show, and may put filters
 * that stay in view into `[page-header]`, on the desktop some of them beside its heading into `[beside-heading]`, on a phone a bar of its own in place of the top bar into
 * `[page-bar]`, and an `ion-footer` of its own below the content. While the user scrolls down, the bars
 * make room.
 */
@Component({
  selector: 'wz-base-page',
  imports: [
    HeadingBarComponent,
    IonContent,
    IonFooter,
    NavBottomComponent,
    NavTopComponent,
    NestedScrollDirective,
    NgTemplateOutlet,
    ScrollbarDesignDirective,
    ScrollHideDirective,
    TranslatePipe,
  ],
  templateUrl: './base-page.component.html',
  styleUrl: './base-page.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BasePage {
  readonly title = input<string>();
  /** A text key. On a phone, the bar then holds only the way back and this text; a desktop has it above the content. */
  readonly heading = input<string>();
  readonly showBack = input(false, { transform: booleanAttribute });
  readonly searchOnPage = input(false, { transform: booleanAttribute });
  readonly showReload = input(false, { transform: booleanAttribute });
  readonly hideSearch = input(false, { transform: booleanAttribute });
  readonly bottomBar = input(false, { transform: booleanAttribute });
  readonly hideSlipButton = input(false, { transform: booleanAttribute });

  private readonly menus = inject(PhoneMenus);
  protected readonly slip = inject(SlipSummary);
  protected readonly viewType = inject(ViewTypeService);
  protected readonly headerScrollConfig: ScrollHideConfig = {
    cssProperty: 'transform',
    maxValue: 56,
    type: 'HEADER',
  };
  protected readonly footerScrollConfig: ScrollHideConfig = { cssProperty: 'transform', type: 'FOOTER' };
  /** The header is scrolled away. */
  protected readonly showFab = signal(false);
  protected readonly isSlipButtonDue = computed(() => !this.hideSlipButton() && this.slip.numOfMatches() > 0);

  protected toggleTicektMenu(): void {
    void this.menus.toggle('ticketMenu');
  }
}
