import { ChangeDetectionStrategy, Component } from '@angular/core';
import { IonSpinner } from '@ionic/angular/ion-spinner';

/** Turns in the middle of the room that an outside page will fill. */
@Component({
  selector: 'wz-frame-spinner',
  imports: [IonSpinner],
  template: '<ion-spinner name="crescent" />',
  styles: `
    :host {
      position: absolute;
      inset: 0;
      display: grid;
      place-items: center;
      pointer-events: none;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FrameSpinnerComponent {}
