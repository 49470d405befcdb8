import type { Node } from '../../../src/engine/node';
import type { Label } from '../../../src/engine/widgets/label';
import type { Sprite } from '../../../src/engine/widgets/sprite';
import { type Box, frameOf, type Picture, row } from './node';
import { label, sprite } from './show';
import { gap } from './theme';

export interface Stars {
  readonly root: Node;
  readonly stars: readonly Sprite[];
  /** From the sixth on they are red, one above the first five. */
  show(count: number): void;
}
export function stars(size = 26, box: Box & { count?: number } = {}): Stars {
  const { count = 0, ...outer } = box;
  const made = Array.from({ length: 5 }, () => sprite('starOff', size));
  const show = (lit: number): void => {
    for (const [i, star] of made.entries()) star.frame = frameOf(i < lit - 5 ? 'starRed' : i < lit ? 'star' : 'starOff');
  };
  show(count);
  return { root: row({ gap: -Math.round(size * 0.12), ...outer }, made), stars: made, show };
}

/** The time that is left; whoever counts writes into the label. */
export function countdown(text = '', box: Box = {}): { root: Node; label: Label } {
  const time = label(text, { look: 'rim', size: 'small' });
  return { root: row({ gap: gap.xs, ...box }, [sprite('icon/hourglass', 24), time]), label: time };
}

export const divider = (w: number, box: Omit<Box, 'w' | 'h'> = {}): Sprite => sprite('line', w, 6, box);

/** Over something that isn't open yet. */
export const lock = (box: Omit<Box, 'w' | 'h'> = {}): Sprite => sprite('lock', 40, 40, { pin: {}, ...box });

/** An icon with a value beside it. */
export function fact(icon: Picture, value: string, box: Box & { dark?: boolean } = {}): { root: Node; icon: Sprite; value: Label } {
  const { dark, ...outer } = box;
  const [picture, text] = [sprite(icon, 28), label(value, dark ? { look: 'rim', size: 22 } : { look: 'bold', size: 22 })];
  return { root: row({ gap: gap.xs, ...outer }, [picture, text]), icon: picture, value: text };
}
