/** What is fixed in the build. The phone app needs whole addresses; a browser asks its own host. */
export const Environment = {
  production: true,
  ZORB_ADDRESS: '',
  REST_API_ADDRESS: '',
  ZORB2_MOBILE_ADDRESS: '',
  /** Interface texts of one language, under the mobile-site address. */
  TEXTS_PATH: 'texts/{lang}.json',
  GOOGLE_MAPS_API_KEY: '',
};
