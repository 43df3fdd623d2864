/*
 * Has the partner's service draw a widget into a div of this component, for one match or for all.
 * A resource starts the work once the div exists, and the load state shows how it goes. The match
 * is looked up first, after waiting for the live offer.
 */
import {
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  inject,
  input,
  resource,
  viewChild,
} from '@angular/core';
import { LoadStateComponent } from '../../../core/ui/load-state.component';
import { LiveMessageProcessorService } from '../../../live/store/live-message-processor.service';
import { LiveMatchHeader } from '../../../live/store/live-records';
import { offerAwaited } from '../../../live/store/offer-awaited';
import { KeroService } from '../../../offer/extra-events/kero.service';

/** Milliseconds after which all events are shown, because nobody knows the match that was asked for. */
const UNTIL_ALL = 5000;

/** The partner's widget. */
@Component({
  selector: 'wz-kero-sports',
  imports: [LoadStateComponent],
  template: `
    <wz-load-state [reply]="widget" />
    <div #container></div>
  `,
  styles: `
    :host {
      display: block;
      height: 100%;
    }
    div {
      height: 100%;
    }
    div:empty {
      display: none;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class KeroSportsComponent {
  readonly matchCode = input<string>();

  private readonly kero = inject(KeroService);
  private readonly store = inject(LiveMessageProcessorService);
  private readonly container = viewChild<ElementRef<HTMLElement>>('container');

  protected readonly widget = resource({
    // Undefined until the view is created, which keeps the loader from running without a place to
    // draw in.
    params: () => this.container()?.nativeElement,
    loader: async ({ params: container }) => {
      const isShown = await this.kero.render(container, await this.match());
      // The service reports failure as false. Throwing turns that into the resource's error state,
      // which the load state can show.
      if (!isShown) throw new Error('The widget with extra events has not come');
      return true;
    },
  });

  private async match(): Promise<LiveMatchHeader | undefined> {
    const matchCode = this.matchCode();
    if (matchCode === undefined) return undefined;
    await offerAwaited(this.store, UNTIL_ALL);
    // The route gives the code as text, such as "42", while the store is asked with a number.
    return this.store.getLiveHeader(Number(matchCode));
  }
}
