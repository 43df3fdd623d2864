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

/** Sends those events that the operator has listed. Null when nothing is measured. */
export function openDataLayer(): ((event: Measured) => void) | null {
  const { properties, icParams } = AppConfig;
  if (!properties.ga4TagManager || !icParams.enabledAnalyticsEvents) return null;
  const enabled = new Set(icParams.enabledAnalyticsEvents.split('#'));
  return (event) => {
    const isGeneral = event instanceof AnalyticsEvent;
    if (!enabled.has(isGeneral ? event.eventAction : event.event)) return;
    // The tag manager reads plain objects only.
    (window.dataLayer ??= []).push(
      isGeneral ? withoutEmpty(event) : Object.fromEntries(Object.entries(event)),
    );
  };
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
