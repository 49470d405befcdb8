import { pictureAt } from '#engine/assets/picture';
import { flexOf } from '#engine/layout/flex';
import type { Node } from '#engine/node';
import type { SpriteFrame } from '#engine/picture';
import { Label } from '#engine/widgets/label';
import { RichText } from '#engine/widgets/richText';
import { Sprite } from '#engine/widgets/sprite';
import type { Overflow, TextAlign, VerticalAlign } from '#engine/widgets/textWidget';
import { type Area, type Box, type Child, column, frameOf, node, type Picture, rgb, wrap } from './node';
import { type Colour, gap, type Letters, letters, type Size, size } from './theme';

/** A picture in a box; `null` for a picture that is set later. */
export function sprite(picture: Picture | null, w: number, h = w, box: Omit<Box, 'w' | 'h' | 'bg'> = {}): Sprite {
  return node({ ...box, w, h }).addComponent(Sprite, { frame: picture && frameOf(picture), colour: rgb(box.tint ?? 'white') });
}

/** The picture of a currency or other item, by its id. */
export const goodsFrame = (id: number): SpriteFrame => pictureAt(`System/Currency/${id}`);

export interface Text extends Omit<Box, 'bg' | 'tint'> {
  size?: Size | number;
  colour?: Colour | number;
  look?: Letters;
  align?: TextAlign;
  verticalAlign?: VerticalAlign;
  /** Wraps the text at the box's edge. Needs `w`, or a column that stretches the box. */
  wrap?: boolean;
  /**
   * How a text is fitted that is larger than its box. By default, the box grows with the text. With `w` alone the letters shrink, and with
   * `wrap` the lines break.
   */
  overflow?: Overflow;
  lineHeight?: number;
}

function write(kind: typeof Label | typeof RichText, string: string, text: Text): Label | RichText {
  const made = node(text);
  const look = text.look ?? 'plain';
  const points = typeof text.size === 'number' ? text.size : size[text.size ?? 'text'];
  const hasRim = 'rim' in letters[look];
  const overflow = text.overflow ?? (text.wrap ? 'grow' : text.w === undefined ? 'none' : 'shrink');
  const widget = made.addComponent<Label | RichText>(kind, {
    fontSize: points,
    look: letters[look],
    colour: rgb(text.colour ?? (hasRim ? 'white' : 'text')),
    align: text.align ?? (text.wrap ? 'left' : 'center'),
    verticalAlign: text.verticalAlign ?? 'center',
    overflow,
    lineHeight: text.lineHeight ?? 0,
    string,
  });
  // A text that can't grow is one line high by default.
  if (overflow === 'shrink' || overflow === 'clamp') setLineHeight(made, widget.lineHeight);
  return widget;
}
function setLineHeight(made: Node, height: number): void {
  const flex = flexOf(made);
  if (flex.fixedHeight) return;
  flex.fixedHeight = true;
  made.height = height;
}

export const label = (string = '', text: Text = {}): Label => write(Label, string, text) as Label;
/** A text with the game's markup. */
export const rich = (string = '', text: Text = {}): RichText => write(RichText, string, text) as RichText;

/**
 * A player's name, with other names below it, as those of his server and guild. It takes the rest of its row: a long name shrinks, and the
 * others break into lines.
 */
export function nameColumn(
  name: Text,
  others: readonly Child[],
  { gap: between = gap.m, lineGap = 0 }: Pick<Area, 'gap' | 'lineGap'> = {},
) {
  const nameLabel = label('', { align: 'left', overflow: 'shrink', self: 'stretch', ...name });
  const below = wrap({ justify: 'start', gap: between, lineGap: 0 }, others);
  return { root: column({ grow: 1, align: 'start', gap: lineGap }, [nameLabel, below]), nameLabel };
}
