import { Injectable } from '@angular/core';
import { AppConfig } from '../core/config/app-config';
import { AnalyticsEvent } from './analytics-event';
import { EcommerceEvent } from './ecommerce-event';
import { TrackingEvent } from './tracking-event';

declare global {
  interface Window {
    /** What the tag manager reads, in order. It may come before or after what is pushed. */
    dataLayer?: unknown[];
  }
}

type Measured = AnalyticsEvent | EcommerceEvent | TrackingEvent;

/** The one way to the tag manager. It is closed until somebody has opened it. */
@Injectable({ providedIn: 'root' })
export class DataLayer {
  private enabled: ReadonlySet<string> = new Set();

  /** False when the operator measures nothing. */
  open(): boolean {
    const { properties, icParams } = AppConfig;
    if (!properties.ga4TagManager || !icParams.enabledAnalyticsEvents) return false;
    this.enabled = new Set(icParams.enabledAnalyticsEvents.split('#'));
    return true;
  }

  /** Sends an event that the operator has listed. */
  dispatch(event: Measured): void {
    const isGeneral = event instanceof AnalyticsEvent;
    if (!this.enabled.has(isGeneral ? event.eventAction : event.event)) return;
    // The tag manager reads plain objects only.
    const record = isGeneral ? withoutEmpty(event) : Object.fromEntries(Object.entries(event));
    (window.dataLayer ??= []).push(record);
  }
}

function withoutEmpty(record: object): object {
  const filled = Object.entries(record).filter(([, value]) => value !== null && value !== undefined);
  return Object.fromEntries(
    filled.map(([key, value]: [string, unknown]) => [
      key,
      typeof value === 'object' && value !== null && !Array.isArray(value) ? withoutEmpty(value) : value,
    ]),
  );
}
