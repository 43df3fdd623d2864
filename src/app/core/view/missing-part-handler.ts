import { ErrorHandler, Injectable, signal } from '@angular/core';

/** Each browser has its own words for it, and Angular a number for what a template defers. */
const MISSING_PART = /dynamically imported module|importing a module script|NG0?750/i;

/**
 * Logs errors as usual, and notices when a part of the client could not be loaded: the line was down, or a
 * new version has replaced it. A browser remembers that, so the part is missing until the page is loaded anew.
 */
@Injectable({ providedIn: 'root' })
export class MissingPartHandler extends ErrorHandler {
  private readonly missing = signal(false);
  readonly isPartMissing = this.missing.asReadonly();

  override handleError(error: unknown): void {
    super.handleError(error);
    if (error instanceof Error && MISSING_PART.test(error.message)) this.missing.set(true);
  }
}
