/** What the client uses of the web API that draws maps. */
export interface MapsApi {
  Map: new (element: HTMLElement, options: object) => GoogleMap;
  Marker: new (options: object) => { addListener: (event: 'click', react: () => void) => void };
  InfoWindow: new (options: { content: Node }) => { open: (map: GoogleMap, marker: unknown) => void };
  LatLngBounds: new () => { extend: (point: unknown) => void };
  Size: new (width: number, height: number) => object;
  Point: new (x: number, y: number) => object;
  /** Only with a key. */
  places?: {
    PlacesService: new (map: GoogleMap) => {
      nearbySearch: (request: object, answer: (places: Place[] | null, status: string) => void) => void;
    };
    PlacesServiceStatus: { OK: string };
  };
}

export interface GoogleMap {
  fitBounds: (bounds: unknown) => void;
}

/** Something that the map has found. `vicinity` is its short address. */
export interface Place {
  name?: string;
  vicinity?: string;
  geometry?: { location?: unknown };
}

/** A position on the earth. */
export interface LatLng {
  lat: number;
  lng: number;
}

export const nameOfPlace = ({ name, vicinity }: Place): string => [name, vicinity].filter(Boolean).join(' ');

/** Whether a place is one of the brand's own: its name holds every word of one of the keywords. */
export function isValidLocation(keywords: readonly string[], { name = '' }: Place): boolean {
  const written = name.toLowerCase();
  return keywords.some((keyword) =>
    keyword
      .toLowerCase()
      .split(' ')
      .every((word) => written.includes(word)),
  );
}
