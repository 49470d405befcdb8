/**
 * Translates the texts written into layouts. Every text given to a label or a rich text passes through here, and a label's present text
 * once more whenever it is enabled.
 */
export const translation: { translate: ((text: string) => string) | null } = { translate: null };

export const translated = (text: string): string => (translation.translate ? translation.translate(text) : text);
