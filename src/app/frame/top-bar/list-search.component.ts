import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  inject,
  signal,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { SearchFieldComponent } from '../../core/ui/search-field.component';
import { whileShown } from '../../core/view/while-shown';
import { SearchService } from '../../offer/client/search.service';

/** Narrows the list of the page in view. Loaded when a top bar opens it. */
@Component({
  selector: 'wz-list-search',
  imports: [SearchFieldComponent],
  template: `
    <wz-search-field [text]="queryString()" (textChange)="onChange($event)" (focusout)="onBlur()" />
  `,
  styles: `
    :host {
      display: flex;
      flex: 1;
      min-width: 0;
      margin-inline: var(--vx-space-1);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ListSearchComponent {
  protected readonly queryString = signal('');

  private readonly search = inject(SearchService);
  private readonly field = viewChild.required(SearchFieldComponent);

  constructor() {
    // The page can take the text back.
    whileShown(this.search.getNavTopSarchAsObs())
      .pipe(takeUntilDestroyed())
      .subscribe((text) => {
        if (text !== this.queryString().trim()) this.queryString.set(text);
      });
    afterNextRender(() => {
      this.field().focus();
    });
  }

  protected onChange(text: string): void {
    this.queryString.set(text);
    this.search.updateNavTopSearch(text.trim());
  }

  /** Takes the filter back with its text: a closed field must not go on narrowing the list. */
  clear(): void {
    if (this.queryString()) this.onChange('');
  }

  protected onBlur(): void {
    if (!this.queryString().trim()) this.queryString.set('');
  }
}
