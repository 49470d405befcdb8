/**
 * The colour of six or eight hex digits, with or without "#", or null when the text isn't one. The last two of eight, the opacity, are
 * ignored.
 */
export function hexColour(text: string): number | null {
  const hex = /^#?([0-9a-f]{6})(?:[0-9a-f]{2})?$/i.exec(text);
  return hex && Number.parseInt(hex[1], 16);
}
