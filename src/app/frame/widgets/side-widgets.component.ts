/*
 * Shows up to four partners' frames below one another: the casino widget, Rocketman and two
 * jackpot widgets. WidgetsService works out each address as a signal, and null leaves that widget
 * out. Data comes back only from the Rocketman frame, whose message "rocketman.click" opens the
 * game's page; a jackpot widget may instead have a link laid over it that opens a new tab.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe } from '@ngx-translate/core';
import { IframeComponent } from '../../core/outside/iframe.component';
import { rocketmanHeight } from './widget-addresses';
import { ROCKETMAN, WidgetsService } from './widgets.service';

/** Partners' pages below the slip. Each has its whole room from the start, whenever its page comes. */
@Component({
  selector: 'wz-side-widgets',
  imports: [IframeComponent, TranslatePipe],
  template: `
    @if (widgets.vuvorWidgetUrl(); as url) {
      <div class="synot-iframe-wrapper">
        <wz-iframe
          hideCloseButton
          hideScrollBars
          [url]="url"
          [title]="'header.main_menu_casino' | translate"
        />
      </div>
    }
    @if (widgets.rocketmanWidgetUrl(); as url) {
      <div id="rocketman-iframe" [style.height.px]="rocketmanHeight(url)">
        <wz-iframe
          hideCloseButton
          hideScrollBars
          title="Rocketman"
          [url]="url"
          (received)="$event === 'rocketman.click' && openRocketman()"
        />
      </div>
    }
    @for (widget of aleaWidgets(); track $index) {
      @if (widget) {
        <div class="jackpot-widget-iframe-wrapper">
          <wz-iframe hideCloseButton [url]="widget.widgetUrl" [title]="'widgets.jackpots' | translate" />
          @if (widget.hrefUrl; as address) {
            <a
              class="jackpot-widget-iframe-link"
              target="_blank"
              rel="noopener"
              [href]="address"
              [attr.aria-label]="'widgets.jackpots' | translate"
            ></a>
          }
        </div>
      }
    }
  `,
  styles: `
    :host {
      display: contents;
    }
    div {
      position: relative;
      flex: none;
      overflow: hidden;
      background: var(--vx-surface-card);
      border-radius: var(--vx-radius-3);
    }
    .synot-iframe-wrapper {
      height: 340px;
    }
    .jackpot-widget-iframe-wrapper {
      height: 140px;
    }
    .jackpot-widget-iframe-link {
      position: absolute;
      inset: 0;
    }
    .jackpot-widget-iframe-link:focus-visible {
      outline-offset: -4px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SideWidgetsComponent {
  private readonly nav = inject(NavController);
  protected readonly widgets = inject(WidgetsService);
  /**
   * Keeps two places even when one is null. The template tracks by index, so the second widget
   * stays at index 1 and keeps its frame when the first comes or goes. With the nulls filtered out
   * it would move to index 0 and into another frame.
   */
  protected readonly aleaWidgets = computed(() => [this.widgets.aleaWidget1(), this.widgets.aleaWidget2()]);
  /**
   * Made a field so that the template can call it. The height follows from the address alone:
   * "jackpots=abc" has three letters, which gives 64 + 54 * 3 = 226 pixels before the page has
   * loaded.
   */
  protected readonly rocketmanHeight = rocketmanHeight;

  protected openRocketman(): void {
    // The service checks the route of this same constant before it gives the widget an address, so
    // a frame that can send the click has a page to go to.
    void this.nav.navigateForward(ROCKETMAN);
  }
}
