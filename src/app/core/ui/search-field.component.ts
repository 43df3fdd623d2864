import {
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  inject,
  model,
  output,
  viewChild,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import closeCircle from 'icons/close-circle.svg';
import searchOutline from 'icons/search-outline.svg';
import { ViewTypeService } from '../view/view-type.service';
import { IconComponent } from './icon.component';

/** Milliseconds that a search page has to enter before its field takes the keyboard. */
export const PAGE_ENTERS = 500;

/** The text by which something is searched, or a list narrowed. */
@Component({
  selector: 'wz-search-field',
  imports: [IconComponent, TranslatePipe],
  template: `
    @if (viewType.isViewTypeDesktop()) {
      <button type="button" [attr.aria-label]="'search.header' | translate" (click)="focus()">
        <wz-icon [svg]="icons.search" />
      </button>
    }
    <input
      #field
      type="search"
      enterkeyhint="search"
      autocomplete="off"
      [placeholder]="'global.search' | translate"
      [attr.aria-label]="'global.search' | translate"
      [value]="text()"
      (input)="text.set(field.value)"
      (keydown.enter)="showFound()"
      (focus)="onFocus()"
      (blur)="onBlur()"
    />
    @if (text()) {
      <button type="button" [attr.aria-label]="'search.clear' | translate" (click)="text.set(''); focus()">
        <wz-icon [svg]="icons.clear" />
      </button>
    }
  `,
  styleUrl: './search-field.component.css',
  host: { '[class.desktop]': 'viewType.isViewTypeDesktop()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SearchFieldComponent {
  readonly text = model('');
  /** The user has come to the field. */
  readonly entered = output();

  protected readonly viewType = inject(ViewTypeService);
  protected readonly icons = { clear: closeCircle, search: searchOutline };
  private readonly field = viewChild.required<ElementRef<HTMLInputElement>>('field');
  /** The whole window has lost the keyboard, and will give it back to the field. */
  private isWindowLeft = false;

  focus(): void {
    this.field().nativeElement.focus();
  }

  protected onFocus(): void {
    if (!this.isWindowLeft) this.entered.emit();
  }

  protected onBlur(): void {
    this.isWindowLeft = document.activeElement === this.field().nativeElement;
  }

  /** What is typed is searched at once; on a phone, the keyboard still covers what was found. */
  protected showFound(): void {
    if (this.viewType.isViewTypeMobile()) this.field().nativeElement.blur();
  }
}
