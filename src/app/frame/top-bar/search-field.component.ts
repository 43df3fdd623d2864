import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  inject,
  viewChild,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { SearchService } from '../../offer/client/search.service';

/** Narrows the list of the page in view. Loaded when a top bar opens it. */
@Component({
  selector: 'wz-search-field',
  imports: [TranslatePipe],
  template: `
    <input
      #field
      type="search"
      enterkeyhint="search"
      autocomplete="off"
      [placeholder]="'global.search' | translate"
      [attr.aria-label]="'global.search' | translate"
      (input)="onChange(field.value)"
      (blur)="onBlur(field)"
    />
  `,
  styles: `
    :host {
      flex: 1;
      min-width: 0;
    }
    input {
      width: 100%;
      height: 40px;
      padding: 0 var(--vx-space-3);
      font: var(--vx-weight-text) 16px/20px var(--vx-font);
      color: var(--vx-text);
      background: var(--vx-surface-control);
      border: 0;
      border-radius: var(--vx-radius-2);
    }
    input::placeholder {
      color: var(--vx-text-3);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SearchFieldComponent {
  private readonly search = inject(SearchService);
  private readonly field = viewChild.required<ElementRef<HTMLInputElement>>('field');

  constructor() {
    afterNextRender(() => {
      this.field().nativeElement.focus();
    });
  }

  protected onChange(text: string): void {
    this.search.updateNavTopSearch(text.trim());
  }

  protected onBlur(field: HTMLInputElement): void {
    if (!field.value.trim()) field.value = '';
  }
}
