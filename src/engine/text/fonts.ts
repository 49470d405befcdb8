import { type Backend, backend, type Font, type TextStyle } from '../backend';

export type TextLook = Omit<TextStyle, 'size'>;

const styles = new Map<string, TextStyle>();
let fonts = new WeakMap<TextStyle, Font>();
let fontsBackend: Backend | null = null;

/** Returns one object for equal styles, so that they share their letters. */
function shareStyle(style: TextStyle): TextStyle {
  const { size, face, weight, widthRatio, rim, lining, fill, shadow, burst } = style;
  const kept = { size, face, weight, widthRatio, rim, lining, fill, shadow, burst };
  const key = JSON.stringify(kept);
  const known = styles.get(key);
  if (!known) styles.set(key, kept);
  return known ?? kept;
}

const sizes = new WeakMap<TextLook, Map<number, TextStyle>>();

/** The style of a look at a size. Thousands of labels share a dozen looks. */
export function styleOf(look: TextLook, size: number): TextStyle {
  let known = sizes.get(look);
  if (!known) sizes.set(look, (known = new Map()));
  let style = known.get(size);
  if (!style) known.set(size, (style = shareStyle({ ...look, size })));
  return style;
}

export function fontOf(style: TextStyle): Font {
  if (fontsBackend !== backend) {
    fontsBackend = backend;
    fonts = new WeakMap();
  }
  let font = fonts.get(style);
  if (!font) fonts.set(style, (font = backend.font(style)));
  return font;
}
