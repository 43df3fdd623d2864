export interface ParameterDefinition {
  name: string;
  /** "B" flag, "I" whole number, "F" decimal number, anything else text. */
  type: string;
}

export type ParameterContent = string | number | boolean | null;

export interface ParameterValue {
  value: ParameterContent;
  level: string;
}

export type ParameterTypeMap = Partial<Record<string, ParameterDefinition>>;
export type ParameterValueMap = Partial<Record<string, ParameterValue>>;

export interface ParameterMaps {
  parameterTypeMap: ParameterTypeMap;
  parameterValueMap: ParameterValueMap;
}

/** One change of one parameter, as the platform pushes it. */
export interface ParameterUpdateMessage {
  key: number;
  value: string;
  level: string;
  previousLevel: string;
}

export type ParameterChange = Partial<ParameterDefinition> & ParameterUpdateMessage;

/** From general to specific; a value set at a more specific level wins. */
export const ParameterLevel: Partial<Record<string, number>> = {
  ROOT: 0,
  GROUP: 1,
  LOCATION: 2,
  TERMINAL: 3,
  IUSER: 4,
};

const isOn = (value: ParameterContent): boolean =>
  value === 'D' || value === 'Y' || value === 1 || value === true;

/** Turns the flags of freshly loaded maps into true and false, so that readers need no other test. */
export function withFlags({ parameterTypeMap, parameterValueMap }: ParameterMaps): ParameterMaps {
  const values = { ...parameterValueMap };
  for (const definition of Object.values(parameterTypeMap)) {
    const stored = definition && values[definition.name];
    if (definition?.type === 'B' && stored && stored.value !== null) {
      values[definition.name] = { ...stored, value: isOn(stored.value) };
    }
  }
  return { parameterTypeMap, parameterValueMap: values };
}

function toContent(text: string, type: string): ParameterContent {
  switch (type) {
    case 'B':
      return isOn(text);
    case 'I':
    case 'F':
      return Number(text);
    default:
      return text;
  }
}

/**
 * The values after a pushed change. A change at the same or a more specific level always wins; one at
 * a more general level only when it replaces the stored one, whose specific value was then removed.
 */
export function applyChange(
  { parameterTypeMap, parameterValueMap }: ParameterMaps,
  message: ParameterUpdateMessage,
): ParameterValueMap {
  const definition = parameterTypeMap[message.key];
  const stored = definition && parameterValueMap[definition.name];
  if (!stored) return parameterValueMap;

  const level = ParameterLevel[message.level];
  const storedLevel = ParameterLevel[stored.level];
  if (level === undefined || storedLevel === undefined) return parameterValueMap;
  if (level < storedLevel && ParameterLevel[message.previousLevel] !== storedLevel) return parameterValueMap;

  return {
    ...parameterValueMap,
    [definition.name]: { value: toContent(message.value, definition.type), level: message.level },
  };
}

/** A table like "3#1#0#2#5#3#10": the largest count, then each count with its percent. */
export function bonusPercent(table: string, matches: number): number | null {
  const [most = 0, ...pairs] = table.split('#').map(Number);
  return matches >= 1 && matches <= most ? (pairs[2 * matches - 1] ?? null) : null;
}

/** A table like "1;100000#2;50000" as risk level to largest payout. */
export function payoutPerRiskLevel(table: string): Map<number, number> {
  const entries = table.split('#').map((entry) => entry.split(';').map(Number));
  return new Map(entries.filter((entry): entry is [number, number] => entry.length === 2));
}

/** A text like "a@1;b@2" as key to value; a pair without "@" keeps its key without a value. */
export function keyValuePairs(text: string): Map<string, string | undefined> {
  return new Map(
    text.split(';').map((pair) => {
      const [key = '', value] = pair.split('@');
      return [key, value];
    }),
  );
}
