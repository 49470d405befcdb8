/** The colour that six or eight hex digits name, with or without "#"; null when they are none. Of eight, the last two (opacity) don't count. */
export function hexColour(text: string): number | null {
  const hex = /^#?([0-9a-f]{6})(?:[0-9a-f]{2})?$/i.exec(text);
  return hex && Number.parseInt(hex[1], 16);
}
