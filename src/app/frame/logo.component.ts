import { ChangeDetectionStrategy, Component } from '@angular/core';

/** The brand, drawn in place so that it is there before any picture has loaded. */
@Component({
  selector: 'wz-logo',
  templateUrl: './logo.component.svg',
  styles: `
    :host {
      display: block;
    }
    svg {
      display: block;
      height: var(--logo-height, 16px);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LogoComponent {}
