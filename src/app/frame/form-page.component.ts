import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { IonCard } from '@ionic/angular/ion-card';
import { BasePage } from './base-page.component';

/** A page that is there for one form: the page fills it with a `wz-form`, or with the component that holds one. */
@Component({
  selector: 'wz-form-page',
  imports: [BasePage, IonCard],
  template: `
    <wz-base-page showBack bottomBar [title]="title()">
      <ion-card><ng-content /></ion-card>
    </wz-base-page>
  `,
  styles: `
    :host {
      display: contents;
    }

    ion-card {
      padding: var(--vx-space-4);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FormPage {
  readonly title = input<string>();
}
