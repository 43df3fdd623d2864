/*
 * Turns a code into an SVG barcode. The resource runs again when `code` changes, loads the encoder
 * on demand and reduces its output to a width, a view box and one path. Until that value is there,
 * the template draws nothing.
 */
import { ChangeDetectionStrategy, Component, input, resource } from '@angular/core';

/** Each side stays blank, or a scanner doesn't find the bars. */
const MARGIN = 10;
/** In pixels; a fraction would make some bars wider than others. */
const THINNEST_BAR = 2;

/** A code for the scanner at the counter. */
@Component({
  selector: 'wz-barcode',
  template: `
    @if (bars.hasValue()) {
      <svg
        role="img"
        preserveAspectRatio="none"
        [attr.aria-label]="code()"
        [attr.width]="bars.value().width"
        [attr.viewBox]="bars.value().viewBox"
      >
        <path [attr.d]="bars.value().path" />
      </svg>
    }
  `,
  styles: `
    :host {
      display: block;
      text-align: center;
    }
    svg {
      max-width: 100%;
      height: 72px;
      background: var(--vx-barcode-paper);
      fill: var(--vx-barcode-bars);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BarcodeComponent {
  readonly code = input.required<string>();

  protected readonly bars = resource({
    params: () => this.code(),
    loader: async ({ params: code }) => {
      const { default: encode } = await import('jsbarcode');
      // Given a plain object, the encoder draws nothing and leaves its strings of ones and zeros
      // in `encodings`.
      const result: { encodings?: { data: string }[] } = {};
      encode(result, code);
      const modules = result.encodings?.map(({ data }) => data).join('') ?? '';
      const width = modules.length + 2 * MARGIN;
      // One view box unit is one module. For 1101 the width is 4 + 20 = 24 units, or 48 pixels,
      // and the path is M0 0h2v1h-2zM3 0h1v1h-1z: neighbouring ones become a single bar, without a
      // seam between them.
      return {
        width: width * THINNEST_BAR,
        viewBox: `${-MARGIN} 0 ${width} 1`,
        path: [...modules.matchAll(/1+/g)]
          .map(({ 0: bar, index }) => `M${index} 0h${bar.length}v1h-${bar.length}z`)
          .join(''),
      };
    },
  });
}
