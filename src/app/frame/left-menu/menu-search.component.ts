/*
 * Keeps a text in step with its input field and lets the parent bind to it in both directions.
 * Each keystroke writes the field's value into the model. The clear button exists only while there
 * is text, so a click on it removes it from the page; the focus is put back into the field for
 * that reason.
 */
import { ChangeDetectionStrategy, Component, model } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import closeCircle from 'icons/close-circle.svg';
import searchOutline from 'icons/search-outline.svg';
import { IconComponent } from '../../core/ui/icon.component';

/** The search field at the top of a desktop menu. */
@Component({
  selector: 'wz-menu-search',
  imports: [IconComponent, TranslatePipe],
  template: `
    <button type="button" [attr.aria-label]="'search.header' | translate" (click)="field.focus()">
      <wz-icon [svg]="icons.search" />
    </button>
    <input
      #field
      type="search"
      enterkeyhint="search"
      autocomplete="off"
      [placeholder]="'global.search' | translate"
      [attr.aria-label]="'global.search' | translate"
      [value]="text()"
      (input)="text.set(field.value)"
    />
    @if (text()) {
      <button
        type="button"
        [attr.aria-label]="'search.clear' | translate"
        (click)="text.set(''); field.focus()"
      >
        <wz-icon [svg]="icons.clear" />
      </button>
    }
  `,
  styleUrl: './menu-search.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MenuSearchComponent {
  /**
   * Passed on as typed, without trimming or delay, so that is up to whoever binds to it.
   */
  readonly text = model('');

  protected readonly icons = { clear: closeCircle, search: searchOutline };
}
