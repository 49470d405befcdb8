import { isAttraction } from '#art/scenes/attractions';
import type { PropName } from '#art/scenes/props';
import { isPoster } from '#art/scenes/scenes';
import { type Theme, type ThemeName, themes } from '#art/scenes/themes';
import { pictureAt } from '#engine/assets/picture';
import { pin } from '#engine/layout/pin';
import { type Node, NodeEvent } from '#engine/node';
import { designSize, screen } from '#engine/screen';
import type { Label } from '#engine/widgets/label';
import { Sprite } from '#engine/widgets/sprite';
import { Heading } from '#ui/popups/Heading';
import { BothLooks } from '#ui/views/BothLooks';
import { attach, type Box, type Child, column, edges, free, node, row, stack } from './node';
import { label, sprite } from './show';
import { gap } from './theme';

/** A name from `art/scenes/themes.ts`, or a custom theme. */
export type Look = ThemeName | Theme;

/** The path of a look's picture, for views that change it: `setSpriteFrame(sprite, scenePath('backdrop', look))`. */
export function scenePath(kind: 'banner' | 'backdrop' | 'group' | 'sight', look: Look): string {
  return `Scene/${kind}/${typeof look === 'string' ? look : [look.scenery, look.tone, look.figure ?? '', ...look.props].join()}`;
}

/** The theme's scenery, behind all other children of its parent. The ground begins at 38 % from the top. */
export const backdrop = (look: Look, box: Box = {}): Sprite =>
  node({ name: 'backdrop', pin: edges, bg: pictureAt(scenePath('backdrop', look)), ...box }).need(Sprite);

/** Fills a wide screen on both sides of a narrow page. The theme's figure stands at the left, its things at the right. */
export function besideColumn(look: Look): Node {
  const { figure, props: all, ...place } = typeof look === 'string' ? themes[look] : look;
  // Large attractions are left out, since the page itself shows them.
  const small = all.filter(name => name && !isAttraction(name));
  const props = small.length ? small : all;
  const group = (who: Pick<Theme, 'figure' | 'props'>): Node => {
    const picture = pictureAt(scenePath('group', { ...place, ...who }));
    return node({ w: picture.width, h: picture.height, bg: picture });
  };
  const left = figure && group({ figure, props: [] });
  const right = props.length > 0 && group({ figure: null, props });
  return attach(free({ name: 'beside', pin: {} }, [left, right]), BothLooks, {
    arrange(isWide) {
      const room = (screen.width - designSize.width) / 2;
      for (const [made, side] of [
        [left, -1],
        [right, 1],
      ] as const) {
        if (!made) continue;
        made.active = isWide;
        made.scale = Math.min(1, room / made.width);
        // At this height the feet are on the scenery's ground.
        made.setPosition((side * (designSize.width + room)) / 2, -60);
      }
    },
  }).node;
}

export interface Banner {
  readonly root: Node;
  readonly picture: Sprite;
  readonly title: Label;
  readonly subtitle: Label;
}
/**
 * The banner at the head of a page: the theme's figure at the right, words at the left. `below` them there may be a countdown or a button.
 * Children `beside` the title, such as a help button, keep clear of the figure's face. The banner may have any shape.
 */
export function banner(
  look: Look,
  options: Box & { title?: string; subtitle?: string; beside?: Child } = {},
  below: readonly Child[] = [],
): Banner {
  const { title: heading = '', subtitle: line = '', beside, ...box } = options;
  const title = label(heading, { look: 'gold', size: 46, align: 'left', w: beside ? undefined : 340 });
  const subtitle = label(line, { look: 'rim', size: 22, w: 330, wrap: true, hidden: line === '' });
  const words = column({ pin: { left: 26 }, gap: gap.s, align: 'start' }, [
    beside ? row({ gap: gap.m }, [title, beside]) : title,
    subtitle,
    ...below,
  ]);
  attach(words, Heading, {});
  const root = stack({ name: 'banner', h: 220, bg: pictureAt(scenePath('banner', look)), ...box }, []);
  writeOn(root, words);
  return { root, picture: root.need(Sprite), title, subtitle };
}

/** Puts words at the left of a banner: halfway up on a wide one, and at the head of an upright one. */
export function writeOn(picture: Node, words: Node): void {
  picture.add(words);
  picture.on(NodeEvent.SizeChanged, () => pin(words, { top: isPoster(picture.width, picture.height) ? 34 : undefined }));
}

/** A picture of a thing, such as a heap of coins, a trophy or gifts, `h` high. */
export function prop(name: PropName, h: number, box: Omit<Box, 'w' | 'h' | 'bg'> = {}): Sprite {
  const frame = pictureAt(`Scene/prop/${name}`);
  return sprite(frame, (h * frame.width) / frame.height, h, box);
}

type Trio = readonly [left: PropName, middle: PropName, right: PropName];

/** Three things at the foot of their parent, the middle one `h` high. */
export const stillLife = ([left, middle, right]: Trio, h: number, box: Box = {}): Node =>
  row({ pin: { bottom: 22 }, gap: gap.l, align: 'end', ...box }, [prop(left, h * 0.55), prop(middle, h), prop(right, h * 0.55)]);

/** Faint pictures on a sheet behind its list, so that it doesn't look blank with only a few rows. */
export const watermark = (things: Trio, h = 200): Node => stillLife(things, h, { opacity: 80 });
