import { signal } from '@angular/core';
import type { ParameterTypeMap, ParameterValueMap } from './parameters';

export type ViewType = 'MOBILE' | 'DESKTOP';

/** What the server says about this installation. Absent keys mean "not configured". */
export interface ServerProperties {
  instanceCode?: string;
  version?: string;
  minVersion?: string;
  context?: string;
  context_zorb2?: string;
  responsiveThreshold?: number;
  applicationTypeOverrider?: Partial<Record<string, ViewType>>;
  design?: string;
  luckySixIFrameResizerUrl?: string;
  'googleMaps.apiKey'?: string;
  [key: string]: unknown;
}

/** Texts, except those entries that a server property of the same name has replaced. */
export type IcParams = Partial<Record<string, string>>;

export interface Configuration {
  properties: ServerProperties;
  icParams: IcParams;
  parameterTypeMap: ParameterTypeMap;
  parameterValueMap: ParameterValueMap;
  /** The view type when the properties arrived; a later resize does not change it. */
  application: ViewType | null;
  /** The currency text that stands after amounts. */
  ccyForDisplay: string;
  /** Style sheet for the scroll bars inside the content areas of the desktop view. */
  readonly scrollCustomStyle: string;
}

export const emptyConfiguration = (): Configuration => ({
  properties: {},
  icParams: {},
  parameterTypeMap: {},
  parameterValueMap: {},
  application: null,
  ccyForDisplay: '',
  scrollCustomStyle: `
    .inner-scroll { scrollbar-gutter: stable; scrollbar-width: thin; scrollbar-color: var(--vx-line-strong) transparent; }
  `,
});

/** Gives every field of the record a signal, so that a template which reads one follows it. */
function backedBySignals<T extends object>(initial: T): T {
  const backed = {} as T;
  for (const [name, value] of Object.entries(initial)) {
    const field = signal<unknown>(value);
    Object.defineProperty(backed, name, {
      enumerable: true,
      get: field,
      set: (next: unknown) => {
        field.set(next);
      },
    });
  }
  return backed;
}

/**
 * The one holder of the installation's configuration. Read it at the moment of use: a copied
 * value does not follow a reload. Only start-up and `ParametersService` write to it.
 */
export const AppConfig: Configuration = backedBySignals(emptyConfiguration());
