/**
 * Translates texts in layouts. Called for every text that is set on a label or a rich text, and again for a label's text whenever the label
 * is enabled.
 */
export const translation: { translate: ((text: string) => string) | null } = { translate: null };

export const translated = (text: string): string => (translation.translate ? translation.translate(text) : text);
