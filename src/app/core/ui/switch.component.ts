import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { IonToggle } from '@ionic/angular/ion-toggle';

/** A switch that asks first: it moves under the finger, and then shows what has come of it. */
@Component({
  selector: 'wz-switch',
  imports: [IonToggle],
  template: `
    <ion-toggle
      #toggle
      justify="space-between"
      [checked]="isOn()"
      [disabled]="isDisabled()"
      [attr.aria-label]="label()"
      (ionChange)="move(toggle, $event.detail.checked)"
    >
      <ng-content />
    </ion-toggle>
  `,
  styles: `
    :host {
      display: block;
    }

    ion-toggle {
      width: 100%;
      padding-block: var(--vx-space-2);
    }

    ion-toggle::part(label) {
      white-space: normal;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SwitchComponent {
  readonly isOn = input.required<boolean>();
  readonly isDisabled = input(false);
  /** For a switch without a text. */
  readonly label = input<string>();
  /** Ends when `isOn` says what has come of it. */
  readonly change = input.required<(isOn: boolean) => unknown>();

  protected async move(toggle: IonToggle, isOn: boolean): Promise<void> {
    await this.change()(isOn);
    toggle.checked = this.isOn();
  }
}
