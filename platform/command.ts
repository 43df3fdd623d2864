import type { World } from './world';

type FieldOf<Details> = Details extends unknown ? keyof Details & string : never;

/** Every field that the details may have; null when their names are the test's own. */
type Fields<Details> = Record<FieldOf<Details>, true> | null;

export interface Command<Details, Reply> {
  fields: Fields<Details>;
  run: (world: World, details: Details, origin: string) => Reply;
}

type NoDetails = Partial<Record<string, undefined>>;

/** Types say what a test may send. The fields say it again, for whoever sends without types. */
export const command = <Reply, Details = NoDetails>(
  fields: Fields<Details>,
  run: Command<Details, Reply>['run'],
): Command<Details, Reply> => ({ fields, run });

/** What is wrong with the details; null when nothing is. */
export function complaint(
  name: string,
  fields: Record<string, true> | null,
  details: unknown,
): string | null {
  if (typeof details !== 'object' || details === null || Array.isArray(details))
    return `${name} takes an object`;
  if (!fields) return null;
  const unknown = Object.keys(details).filter((field) => !Object.hasOwn(fields, field));
  const known = Object.keys(fields).join(', ') || 'none';
  return unknown.length > 0 ? `${name} has no field ${unknown.join(', ')}; its fields: ${known}` : null;
}
