import { type Backend, backend, type Font, type TextStyle } from '../backend';

const styles = new Map<string, TextStyle>();
let fonts = new WeakMap<TextStyle, Font>();
let owner: Backend | null = null;

/** Equal styles give the same object, and so the same letters. */
export function keepStyle(style: TextStyle): TextStyle {
  const { size, face, weight, rim, fill, shadow } = style;
  const key = `${size}|${face}|${weight}|${rim ? `${rim.colour} ${rim.width}` : ''}|${fill ?? ''}|${shadow ? `${shadow.colour} ${shadow.x} ${shadow.y}` : ''}`;
  let known = styles.get(key);
  if (!known) styles.set(key, (known = { size, face, weight, rim, fill, shadow }));
  return known;
}

export function fontOf(style: TextStyle): Font {
  if (owner !== backend) {
    owner = backend;
    fonts = new WeakMap();
  }
  let font = fonts.get(style);
  if (!font) fonts.set(style, (font = backend.font(style)));
  return font;
}

const greyOf = (colour: string): string => {
  const hex = /^#([0-9a-f]{6})([0-9a-f]{2})?$/i.exec(colour);
  return hex ? `#${greyed(Number.parseInt(hex[1], 16)).toString(16).padStart(6, '0')}${hex[2] ?? ''}` : colour;
};

/** The same brightness without the colour. */
export function greyed(rgb: number): number {
  const light = Math.round(0.3 * ((rgb >> 16) & 255) + 0.59 * ((rgb >> 8) & 255) + 0.11 * (rgb & 255));
  return (light << 16) | (light << 8) | light;
}

export function greyStyle(style: TextStyle): TextStyle {
  const { rim, fill, shadow } = style;
  return keepStyle({
    ...style,
    rim: rim && { ...rim, colour: greyOf(rim.colour) },
    fill: fill?.map(greyOf),
    shadow: shadow && { ...shadow, colour: greyOf(shadow.colour) },
  });
}
