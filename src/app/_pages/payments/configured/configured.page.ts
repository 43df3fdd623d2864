import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { AppConfig } from '../../../core/config/app-config';
import { IframeComponent } from '../../../core/outside/iframe.component';
import { LangResourceUrlPipe } from '../../../core/outside/lang-resource-url.pipe';
import { BasePage } from '../../../frame/base-page.component';
import { HeadingBarComponent } from '../../../frame/top-bar/heading-bar.component';

/** What the route of such a page has as its data. */
export interface ConfiguredPageData {
  /** A text key. */
  heading: string;
  /** The client parameter with the address. */
  parameter: string;
}

/** A page of the operator's, in the user's language. */
@Component({
  selector: 'wz-configured-page',
  imports: [BasePage, HeadingBarComponent, IframeComponent, LangResourceUrlPipe, TranslatePipe],
  template: `
    <wz-base-page hideSlipButton>
      <wz-heading-bar page-bar [heading]="data.heading" />
      @if (address(); as address) {
        <wz-iframe hideCloseButton [url]="address | langResourceUrl" [title]="data.heading | translate" />
      }
    </wz-base-page>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ConfiguredPage {
  protected readonly data = inject(ActivatedRoute).snapshot.data as ConfiguredPageData;
  protected readonly address = computed(() => AppConfig.icParams[this.data.parameter]);
}
