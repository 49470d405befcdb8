import { tapStray } from '#engine/input/touch';
import type { Node } from '#engine/node';
import type { Label } from '#engine/widgets/label';
import { languages } from '#framework/text/languages';
import { HelpID } from '#ui/lists/HelpID';
import { HelpBtn } from '#ui/popups/HelpBtn';
import { BaseButton } from '#ui/views/BaseButton';
import { CommonCostItem } from '#ui/widgets/props/CommonCostItem';
import { RedDotItemView } from '#ui/widgets/redDots/RedDotItemView';
import { type Area, attach, type Box, type Child, column, edges, nodeOf, type Picture, row, stack } from './node';
import { label, sprite } from './show';
import { gap } from './theme';

/** The colour of each kind of button, so that equal words look the same in every window. */
const colours = {
  /** Takes something that is free or earned. */
  take: 'Green',
  /** The main action of a window: go, pay and the like. */
  main: 'Gold',
  /** A second choice. */
  other: 'Blue',
  /** Something is lost. */
  lose: 'Red',
  /** Declines or postpones. */
  rest: 'Grey',
} as const;
export type Meaning = keyof typeof colours;

/** The background of a button that is built by hand. */
export const buttonFace = <M extends Meaning>(meaning: M): `button${(typeof colours)[M]}` => `button${colours[meaning]}`;
export const smallFace = <M extends Meaning>(meaning: M): `small${(typeof colours)[M]}` => `small${colours[meaning]}`;

const discs = { gold: 'discGold', blue: 'discBlue', green: 'discGreen', red: 'discRed', grey: 'discGrey', night: 'disc' } as const;

/** Makes a piece clickable. */
export const clickable = (piece: Child & object, zoomScale = 0.9): BaseButton => nodeOf(piece).addComponent(BaseButton, { zoomScale });
/** Makes a button over the map yield to drags, since a thumb that steers may come down on it. */
export const overMap = (button: BaseButton): BaseButton => Object.assign(button, { slack: tapStray, yieldsDrags: true });

/** A red dot, hidden at first. Bind it to a red dot's id, or switch its node's `active`. */
export const redDot = (pin: Box['pin'] = { right: -4, top: -4 }): RedDotItemView =>
  attach(sprite('dot', 22, 22, { name: 'redDot', pin, hidden: true }), RedDotItemView, {});
/** A red dot with a number. */
export function countDot(pin: Box['pin'] = { right: -8, top: -8 }): RedDotItemView {
  const countLabel = label('', { look: 'count', size: 20 });
  return attach(stack({ name: 'redDot', w: 30, h: 30, bg: 'dot', pin, hidden: true }, [countLabel]), RedDotItemView, { countLabel });
}

export interface ButtonParts {
  readonly root: Node;
  readonly button: BaseButton;
  readonly caption: Label;
  readonly dot: RedDotItemView;
}

/** The "free" face that covers a button while its goods are free. */
export const freeFace = (size = 28): Node =>
  stack({ name: 'free', bg: buttonFace('take'), pin: edges, pad: [0, 0, 6, 0] }, [
    label(languages.shop_free_desc, { look: 'button', size }),
  ]);

/** A button with its parts, for views that change its caption or light its red dot. */
export function buttonParts(meaning: Meaning, text: string, options: Area & { icon?: Picture; small?: boolean } = {}): ButtonParts {
  const { icon, small: isSmall, ...box } = options;
  const caption = label(text, { look: 'button', size: isSmall ? 'small' : 'text' });
  const dot = redDot();
  const look: Area = isSmall
    ? { w: 120, h: 46, bg: smallFace(meaning), pad: [0, 8, 5, 8] }
    : { w: 190, h: 66, bg: buttonFace(meaning), pad: [0, 12, 6, 12] };
  const root = row({ justify: 'center', gap: gap.s, ...look, ...box }, [icon && sprite(icon, isSmall ? 24 : 32), caption, dot]);
  return { root, button: clickable(root), caption, dot };
}
export const button = (meaning: Meaning, text: string, options?: Parameters<typeof buttonParts>[2]): BaseButton =>
  buttonParts(meaning, text, options).button;

/** An item's icon and the amount that is needed. `cost.init(…)` fills it and keeps it up to date. */
export function costLine(box: Area & { icon?: Picture; text?: string; size?: number } = {}): CommonCostItem {
  const { icon = null, text = '', size = 36, ...outer } = box;
  // Callers scale cost icons, mostly by 0.6. The icon is made larger to make up for that.
  const costIcon = sprite(icon, Math.round(size / 0.6), undefined, { scale: 0.6 });
  const costLabel = label(text, { look: 'rim', size: Math.round(size * 0.6) });
  const root = row({ gap: gap.xs, ...outer }, [stack({ w: size, h: size }, [costIcon]), costLabel]);
  return attach(root, CommonCostItem, { costIcon, costLabel });
}

export interface CostButtonParts extends ButtonParts {
  readonly cost: CommonCostItem;
}
/** A button with its action, and the cost below. */
export function costButton(meaning: Meaning, text: string, options: Box & { icon?: Picture; cost?: string } = {}): CostButtonParts {
  const { icon, cost: price, ...box } = options;
  const caption = label(text, { look: 'button', size: 22 });
  const cost = costLine({ icon, text: price, size: 32, h: 28 });
  const dot = redDot();
  const root = column({ w: 200, h: 80, bg: buttonFace(meaning), pad: [4, 14, 10, 14], justify: 'center', ...box }, [caption, cost, dot]);
  return { root, button: clickable(root), caption, dot, cost };
}

/** A round button that shows only its icon. */
export function iconButton(icon: Picture, options: Box & { disc?: keyof typeof discs } = {}): BaseButton {
  const { disc = 'night', ...box } = options;
  const w = box.w ?? 56;
  return clickable(stack({ w, h: w, bg: discs[disc], ...box }, [sprite(icon, Math.round(w * 0.58))]));
}

/** A button that opens the help on a topic. Its owner may also set the topic later. */
export function helpButton(helpId: HelpID = HelpID.INIT, box: Box = {}): HelpBtn {
  const helpBtn = iconButton('question', { w: 52, disc: 'blue', ...box });
  return attach(helpBtn, HelpBtn, { helpBtn, helpId });
}
