import { numberParameter } from '../core/config/parameter-helper';

/** How long the platform may take to decide about a ticket, in milliseconds. */
export const decisionTime = (): number => (numberParameter('BET_AUTHORIZATION_TIMEOUT') || 30) * 1000;
