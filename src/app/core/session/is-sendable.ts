/** A value that no header can carry would keep this device from asking the platform anything again. */
export const isSendable = (value: unknown): value is string =>
  typeof value === 'string' && /^[\x21-\x7e]+$/.test(value);
