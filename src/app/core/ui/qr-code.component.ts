import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { renderSVG } from 'uqr';

/** A text as a code to scan: dark on white in both themes, or cameras wouldn't find it. */
@Component({
  selector: 'wz-qr-code',
  template: `<img class="qr-code" [src]="picture()" [alt]="name()" />`,
  styles: `
    img {
      display: block;
      width: 220px;
      max-width: 100%;
      aspect-ratio: 1;
      border-radius: var(--vx-radius-3);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class QrCodeComponent {
  readonly text = input.required<string>();
  /** What it is for, for those who hear the page. */
  readonly name = input.required<string>();

  protected readonly picture = computed(
    () => `data:image/svg+xml,${encodeURIComponent(renderSVG(this.text(), { ecc: 'L', border: 2 }))}`,
  );
}
