/*
 * Serves a small script that takes the place of a map library under `window.google.maps`. A `Map`
 * keeps its area and centre in a WeakMap, where `Marker` and `InfoWindow` look them up, so the map
 * has to be made first. The area spans 0.01 degrees each way: a pin 0.0028 east and 0.0016 north
 * of the centre lands at 50 + 28 = 78% across and 50 - 16 = 34% down. The named callback is called
 * last, once `window.google` is set, because the page may use the maps from then on.
 */
import type { IcParams } from '../../src/app/core/config/app-config';
import { Call, Document, Routes } from '../routing';
import { partnerOrigin } from './partners';

/**
 * An origin without a path; the script itself is served under `/maps/api/js`. The search for
 * places is part of it only if the address has a key and `libraries` is exactly `places`, so a
 * list of several libraries would leave it out. The search ignores what is looked for, moves the
 * four shops to the position asked about, and answers through a timeout, after the caller's own
 * code has finished.
 */
export const parameters = (call: Call): IcParams => ({ 'googleMaps.host': partnerOrigin(call) });

/** Around any position, in degrees from it. */
const shops = [
  { name: 'Vexlor Quay Street', vicinity: '4 Quay Street, Port Halden', lat: -0.0012, lng: -0.0014 },
  { name: 'Vexlor Station', vicinity: '1 Station Square, Port Halden', lat: 0.0016, lng: 0.0028 },
  { name: 'Harbour Kiosk', vicinity: '9 Quay Street, Port Halden', lat: 0.0009, lng: -0.002 },
  { name: 'VEX LOR Old Mill', vicinity: '27 Mill Road, Port Halden', lat: 0.002, lng: -0.0034 },
];

/** Draws a few streets, and puts on them what it is told. */
const script = (hasPlaces: boolean, callback: string): string => `(() => {
  const SPAN = 0.01;
  const own = new WeakMap();
  class Map {
    constructor(element, { center }) {
      const area = document.createElement('div');
      area.style.cssText = 'position: relative; height: 100%; overflow: hidden;' +
        'background: repeating-linear-gradient(84deg, #0000 0 90px, #1b1a18 90px 96px),' +
        'repeating-linear-gradient(4deg, #0000 0 70px, #1b1a18 70px 78px), #2a2826';
      element.replaceChildren(area);
      own.set(this, { area, center, pins: [] });
    }
    fitBounds() {}
  }
  class Marker {
    constructor({ map, position, icon, title }) {
      const { area, center } = own.get(map);
      const pin = document.createElement(title ? 'button' : 'span');
      if (title) Object.assign(pin, { type: 'button', title });
      const across = 50 + ((position.lng - center.lng) / SPAN) * 100;
      const down = 50 - ((position.lat - center.lat) / SPAN) * 100;
      pin.style.cssText = 'position: absolute; padding: 0; background: none; border: 0;' +
        'translate: -50% -50%; left: ' + across + '%; top: ' + down + '%';
      pin.append(Object.assign(new Image(icon.scaledSize.width, icon.scaledSize.height), { src: icon.url, alt: '' }));
      area.append(pin);
      this.pin = pin;
    }
    addListener(event, react) {
      this.pin.addEventListener(event, react);
    }
  }
  class InfoWindow {
    constructor({ content }) {
      this.content = content;
    }
    open(map) {
      const { area } = own.get(map);
      area.querySelector('.info')?.remove();
      const info = document.createElement('div');
      info.className = 'info';
      info.style.cssText = 'position: absolute; inset: 8px 8px auto; padding: 8px; color: #222; background: #fff';
      info.append(this.content);
      area.append(info);
    }
  }
  const PlacesServiceStatus = { OK: 'OK' };
  class PlacesService {
    nearbySearch({ location }, answer) {
      const around = ({ lat, lng, ...shop }) =>
        ({ ...shop, geometry: { location: { lat: location.lat + lat, lng: location.lng + lng } } });
      setTimeout(() => answer(${JSON.stringify(shops)}.map(around), PlacesServiceStatus.OK));
    }
  }
  const maps = { Map, Marker, InfoWindow,
    LatLngBounds: class { extend() {} },
    Size: class { constructor(width, height) { Object.assign(this, { width, height }); } },
    Point: class {},
  };
  if (${String(hasPlaces)}) maps.places = { PlacesService, PlacesServiceStatus };
  window.google = { maps };
  window[${JSON.stringify(callback)}]();
})();`;

/** In the place of the firm that draws maps. */
export const routes: Routes = {
  'GET /maps/api/js': ({ query }) =>
    new Document(
      'text/javascript',
      script(!!query.key && query.libraries === 'places', query.callback ?? ''),
    ),
};
