import { inject, Injectable } from '@angular/core';
import locationIcon from 'icons/location.svg';
import navigateIcon from 'icons/navigate-circle.svg';
import { defer, EMPTY, exhaustMap, filter, Observable, timer } from 'rxjs';
import { UserSteps } from '../../core/analytics/user-steps';
import { AppConfig } from '../../core/config/app-config';
import { Environment } from '../../core/device/environment';
import { UtilsService } from '../../core/device/utils.service';
import { loadScript } from '../../core/outside/load-script';
import { GoogleMap, isValidLocation, LatLng, MapsApi, nameOfPlace, Place } from './google-maps';

/** Milliseconds. */
const LONGEST_LOAD = 15_000;
const LONGEST_LOOKUP = 20_000;
const BETWEEN_CHECKS = 5000;

const BRAND = 'Vexlor';
/** As one word, and as two. */
const KEYWORDS = [BRAND, 'Vex lor'];

const METRES_AROUND = 10_000;

const ICON_SIZE = 25;

const page: typeof globalThis & { google?: { maps?: MapsApi }; mapInit?: () => void } = globalThis;

/** The one way to the web API that draws maps, and to where the player is. */
@Injectable({ providedIn: 'root' })
export class GoogleMapsService {
  private readonly steps = inject(UserSteps);
  private readonly utils = inject(UtilsService);
  private loading?: Promise<MapsApi | null>;
  /** The script calls it by name, once it is ready. */
  private readonly mapInit = new Promise<boolean>((resolve) => {
    page.mapInit = () => {
      resolve(true);
    };
  });
  /** Whether the device let anybody know where it is, when it was last asked. */
  private prevoiusLocationState: boolean | null = null;

  /** Null when its host doesn't answer. The next call tries again. */
  load(): Promise<MapsApi | null> {
    this.loading ??= this.loadApi().then((api) => {
      if (!api) this.loading = undefined;
      return api;
    });
    return this.loading;
  }

  /** Fails when the player, the device or the browser doesn't tell. */
  async locate(): Promise<LatLng> {
    const { Geolocation } = await import('@capacitor/geolocation');
    const options = { timeout: LONGEST_LOOKUP, enableHighAccuracy: false };
    const { coords } = await Geolocation.getCurrentPosition(options);
    return { lat: coords.latitude, lng: coords.longitude };
  }

  /** In the phone app: true when the player switches the device's location on, false when off. */
  readonly locationStatusChanged: Observable<boolean> = defer(() =>
    this.utils.isApplication()
      ? timer(0, BETWEEN_CHECKS).pipe(
          exhaustMap(() => this.checkLocation().catch(() => null)),
          filter((change) => change !== null),
        )
      : EMPTY,
  );

  /** Draws a map around the player, with our shops nearby; `found` gets them too. */
  showShopsAround(
    api: MapsApi,
    element: HTMLElement,
    position: LatLng,
    options: object,
    found: (shops: Place[]) => void,
  ): void {
    const map = new api.Map(element, { center: position, zoom: 17, streetViewControl: false, ...options });
    new api.Marker({ map, position, icon: iconOf(api, navigateIcon) });
    if (!api.places) return;

    const request = {
      query: { name: BRAND, rankBy: 'distance' },
      fields: ['name', 'geometry', 'distance'],
      location: position,
      name: BRAND,
      rankby: 'distance',
      radius: METRES_AROUND,
    };
    const { PlacesService, PlacesServiceStatus } = api.places;
    new PlacesService(map).nearbySearch(request, (places, status) => {
      if (status !== PlacesServiceStatus.OK) return;
      const shops = (places ?? []).filter((place) => isValidLocation(KEYWORDS, place));
      for (const shop of shops) this.addShop(api, map, shop);
      found(shops);
      const nearest = shops[0]?.geometry?.location;
      if (!nearest) return;
      const bounds = new api.LatLngBounds();
      bounds.extend(position);
      bounds.extend(nearest);
      map.fitBounds(bounds);
    });
  }

  private addShop(api: MapsApi, map: GoogleMap, shop: Place): void {
    const title = nameOfPlace(shop);
    const icon = iconOf(api, locationIcon);
    const marker = new api.Marker({ map, icon, title, position: shop.geometry?.location });
    const content = Object.assign(document.createElement('div'), {
      className: 'info-map-window',
      textContent: title,
    });
    const info = new api.InfoWindow({ content });
    marker.addListener('click', () => {
      this.steps.tell({ kind: 'betting office tapped', place: title });
      info.open(map, marker);
    });
  }

  private async loadApi(): Promise<MapsApi | null> {
    const key = this.getApiKey();
    const query = new URLSearchParams({
      ...(key && { key }),
      callback: 'mapInit',
      ...(key && { libraries: 'places' }),
    });
    const host = AppConfig.icParams['googleMaps.host'];
    const script = loadScript(host && `${host}/maps/api/js?${query.toString()}`, { id: 'googleMaps' });
    const isLate = new Promise<boolean>((resolve) => {
      setTimeout(resolve, LONGEST_LOAD, false);
    });
    const isThere = await Promise.race([script.then((hasCome) => hasCome && this.mapInit), isLate]);
    return (isThere && page.google?.maps) || null;
  }

  private getApiKey(): string {
    const ofApp = this.utils.isPlatformBrowser() ? '' : Environment.GOOGLE_MAPS_API_KEY;
    return ofApp || (AppConfig.properties['googleMaps.apiKey'] ?? '');
  }

  /** Null when nothing has changed. */
  private async checkLocation(): Promise<boolean | null> {
    const { Geolocation } = await import('@capacitor/geolocation');
    const isOn = await Geolocation.checkPermissions().then(
      () => true,
      () => false, // So it answers while the device's location is off.
    );
    const before = this.prevoiusLocationState;
    this.prevoiusLocationState = isOn;
    // Off from the start is no change.
    return isOn === (before ?? false) ? null : isOn;
  }
}

/** In the colour of what is chosen: a picture knows nothing of the page's styles. */
function iconOf(api: MapsApi, svg: string): object {
  const colour = getComputedStyle(document.documentElement).getPropertyValue('--vx-accent').trim();
  const picture = svg.replace('<svg ', `<svg fill="${colour}" `);
  return {
    url: `data:image/svg+xml,${encodeURIComponent(picture)}`,
    scaledSize: new api.Size(ICON_SIZE, ICON_SIZE),
    anchor: new api.Point(ICON_SIZE / 2, ICON_SIZE),
  };
}
