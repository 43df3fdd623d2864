import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  effect,
  ElementRef,
  inject,
  input,
  signal,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { IonButton } from '@ionic/angular/ion-button';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { TranslatePipe } from '@ngx-translate/core';
import storefrontOutline from 'icons/storefront-outline.svg';
import { UserSteps } from '../../core/analytics/user-steps';
import { Overlays } from '../../core/overlays/overlays.service';
import { texts } from '../../core/texts/texts';
import { IconComponent } from '../../core/ui/icon.component';
import { whileShown } from '../../core/view/while-shown';
import { LatLng, MapsApi, nameOfPlace, Place } from './google-maps';
import { GoogleMapsService } from './google-maps.service';

interface Found {
  api: MapsApi;
  position: LatLng;
}

/** The operator's betting shops around the player, on a map and listed below it. */
@Component({
  selector: 'wz-shops-map',
  imports: [IconComponent, IonButton, IonSpinner, TranslatePipe],
  templateUrl: './shops-map.component.html',
  styleUrl: './shops-map.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { '(click)': 'tellTap($event)' },
})
export class ShopsMapComponent {
  /** More options of the map's. */
  readonly options = input<object>({});
  /** Whether analytics hears of taps on the list, as it does of those on the map. */
  readonly measureList = input(false, { transform: booleanAttribute });

  private readonly maps = inject(GoogleMapsService);
  private readonly steps = inject(UserSteps);
  private readonly area = viewChild<ElementRef<HTMLElement>>('area');

  protected readonly icon = storefrontOutline;
  protected readonly found = signal<Found | null>(null);
  protected readonly places = signal<readonly Place[]>([]);
  /** A text key: why there is no map. Null while it may still come. */
  protected readonly reason = signal<string | null>(null);
  private latest = 0;

  constructor() {
    const overlays = inject(Overlays);
    const text = texts();
    void this.look();
    whileShown(this.maps.locationStatusChanged)
      .pipe(takeUntilDestroyed())
      .subscribe((isOn) => {
        if (isOn) void this.look();
        else void overlays.tellOutcome('', text('geo_location.turn_off_error'));
      });

    effect(() => {
      const [found, area] = [this.found(), this.area()?.nativeElement];
      if (!found || !area) return;
      this.maps.showShopsAround(found.api, area, found.position, this.options(), (places) => {
        if (found === this.found()) this.places.set(places);
      });
    });
  }

  /** A newer look-up takes the place of an older one. */
  protected async look(): Promise<void> {
    const turn = ++this.latest;
    this.reason.set(null);
    const api = await this.maps.load();
    const position = api && (await this.maps.locate().catch(() => null));
    if (turn !== this.latest) return;
    if (position) this.found.set({ api, position });
    else if (!api) this.reason.set('geo_location.no_map');
    else if ('geolocation' in navigator) this.reason.set('geo_location.turn_off_error');
    else this.reason.set('geo_location.not_supported');
  }

  /** A row does nothing else, so it is no button. */
  protected tellTap({ target }: Event): void {
    const row = target instanceof Element && target.closest('li');
    const place = row && this.places()[[...(row.parentElement?.children ?? [])].indexOf(row)];
    if (place && this.measureList())
      this.steps.tell({ kind: 'betting office tapped', place: nameOfPlace(place) });
  }
}
