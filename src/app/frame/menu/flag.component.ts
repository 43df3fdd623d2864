/*
 * Shows a picture for the codes that `LanguageCode` lists, and the bare code as text for others.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { LanguageCode } from '../../core/texts/language.service';

/**
 * Typed as plain strings so that `includes` accepts any code. A language added to `LanguageCode`
 * also needs its picture under `assets/flags`, or the image stays broken.
 */
const DRAWN: readonly string[] = Object.values(LanguageCode);

/** The flag of a language; its code where there is none. */
@Component({
  selector: 'wz-flag',
  template: `
    @if (hasFlag()) {
      <img [class]="'lang-flag-' + code()" [src]="'assets/flags/' + code() + '.svg'" alt="" />
    } @else {
      {{ code() }}
    }
  `,
  styles: `
    img {
      display: block;
      width: var(--flag-width, 30px);
      aspect-ratio: 3 / 2;
      border-radius: var(--vx-radius-1);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FlagComponent {
  readonly code = input.required<string>();
  protected readonly hasFlag = computed(() => DRAWN.includes(this.code()));
}
