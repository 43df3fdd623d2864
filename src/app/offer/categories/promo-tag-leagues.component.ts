/*
 * Shows one row that links to the leagues of a tag, and renders nothing while no such league is
 * known. The tag and the time filter come in as inputs and shape the request; its reply feeds
 * `hasLeagues`, which decides whether the row is drawn. Where the app has no page for such
 * leagues, nothing is requested and the row stays away.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { RouterLink } from '@angular/router';
import chevronForward from 'icons/chevron-forward-outline.svg';
import pricetagsOutline from 'icons/pricetags-outline.svg';
import { TranslationsService } from '../../core/texts/translations.service';
import { IconComponent } from '../../core/ui/icon.component';
import { RouteTable } from '../../core/navigation/route-table.service';
import { CategoriesService } from '../client/categories.service';
import { offerInTime } from '../client/offer-in-time';
import { TimeFilter } from '../es-match';

/** Leads to the leagues that the operator has tagged, while there are any in the chosen time. */
@Component({
  selector: 'wz-categories-promo-list',
  imports: [IconComponent, RouterLink],
  template: `
    @if (hasLeagues()) {
      <div class="row">
        <a class="line" [routerLink]="['/promo-leagues', tag()]">
          <wz-icon [svg]="icons.tag" />
          <span class="text">
            <span class="name">{{ translatedTag() }}</span>
            <wz-icon [svg]="icons.chevronForward" />
          </span>
        </a>
      </div>
    }
  `,
  styleUrl: '../../core/ui/list-row.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PromoTagLeaguesComponent {
  readonly tag = input.required<string>();
  readonly filterParams = input.required<TimeFilter | null>();

  protected readonly icons = { tag: pricetagsOutline, chevronForward };

  private readonly categories = inject(CategoriesService);
  private readonly translations = inject(TranslationsService);
  /**
   * Read once, when the component is made; a route added later would not bring the row.
   */
  private readonly hasPage = inject(RouteTable).has('/promo-leagues/tag');

  private readonly reply = offerInTime(this.filterParams, (lang, annex, filter) =>
    this.hasPage ? this.categories.getCategoriesForPromoTag(lang, annex, this.tag(), filter) : null,
  );
  /**
   * A category alone is not enough, one must have children: `[{ children: [] }]` gives false, and
   * one more category with a single league gives true. Without a reply, or without `categories` in
   * it, the row stays hidden.
   */
  protected readonly hasLeagues = computed(
    () => this.reply.hasValue() && this.reply.value().categories?.some(({ children }) => children?.length),
  );
  /**
   * A tag without an entry in the map is shown as its raw text.
   */
  protected readonly translatedTag = computed(() => this.translations.promoTagMap[this.tag()] ?? this.tag());
}
