/** The envelope of most replies of the platform. */
export interface ZorbResponse<T = unknown> {
  zorbResponseStatus: 'OK' | 'ERROR' | 'CAPTCHA_ERROR';
  /** On "ERROR" the text for the user; some "OK" replies carry a text to show here. */
  message?: string | null;
  data?: T;
}
