/** The colour of all outlines. */
export const INK = '#2a1a12';

const channels = (hex: string) => [1, 3, 5].map(at => Number.parseInt(hex.slice(at, at + 2), 16));

const numberOf = (hex: string) => Number.parseInt(hex.slice(1, 7), 16);

/** Mixes two colours, both written #rrggbb. It makes no arrays, since drawings mix thousands of colours. */
export function mix(from: string, to: string, share: number): string {
  const start = numberOf(from);
  const end = numberOf(to);
  // The leading 1 keeps the zeros behind it; `slice` cuts it off at the end.
  let mixed = 1;
  for (let shift = 16; shift >= 0; shift -= 8) {
    const channel = (start >> shift) & 255;
    mixed = mixed * 256 + Math.round(channel + (((end >> shift) & 255) - channel) * share);
  }
  return `#${mixed.toString(16).slice(1)}`;
}

/** The lightness of a colour, from 0 for black to 1 for white. */
export function lightness(colour: string): number {
  const [red, green, blue] = channels(colour);
  return (0.3 * red + 0.59 * green + 0.11 * blue) / 255;
}

export function isWarm(colour: string): boolean {
  const [red, green] = channels(colour);
  return red > green * 1.15;
}

/** A colour as a material: warm where the light falls, cool and deeper in the shade. */
export interface Material {
  readonly base: string;
  readonly light: string;
  readonly dark: string;
  readonly line: string;
}

const materials = new Map<string, Material>();

export function material(base: string): Material {
  let found = materials.get(base);
  if (!found) {
    const dark = mix(mix(base, '#1c1040', 0.34), base, 0.12);
    found = { base, light: mix(base, '#fff6d8', 0.5), dark, line: mix(base, '#25130f', 0.82) };
    materials.set(base, found);
  }
  return found;
}
