import { mix } from '#art/brush/colours';
import { type UiPicture, ui } from '#art/ui/ui';
import { hitTest } from '#engine/input/hitTest';
import type { Node } from '#engine/node';
import type { Drawing } from '#engine/picture';
import { Sprite } from '#engine/widgets/sprite';
import { TextWidget } from '#engine/widgets/textWidget';
import { type Shade, shade } from '#kit/theme';

/** The shades of the pictures on which most words stand. How light other pictures are isn't known. */
const shades: Partial<Record<UiPicture, Shade>> = {
  window: 'navy',
  popup: 'navy',
  night: 'night',
  well: 'well',
  paper: 'paper',
  card: 'card',
  cardOwn: 'cardOwn',
  cardGold: 'cardGold',
  cardSilver: 'cardSilver',
  cardBronze: 'cardBronze',
  cardGrey: 'cardGrey',
};
const middle = (body: readonly string[]): string => (body.length === 2 ? mix(body[0], body[1], 0.5) : body[1]);
const grounds = new Map<Drawing | undefined, string>(
  Object.entries(shades).map(([name, body]) => [ui[name as UiPicture], middle(shade[body])]),
);

/** Red for a lack or a loss, and green for what is active or safe. They may have a low contrast, since they stand out among dark words. */
const marks = new Set([0xec4c48, 0x349147, 0x009900]);

const linear = (channel: number): number => (channel <= 0.04045 ? channel / 12.92 : ((channel + 0.055) / 1.055) ** 2.4);
function luminance(rgb: number): number {
  const [red, green, blue] = [rgb >> 16, (rgb >> 8) & 255, rgb & 255].map(channel => linear(channel / 255));
  return 0.2126 * red + 0.7152 * green + 0.0722 * blue;
}
function contrast(one: number, other: number): number {
  const [dark, light] = [luminance(one), luminance(other)].sort((a, b) => a - b);
  return (light + 0.05) / (dark + 0.05);
}
const rgbOf = (hex: string): number => Number.parseInt(hex.slice(1, 7), 16);

/** True if a node's picture hides what lies below it. A more transparent one only tints it. */
const isPicture = (node: Node): boolean => node.opacity > 180 && !!node.getComponent(Sprite)?.frame;

/** The uppermost picture below the text's middle. */
function groundOf(text: Node): Sprite | null {
  const middle = text.toWorld(text.left + text.width / 2, text.bottom + text.height / 2);
  for (let node = text; node.parent; node = node.parent) {
    const { parent } = node;
    const at = parent.toLocal(middle.x, middle.y);
    for (let i = parent.children.indexOf(node) - 1; i >= 0; i--) {
      const hit = hitTest(parent.children[i], at.x, at.y, isPicture);
      if (hit) return hit.getComponent(Sprite);
    }
    if (isPicture(parent)) return parent.getComponent(Sprite);
  }
  return null;
}

/** True for a text that is the shadow of another one: a copy behind its letters. */
const isShadow = ({ node, string }: TextWidget): boolean =>
  !!node.parent?.children.some(other => other !== node && other.getComponent(TextWidget)?.string === string);

/**
 * The contrast ratio of the text's least readable part to its outline or background, whichever is higher. Infinity if neither shade is
 * known, and for texts that needn't stand out.
 */
export function contrastOf(text: TextWidget): number {
  if (text.grey || isShadow(text)) return Number.POSITIVE_INFINITY;
  const ground = groundOf(text.node);
  const body = ground?.colour === 0xffffff ? grounds.get(ground.frame?.drawing) : undefined;
  const parts = text.spans.map(({ text: letters, colour, font: { style } }) => {
    if (style.fill || !letters.trim() || marks.has(colour)) return Number.POSITIVE_INFINITY;
    const onRim = style.rim ? contrast(colour, rgbOf(style.rim.colour)) : 0;
    return body ? Math.max(onRim, contrast(colour, rgbOf(body))) : onRim || Number.POSITIVE_INFINITY;
  });
  return Math.min(...parts);
}
