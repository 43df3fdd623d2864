import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { TranslateService } from '@ngx-translate/core';
import { AppConfig } from '../../../core/config/app-config';
import { LoadStateComponent } from '../../../core/ui/load-state.component';
import { BasePage } from '../../../frame/base-page.component';
import { HeadingBarComponent } from '../../../frame/top-bar/heading-bar.component';
import { CARD_GUIDES, MONRI_GUIDES } from './guides';

/** How to pay by card, step by step. The route's data say at which firm. */
@Component({
  selector: 'wz-card-help-page',
  imports: [BasePage, HeadingBarComponent, LoadStateComponent, NgTemplateOutlet],
  templateUrl: './card-help.page.html',
  styleUrl: './card-help.page.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CardHelpPage {
  private readonly language = inject(TranslateService).currentLang;
  private readonly isMonri = inject(ActivatedRoute).snapshot.data.firm === 'monri';

  protected readonly guide = computed(() => {
    const guides = this.isMonri ? MONRI_GUIDES[AppConfig.properties.instanceCode ?? ''] : CARD_GUIDES;
    return guides?.[this.language() ?? ''] ?? [];
  });

  /** Every second piece is bold. */
  protected pieces(text: string): string[] {
    return text.split('**');
  }
}
