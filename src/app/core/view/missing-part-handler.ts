import { ErrorHandler, Injectable, signal } from '@angular/core';

/** Each browser has its own words for it, and Angular a number for what a template defers. */
const MISSING_PART = /dynamically imported module|importing a module script|NG0?750/i;

/** Milliseconds in which a page that is left is gone. */
const LEAVE = 5000;

/**
 * Logs errors as usual, and notices when a part of the client could not be loaded: the line was down, or a
 * new version has replaced it. A browser remembers that, so the part is missing until the page is loaded anew.
 */
@Injectable({ providedIn: 'root' })
export class MissingPartHandler extends ErrorHandler {
  private readonly missing = signal(false);
  readonly isPartMissing = this.missing.asReadonly();
  /** Some browsers call off what a page still loads when it is left. That page may stay after all. */
  private wasLeft = false;

  constructor() {
    super();
    addEventListener('beforeunload', () => {
      this.wasLeft = true;
    });
  }

  override handleError(error: unknown): void {
    super.handleError(error);
    if (!(error instanceof Error && MISSING_PART.test(error.message))) return;
    const tell = (): void => {
      this.missing.set(true);
    };
    if (this.wasLeft) setTimeout(tell, LEAVE);
    else tell();
  }
}
