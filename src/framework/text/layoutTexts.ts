export type Texts = Readonly<Record<string, string>>;

/** Key prefix of texts that the content build extracts from prefabs and code. */
export const literalKeyPrefix = 'literal_';

const placeholder = /\{(\d+)\}/g;

/**
 * Returns a function that translates shown texts from the base language. It also recognises extracted texts whose placeholders are already
 * filled in, and the lines of a text that is unknown as a whole.
 */
export function translatorOf(base: Texts, texts: Texts): (text: string) => string {
  const overrides = new Map<string, string>();
  const patterns: { pattern: RegExp; own: string }[] = [];
  const differing = Object.entries(base).filter(([key, text]) => text && texts[key] !== undefined && texts[key] !== text);
  for (const [key, text] of differing) overrides.set(text, texts[key]);
  // The longest come first, since "{0}级" also matches "需要{0}级".
  for (const [key, text] of differing.sort(([, a], [, b]) => b.length - a.length))
    if (key.startsWith(literalKeyPrefix) && text.search(placeholder) >= 0) patterns.push({ pattern: patternOf(text), own: texts[key] });
  const find = (text: string): string | undefined => {
    const whole = overrides.get(text);
    if (whole !== undefined) return whole;
    for (const { pattern, own } of patterns) {
      const values = pattern.exec(text)?.groups;
      if (values) return own.replace(placeholder, (_, n) => values[`p${n}`]);
    }
    return undefined;
  };
  return text => find(text) ?? (text.includes('\n') ? text.replace(/.+/g, line => find(line) ?? line) : text);
}

function patternOf(text: string): RegExp {
  const seen = new Set<string>();
  const source = text.replace(/\{(\d+)\}|[.*+?^${}()|[\]\\]/g, (sign, n?: string) => {
    if (n === undefined) return `\\${sign}`;
    if (seen.has(n)) return `\\k<p${n}>`;
    seen.add(n);
    return `(?<p${n}>.*?)`;
  });
  // The value in a text of one line must not take in lines that have texts of their own.
  return new RegExp(`^${source}$`, text.includes('\n') ? 's' : '');
}
