/*
 * Keeps a search input and the shared SearchService in step. Typed text goes into queryString as
 * it is and on to the service trimmed; text that comes back from the service replaces the field's
 * own only when the two differ. The clear button and clear() take the same path as typing, so the
 * filter and the field are emptied together.
 */
import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  inject,
  signal,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import closeCircle from 'icons/close-circle.svg';
import { IconComponent } from '../../core/ui/icon.component';
import { whileShown } from '../../core/view/while-shown';
import { SearchService } from '../../offer/client/search.service';

/** Narrows the list of the page in view. Loaded when a top bar opens it. */
@Component({
  selector: 'wz-search-field',
  imports: [IconComponent, TranslatePipe],
  template: `
    <input
      #field
      type="search"
      enterkeyhint="search"
      autocomplete="off"
      [placeholder]="'global.search' | translate"
      [attr.aria-label]="'global.search' | translate"
      [value]="queryString()"
      (input)="onChange(field.value)"
      (blur)="onBlur()"
    />
    @if (queryString()) {
      <button
        type="button"
        [attr.aria-label]="'search.clear' | translate"
        (click)="onChange(''); field.focus()"
      >
        <wz-icon [svg]="clearIcon" />
      </button>
    }
  `,
  styles: `
    :host {
      position: relative;
      flex: 1;
      min-width: 0;
      margin-inline: var(--vx-space-1);
    }
    input {
      width: 100%;
      min-height: var(--vx-touch);
      padding: 0 var(--vx-touch) 0 var(--vx-space-3);
      font: var(--vx-weight-text) 1rem/1.25rem var(--vx-font);
      color: var(--vx-text);
      background: var(--vx-surface-control);
      border: 0;
      border-radius: var(--vx-radius-2);
    }
    input:focus-visible {
      outline-offset: -2px;
    }
    input::placeholder {
      color: var(--vx-text-3);
    }
    button {
      position: absolute;
      inset-block: 0;
      inset-inline-end: 0;
      display: grid;
      place-items: center;
      width: var(--vx-touch);
      padding: 0;
      font-size: 18px;
      color: var(--vx-text-3);
      background: none;
      border: 0;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SearchFieldComponent {
  protected readonly clearIcon = closeCircle;
  /**
   * The text as typed, spaces included. The service gets the trimmed form, so comparisons between
   * the two have to trim this one.
   */
  protected readonly queryString = signal('');

  private readonly search = inject(SearchService);
  private readonly field = viewChild.required<ElementRef<HTMLInputElement>>('field');

  constructor() {
    // The page can take the text back.
    whileShown(this.search.getNavTopSarchAsObs())
      .pipe(takeUntilDestroyed())
      .subscribe((text) => {
        // After "real " is typed, the service is given "real". When that comes back it equals the
        // trimmed text, and the field keeps its space. Without the check the space would vanish,
        // and "real madrid" would end up as "realmadrid".
        if (text !== this.queryString().trim()) this.queryString.set(text);
      });
    // The input element is not there until the template has rendered, and a required viewChild
    // throws when it is read before that.
    afterNextRender(() => {
      this.field().nativeElement.focus();
    });
  }

  protected onChange(text: string): void {
    // Set before the service is told, so that a text it sends back at once already matches the
    // field.
    this.queryString.set(text);
    this.search.updateNavTopSearch(text.trim());
  }

  /** Takes the filter back with its text: a closed field must not go on narrowing the list. */
  clear(): void {
    // An empty field sends nothing. One with only spaces counts as filled here and is emptied too.
    if (this.queryString()) this.onChange('');
  }

  protected onBlur(): void {
    // Spaces alone would hide the placeholder and keep the clear button in view. The service needs
    // no word of it, as onChange already gave it the empty text for them. A text such as "real "
    // stays as it is.
    if (!this.queryString().trim()) this.queryString.set('');
  }
}
