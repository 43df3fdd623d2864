/**
 * Names in the bet catalogue are templates such as "$h {+hcp}". A specifier string such as
 * "hcp=-1.5,period=1" fills them; "NULL" stands for none, and a plain value such as "2.5" is shown as it is.
 */

/** Prematch templates know two forms more, for scores, and keep the whole specifier string in "%s". */
export type TemplateFlavour = 'live' | 'prematch';

type Text = string | null | undefined;

export const isSpecValueWithSpecifiers = (specifiers: Text): boolean => specifiers?.includes('=') ?? false;

/** The value of the given key, or of the first pair. */
export function getSpecValueFromSpecKey(specifiers: Text, key?: string): string | null {
  const pairs = (specifiers ?? '').split(',').map((pair) => pair.split('='));
  const pair = key ? pairs.find(([name]) => name === key) : pairs[0];
  return pair?.[1] ?? null;
}

/** Null without a template. Without specifiers the placeholders in braces stay. */
export type NameFiller = (
  template: Text,
  specifiers: Text,
  home: Text,
  away: Text,
  league: Text,
) => string | null;

export const nameFiller =
  (flavour: TemplateFlavour): NameFiller =>
  (template, specifiers, home, away, league) => {
    if (!template) return null;
    const names = [
      ['$h', home ?? ''],
      ['$a', away ?? ''],
      ['{$competitor1}', home ?? ''],
      ['{$competitor2}', away ?? ''],
      ['$l', league ?? ''],
    ] as const;
    // Marks stand for the names until the end, so that nothing inside a name counts as a placeholder.
    const marked = names.reduce(
      (text, [placeholder, name], index) =>
        text.replace(placeholder, name && String.fromCharCode(FIRST_MARK + index)),
      template,
    );
    const filled = specifiers ? fillSpecifiers(marked, specifiers, flavour) : marked;
    return filled.replace(MARKS, (mark) => names[mark.charCodeAt(0) - FIRST_MARK]?.[1] ?? '');
  };

const FIRST_MARK = 0xe000;
const MARKS = /[\ue000-\ue004]/g;

export type SpecifierFiller = (
  ...names: [...Parameters<NameFiller>, inParentheses?: boolean]
) => ReturnType<NameFiller>;

/** The specifier text of one odd or market; null when it has none. */
export const specifierFiller =
  (flavour: TemplateFlavour): SpecifierFiller =>
  (template, specifiers, home, away, league, inParentheses = false) => {
    if (specifiers === 'NULL') return null;
    const text = isSpecValueWithSpecifiers(specifiers)
      ? nameFiller(flavour)(template, specifiers, home, away, league)
      : (specifiers ?? null);
    return text && inParentheses ? `(${text})` : text;
  };

/** Every decimal number in the text with one decimal: "1.25:0.75" gives "1.3:0.8". */
export const formatSpecialValue = (text: string): string =>
  text.replace(/[+-]?\d+\.\d+/g, (number) => withoutMinusZero(Number(number).toFixed(1)));

function fillSpecifiers(template: string, specifiers: string, flavour: TemplateFlavour): string {
  const values = new Map(
    specifiers.split(',').map((pair) => {
      const [key = '', value = ''] = pair.split('=');
      return [key, value];
    }),
  );
  const valueOf = (key: string) => values.get(key) ?? '';
  const whole = flavour === 'live' && isSpecValueWithSpecifiers(specifiers) ? '' : specifiers;
  return template
    .split('{')
    .map((piece) => {
      const [placeholder = '', tail] = piece.split('}');
      return tail === undefined ? piece : placeholderText(placeholder, valueOf, flavour) + tail;
    })
    .join('')
    .replace('%s', () => whole)
    .replace('()', '');
}

type ValueOf = (key: string) => string;

function placeholderText(placeholder: string, valueOf: ValueOf, flavour: TemplateFlavour): string {
  if (placeholder === '$event' || placeholder === '%player') return valueOf(placeholder.slice(1));
  if (!placeholder.startsWith('!')) return formText(placeholder, valueOf, flavour);
  const number = formText(placeholder.slice(1), valueOf, flavour);
  return number && `${number}.`;
}

function formText(form: string, valueOf: ValueOf, flavour: TemplateFlavour): string {
  const key = form.slice(1);
  if (flavour === 'prematch' && form.startsWith(':')) return scoreText(valueOf(key), 'away');
  if (flavour === 'prematch' && form.endsWith(':')) return scoreText(valueOf(form.slice(0, -1)), 'home');
  if (form.startsWith('+')) return signedText(valueOf(key), flavour);
  if (form.startsWith('-')) return negatedText(valueOf(key));
  if (form.startsWith('(')) return sumText(key.replace(')', ''), valueOf);
  return valueOf(form);
}

const isNumber = (value: string): boolean => value !== '' && !Number.isNaN(Number(value));

const withoutMinusZero = (text: string): string => (Number(text) === 0 ? text.replace('-', '') : text);

/** A head start as a score; a negative one is the other side's. */
function scoreText(value: string, side: 'home' | 'away'): string {
  if (!isNumber(value)) return value;
  const goals = Math.abs(Number(value));
  return Number(value) < 0 === (side === 'home') ? `0:${goals}` : `${goals}:0`;
}

function signedText(value: string, flavour: TemplateFlavour): string {
  if (!isNumber(value)) return value && flavour === 'live' ? `+${value}` : value;
  return Number(value) > 0 ? `+${value}` : withoutMinusZero(value);
}

function negatedText(value: string): string {
  if (!isNumber(value)) return value;
  const negated = -Number(value);
  return negated > 0 ? `+${negated}` : String(negated);
}

/** "goalnr+1" or "goalnr-1"; the value alone when it cannot be counted with. */
function sumText(sum: string, valueOf: ValueOf): string {
  const operator = sum.includes('+') ? '+' : '-';
  const [key = '', operand] = sum.split(operator);
  const result = Number(valueOf(key)) + Number(operator + (operand ?? ''));
  return Number.isNaN(result) ? valueOf(key) : String(Number(result.toFixed(6)));
}
