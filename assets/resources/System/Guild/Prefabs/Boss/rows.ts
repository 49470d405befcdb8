/*
 * Building blocks shared by the boss popups and ranking rows: text styles, a detail button, a
 * power figure and the frame of a report row. The labels are made by functions, so each use gets a
 * node of its own.
 */
import type { Node } from '#engine/node';
import type { Label } from '#engine/widgets/label';
import { iconButton } from '#kit/buttons';
import { type Child, column, edges, node, row, space } from '#kit/node';
import { label, sprite } from '#kit/show';
import { gap } from '#kit/theme';

/**
 * Kept apart from nameLabel because nameColumn takes the bare style.
 */
export const NAME = { look: 'bold', size: 25 } as const;
export const nameLabel = (): Label => label('', NAME);
export const smallLabel = (): Label => label('', { colour: 'soft', size: 'small' });
export const valueLabel = (): Label => label('', { look: 'bold', colour: 'power', size: 26 });
export const detailButton = () => iconButton('icon/scroll-unfurled/paper', { w: 52, disc: 'blue' });
/**
 * before may be null, as in the header of the player's own reports, where nothing stands ahead of
 * the icon.
 */
export const withPower = (before: Child, power: Label): Node =>
  row({ gap: gap.s }, [before, sprite('icon/crossed-swords/gold', 22), power]);

/** The root and the parts of a row about one fight. */
export function reportRow(h: number, children: readonly Child[]) {
  // floor is pinned to all edges and placed first in the row, so it lies behind the other children
  // as their card.
  const parts = { floor: node({ bg: 'card', pin: edges }), damageLabel: valueLabel(), timeLabel: smallLabel(), detailBtn: detailButton() };
  const figures = column({ align: 'end' }, [parts.damageLabel, row({ gap: gap.xs }, [sprite('icon/hourglass', 20), parts.timeLabel])]);
  // space() takes the free width, which keeps figures and button at the right end however wide the
  // children are.
  return { root: row({ h, pad: [0, 14], gap: gap.m }, [parts.floor, ...children, space(), figures, parts.detailBtn]), parts };
}
