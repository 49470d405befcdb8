/** White as the device takes colours: AABBGGRR, premultiplied, as a signed number. */
export const white = -1;

/** Turns a colour 0xRRGGBB and an opacity from 0 to 1 into the device's form. */
export function premultiplied(rgb: number, alpha: number): number {
  const a = alpha >= 1 ? 255 : Math.round(alpha * 255);
  if (rgb === 0xffffff) return Math.imul(a, 0x01010101);
  const r = (((rgb >> 16) & 255) * a + 127) / 255;
  const g = (((rgb >> 8) & 255) * a + 127) / 255;
  const b = ((rgb & 255) * a + 127) / 255;
  return (a << 24) | (b << 16) | (g << 8) | r;
}

export function multiplied(p: number, q: number): number {
  if (p === white) return q;
  if (q === white) return p;
  const r = ((p & 255) * (q & 255) + 127) / 255;
  const g = (((p >>> 8) & 255) * ((q >>> 8) & 255) + 127) / 255;
  const b = (((p >>> 16) & 255) * ((q >>> 16) & 255) + 127) / 255;
  const a = ((p >>> 24) * (q >>> 24) + 127) / 255;
  return (a << 24) | (b << 16) | (g << 8) | r;
}

/**
 * Packs a multiplier from 0 to 255 into a byte: even steps up to 1 (which is 128), then sixteen for each doubling. The shader unpacks it.
 */
function lift(multiplier: number): number {
  if (multiplier <= 1) return Math.round(Math.max(0, multiplier) * 128);
  return Math.min(255, Math.round(128 + 16 * Math.log2(multiplier)));
}
export const noFlash = 0;
export const noLift = 0x808080;

/** The flashes of the three channels, which `View.glow` packs, as BBGGRR. */
export function flashOf(red: number, green: number, blue: number): number {
  return (Math.floor(blue / 256) << 16) | (Math.floor(green / 256) << 8) | Math.floor(red / 256);
}
/** The multipliers of the three channels, which `View.glow` packs, as BBGGRR. */
export function liftOf(red: number, green: number, blue: number): number {
  return (lift(blue % 256) << 16) | (lift(green % 256) << 8) | lift(red % 256);
}
