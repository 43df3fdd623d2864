const FORMATTING = /^(b|strong|i|em|u|s|small|br|p|div|span|ul|ol|li)$/;
const WITHOUT_TEXT = /^(script|style|template|noscript|iframe|object)$/;

const ENTITIES: Partial<Record<string, string>> = {
  '&': '&amp;',
  '<': '&lt;',
  '>': '&gt;',
  '"': '&quot;',
};

/** For a name that goes into markup. */
export const escaped = (text: string): string => text.replace(/[&<>"]/g, (sign) => ENTITIES[sign] ?? sign);

/** Markup of the platform with its formatting tags, but none of their attributes. Of other tags the text stays. */
export function formatted(markup: string): string {
  return insideOf(new DOMParser().parseFromString(markup, 'text/html').body);
}

const insideOf = (parent: Node): string => [...parent.childNodes].map(cleaned).join('');

function cleaned(node: Node): string {
  if (node.nodeType === Node.TEXT_NODE) return escaped(node.textContent ?? '');
  const tag = node.nodeName.toLowerCase();
  if (node.nodeType !== Node.ELEMENT_NODE || WITHOUT_TEXT.test(tag)) return '';
  if (tag === 'br') return '<br>';
  return FORMATTING.test(tag) ? `<${tag}>${insideOf(node)}</${tag}>` : insideOf(node);
}
