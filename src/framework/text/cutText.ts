/** Returns the first `length` characters. An emoji counts as two, and is left out if only its first half would remain. */
export const cutText = (text: string, length: number): string => text.slice(0, length).replace(/[\uD800-\uDBFF]$/, '');
