import { ChangeDetectionStrategy, Component } from '@angular/core';
import { IonContent, IonHeader, IonToolbar } from '@ionic/angular';
import { LogoComponent } from './logo.component';
import { ViewTypeService } from '../core/view/view-type.service';
import { inject } from '@angular/core';

/** The frame of a page. A page fills it with its content and sets what its bars show. */
@Component({
  selector: 'wz-base-page',
  imports: [IonContent, IonHeader, IonToolbar, LogoComponent],
  templateUrl: './base-page.component.html',
  styles: `
    :host {
      display: contents;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BasePage {
  protected readonly viewType = inject(ViewTypeService);
}
