/**
 * Parses a colour of six or eight hex digits, with or without "#". The last two of eight, the opacity, are ignored. Returns null for any
 * other text.
 */
export function hexColour(text: string): number | null {
  const hex = /^#?([0-9a-f]{6})(?:[0-9a-f]{2})?$/i.exec(text);
  return hex && Number.parseInt(hex[1], 16);
}
