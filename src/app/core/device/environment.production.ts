/** `PLATFORM_HOST` of the build; empty when it was built for browsers only. */
declare const PLATFORM_HOST: string;
/** `GOOGLE_MAPS_API_KEY` of the build: the phone app's own key for maps. */
declare const GOOGLE_MAPS_API_KEY: string;

const onHost = (path: string): string => PLATFORM_HOST && PLATFORM_HOST + path;

/** What is fixed in the build. The phone app needs whole addresses; a browser asks its own host. */
export const Environment = {
  production: true,
  ZORB_ADDRESS: onHost('/zorb'),
  REST_API_ADDRESS: onHost('/restapi'),
  ZORB2_MOBILE_ADDRESS: onHost('/'),
  /** Interface texts of one language, under the mobile-site address. */
  TEXTS_PATH: 'texts/{lang}.json',
  GOOGLE_MAPS_API_KEY,
};
