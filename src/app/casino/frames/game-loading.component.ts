import { ChangeDetectionStrategy, Component, DestroyRef, inject, output } from '@angular/core';
import { FrameSpinnerComponent } from '../../core/outside/frame-spinner.component';
import { Overlays } from '../../core/overlays/overlays.service';
import { texts } from '../../core/texts/texts';

/** Milliseconds. Most games are there within a few seconds. */
const LONG = 30_000;

/** Stands over a game until it has loaded. When that takes long it says so, while the game goes on loading. */
@Component({
  selector: 'wz-game-loading',
  imports: [FrameSpinnerComponent],
  template: '<wz-frame-spinner />',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GameLoadingComponent {
  /** The player would rather start the game anew. */
  readonly again = output();

  private readonly overlays = inject(Overlays);
  private readonly text = texts();

  constructor() {
    let toast: Promise<HTMLIonToastElement> | undefined;
    const timer = setTimeout(() => {
      toast = this.tellSlow();
    }, LONG);
    inject(DestroyRef).onDestroy(() => {
      clearTimeout(timer);
      void toast?.then((shown) => shown.dismiss());
    });
  }

  private tellSlow(): Promise<HTMLIonToastElement> {
    return this.overlays.toast({
      message: this.text('casino.slow'),
      duration: 0,
      buttons: [
        {
          text: this.text('global.try_again'),
          handler: () => {
            this.again.emit();
          },
        },
        { text: 'X', role: 'cancel' },
      ],
    });
  }
}
