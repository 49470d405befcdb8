export type Texts = Readonly<Record<string, string>>;

/** Key prefix of texts that the content build extracts from prefabs and code. */
export const literalKeyPrefix = 'literal_';

const placeholder = /\{(\d+)\}/g;

/**
 * Returns a function that translates shown texts from the base language. It also recognises extracted texts whose placeholders are already
 * filled in.
 */
export function translatorOf(base: Texts, texts: Texts): (text: string) => string {
  const overrides = new Map<string, string>();
  const patterns: { pattern: RegExp; own: string }[] = [];
  const differing = Object.entries(base).filter(([key, text]) => text && texts[key] !== undefined && texts[key] !== text);
  for (const [key, text] of differing) overrides.set(text, texts[key]);
  // The longest come first, since "{0}级" also matches "需要{0}级".
  for (const [key, text] of differing.sort(([, a], [, b]) => b.length - a.length))
    if (key.startsWith(literalKeyPrefix) && text.search(placeholder) >= 0) patterns.push({ pattern: patternOf(text), own: texts[key] });
  return text => {
    const whole = overrides.get(text);
    if (whole !== undefined) return whole;
    for (const { pattern, own } of patterns) {
      const values = pattern.exec(text)?.groups;
      if (values) return own.replace(placeholder, (_, n) => values[`p${n}`]);
    }
    return text;
  };
}

function patternOf(text: string): RegExp {
  const seen = new Set<string>();
  const source = text.replace(/\{(\d+)\}|[.*+?^${}()|[\]\\]/g, (sign, n?: string) => {
    if (n === undefined) return `\\${sign}`;
    if (seen.has(n)) return `\\k<p${n}>`;
    seen.add(n);
    return `(?<p${n}>.*?)`;
  });
  return new RegExp(`^${source}$`, 's');
}
