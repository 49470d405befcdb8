import type { Node } from '#engine/node';
import type { Label } from '#engine/widgets/label';
import type { Sprite } from '#engine/widgets/sprite';
import { CDTimerView } from '#ui/widgets/CDTimerView';
import { type Area, attach, type Box, type Picture, row } from './node';
import { label, sprite } from './show';
import { gap } from './theme';

/** A countdown to a time on the game's clock, hidden while there is none. */
export function countdown(text = '', box: Area = {}): CDTimerView {
  const timeLabel = label(text, { look: 'rim', size: 'small' });
  return attach(row({ gap: gap.xs, ...box }, [sprite('icon/hourglass', 24), timeLabel]), CDTimerView, { timeLabel });
}

/** A dark plate for a row of small bright texts on light ground. With an outline instead, the letters would run together. */
export const darkPlate = { bg: 'barBack', pad: [1, 10], gap: gap.xs } as const;

export const divider = (w: number, box: Omit<Box, 'w' | 'h'> = {}): Sprite => sprite('line', w, 6, box);

/** A padlock over something that isn't unlocked yet. */
export const lock = (box: Omit<Box, 'w' | 'h'> = {}): Sprite => sprite('lock', 40, 40, { pin: {}, ...box });

/** An icon with a value beside it. */
export function fact(icon: Picture, value: string, box: Box & { dark?: boolean } = {}): { root: Node; icon: Sprite; value: Label } {
  const { dark, ...outer } = box;
  const picture = sprite(icon, 28);
  const text = label(value, dark ? { look: 'rim', size: 22 } : { look: 'bold', size: 22 });
  return { root: row({ gap: gap.xs, ...outer }, [picture, text]), icon: picture, value: text };
}
