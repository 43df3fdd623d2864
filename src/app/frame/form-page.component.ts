import { NgTemplateOutlet } from '@angular/common';
import { booleanAttribute, ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { IonCard } from '@ionic/angular/ion-card';
import { TranslatePipe } from '@ngx-translate/core';
import { ViewTypeService } from '../core/view/view-type.service';
import { BasePage } from './base-page.component';

/**
 * A page that is there for one form: the page fills it with a `wz-form`, or with the component that holds one.
 * On the desktop it is a panel in the middle.
 */
@Component({
  selector: 'wz-form-page',
  imports: [BasePage, IonCard, NgTemplateOutlet, TranslatePipe],
  template: `
    <wz-base-page showBack hideSlipButton [bottomBar]="!barHeading()" [heading]="barHeading()">
      <div class="panel">
        @if (inCards()) {
          <ng-container [ngTemplateOutlet]="content" />
        } @else {
          <ion-card><ng-container [ngTemplateOutlet]="content" /></ion-card>
        }
      </div>
    </wz-base-page>
    <ng-template #content>
      @if (panelTitle(); as title) {
        <h1>{{ title | translate }}</h1>
      }
      <ng-content />
    </ng-template>
  `,
  styles: `
    :host {
      display: contents;
    }

    .panel {
      width: min(100%, max(30rem, 35vw));
      padding: var(--vx-space-2);
      margin-inline: auto;
    }

    ion-card {
      padding: var(--vx-space-4);
      margin: 0;
    }

    h1 {
      margin: 0 0 var(--vx-space-3);
      font: var(--vx-weight-strong) var(--vx-type-title) var(--vx-font);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FormPage {
  /** A text key. Stands above the form. */
  readonly title = input<string>();
  /** The same, but on a phone it takes the place of the logo in the top bar, and of the bar below. */
  readonly heading = input<string>();
  /** For a form of several `wz-field-group`, which are cards themselves. */
  readonly inCards = input(false, { transform: booleanAttribute });

  private readonly viewType = inject(ViewTypeService);
  protected readonly barHeading = computed(() =>
    this.viewType.isViewTypeMobile() ? this.heading() : undefined,
  );
  protected readonly panelTitle = computed(
    () => this.title() ?? (this.barHeading() ? undefined : this.heading()),
  );
}
