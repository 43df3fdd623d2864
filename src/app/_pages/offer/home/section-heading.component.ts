/*
 * Draws one heading row from what the parent passes in: an icon, a translated text and a route.
 * The route is looked up in the route table, and that one answer settles both where the row leads
 * and whether it shows a chevron.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import chevronForward from 'icons/chevron-forward-outline.svg';
import { IconComponent } from '../../../core/ui/icon.component';
import { RouteTable } from '../../../core/navigation/route-table.service';

/** Names a part of the offer, and leads to the whole of it where it has a page. */
@Component({
  selector: 'wz-section-heading',
  imports: [IconComponent, RouterLink, TranslatePipe],
  template: `
    <h2>
      <a [routerLink]="link()">
        <wz-icon class="sign" [svg]="icon()" /><span>{{ text() | translate }}</span>
        @if (link()) {
          <wz-icon [svg]="chevronForward" />
        }
      </a>
    </h2>
  `,
  styles: `
    h2 {
      margin: 0;
    }
    a {
      display: flex;
      gap: var(--vx-space-2);
      align-items: center;
      min-height: 48px;
      padding-inline: var(--vx-space-3);
      font: var(--vx-weight-strong) var(--vx-type-heading) var(--vx-font);
      color: var(--vx-text);
      text-decoration: none;
    }
    a:focus-visible {
      outline-offset: -2px;
    }
    span {
      flex: 1;
    }
    wz-icon {
      font-size: 1.25rem;
      color: var(--vx-text-2);
    }
    .sign {
      color: var(--vx-accent-text);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SectionHeadingComponent {
  readonly icon = input.required<string>();
  /**
   * A translation key, which the template puts through the translate pipe.
   */
  readonly text = input.required<string>();
  readonly route = input.required<string>();

  /**
   * Templates reach only members of the class, so the imported icon is held in a field.
   */
  protected readonly chevronForward = chevronForward;
  private readonly routes = inject(RouteTable);
  /**
   * Null for a route that the table lacks: routerLink then navigates nowhere, and the template
   * leaves out the chevron, so the row is a plain heading.
   */
  protected readonly link = computed(() => (this.routes.has(this.route()) ? this.route() : null));
}
