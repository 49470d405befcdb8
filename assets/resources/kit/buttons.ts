import type { Node } from '../../../src/engine/node';
import type { Label } from '../../../src/engine/widgets/label';
import type { Sprite } from '../../../src/engine/widgets/sprite';
import { BaseButton } from '../../../src/ui/views/BaseButton';
import { type Area, type Box, type Child, column, nodeOf, type Picture, row, stack } from './node';
import { label, sprite } from './show';
import { gap } from './theme';

export type ButtonKind = 'gold' | 'blue' | 'green' | 'red' | 'grey';

const large = { gold: 'buttonGold', blue: 'buttonBlue', green: 'buttonGreen', red: 'buttonRed', grey: 'buttonGrey' } as const;
const small = { gold: 'smallGold', blue: 'smallBlue', green: 'smallGreen', red: 'smallRed', grey: 'smallGrey' } as const;
const discs = { gold: 'discGold', blue: 'discBlue', green: 'discGreen', red: 'discRed', grey: 'discGrey', night: 'disc' } as const;

/** Makes any piece clickable. */
export const clickable = (piece: Child & object, zoomScale = 0.95): BaseButton => nodeOf(piece).addComponent(BaseButton, { zoomScale });

/** Says that something waits here. Hidden until it does: switch its node's `active`. */
export const redDot = (pin: Box['pin'] = { right: -4, top: -4 }): Sprite => sprite('dot', 22, 22, { name: 'redDot', pin, hidden: true });

export interface ButtonParts {
  readonly root: Node;
  readonly button: BaseButton;
  readonly caption: Label;
  readonly dot: Sprite;
}

/** A button with its parts, for those that change its caption or light its red dot. */
export function buttonParts(kind: ButtonKind, text: string, options: Area & { icon?: Picture; small?: boolean } = {}): ButtonParts {
  const { icon, small: isSmall, ...box } = options;
  const caption = label(text, { look: 'button', size: isSmall ? 'small' : 'text' });
  const dot = redDot();
  const face: Area = isSmall
    ? { w: 120, h: 46, bg: small[kind], pad: [0, 8, 5, 8] }
    : { w: 190, h: 66, bg: large[kind], pad: [0, 12, 6, 12] };
  const root = row({ justify: 'center', gap: gap.s, ...face, ...box }, [icon && sprite(icon, isSmall ? 24 : 32), caption, dot]);
  return { root, button: clickable(root), caption, dot };
}
export const button = (kind: ButtonKind, text: string, options?: Parameters<typeof buttonParts>[2]): BaseButton =>
  buttonParts(kind, text, options).button;

export interface CostButtonParts extends ButtonParts {
  readonly costIcon: Sprite;
  readonly cost: Label;
}
/** What it does, and below that what it costs. */
export function costButton(kind: ButtonKind, text: string, options: Box & { costIcon?: Picture; cost?: string } = {}): CostButtonParts {
  const { costIcon: picture = null, cost: price = '', ...box } = options;
  const [caption, cost] = [label(text, { look: 'button', size: 22 }), label(price, { look: 'rim', size: 'small' })];
  const [costIcon, dot] = [sprite(picture, 28), redDot()];
  const root = column({ w: 200, h: 80, bg: large[kind], pad: [4, 14, 10, 14], justify: 'center', ...box }, [
    caption,
    row({ gap: gap.xs }, [costIcon, cost]),
    dot,
  ]);
  return { root, button: clickable(root), caption, dot, costIcon, cost };
}

/** A round button that shows only its icon. */
export function iconButton(icon: Picture, options: Box & { disc?: keyof typeof discs } = {}): BaseButton {
  const { disc = 'night', ...box } = options;
  const w = box.w ?? 56;
  return clickable(stack({ w, h: w, bg: discs[disc], ...box }, [sprite(icon, Math.round(w * 0.58))]), 0.9);
}
