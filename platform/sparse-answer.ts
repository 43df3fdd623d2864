const isEmpty = (value: unknown): boolean =>
  !value || (typeof value === 'object' && Object.keys(value).length === 0);

/**
 * For `JSON.stringify`. Some installations leave out what is false, 0 or empty, in all that they answer. One player
 * gets it that way.
 */
export function withoutEmpty(this: unknown, name: string, value: unknown): unknown {
  const isField = name !== '' && !Array.isArray(this);
  return isField && isEmpty(value) ? undefined : value;
}
