import { inject } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';

export type Text = (key: string, values?: Record<string, string | number>) => string;

/**
 * The texts of the interface for what is no template: `private readonly text = texts();`, then
 * `this.text('global.ok')`. In the language of the moment of the call, so don't keep what it gives.
 */
export function texts(): Text {
  const translate = inject(TranslateService);
  return (key, values) => translate.instant(key, values) as string;
}
