import { Directive, signal } from '@angular/core';

/** For a picture beside or over the name of what it shows: one that doesn't load leaves the name alone. */
@Directive({
  selector: 'img[wzPicture]',
  host: {
    '[style.visibility]': "isMissing() ? 'hidden' : null",
    '(error)': 'isMissing.set(true)',
    '(load)': 'isMissing.set(false)',
  },
})
export class PictureDirective {
  protected readonly isMissing = signal(false);
}
