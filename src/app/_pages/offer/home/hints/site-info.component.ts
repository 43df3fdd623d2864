/*
 * Shows the text it is given in a warning colour; interpolation prints it as plain text, so markup
 * in it would appear as typed.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';

/** What the operator wants every visitor to know. */
@Component({
  selector: 'wz-site-info',
  template: `{{ infoMessageTranslation() }}`,
  styles: `
    :host {
      display: block;
      padding: var(--vx-space-3);
      color: var(--vx-on-warning-soft);
      background: var(--vx-warning-soft);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SiteInfoComponent {
  readonly infoMessageTranslation = input.required<string>();
}
