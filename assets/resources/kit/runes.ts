/*
 * Builds the parts for runes: the path of a rune's picture, a list cell that can be marked as
 * chosen, and the head of a rune's tip. Both builders take their icon from `itemView`. The cell is
 * a view component, whereas the head is a plain record of its nodes and labels, which the caller
 * fills.
 */
import { pictureAt } from '#engine/assets/picture';
import type { Node } from '#engine/node';
import type { SpriteFrame } from '#engine/picture';
import { AuxiliaryItemView } from '#equipment/runes/rows';
import { languages } from '#framework/text/languages';
import { clickable } from './buttons';
import { itemView } from './items';
import { attach, column, row, stack } from './node';
import { label, sprite } from './show';
import { gap } from './theme';

export const runePicture = (name: string): SpriteFrame => pictureAt(`System/Rune/Textures/${name}`);

/** A rune or a piece of equipment in a list that is `selectable`. */
export function auxiliaryCell(size: number): AuxiliaryItemView {
  const propItemView = itemView({ size });
  // The mark has the cell's full size and starts hidden, so a new cell isn't chosen.
  const selectedNode = sprite('chosen', size, size, { hidden: true }).node;
  return attach(stack({ name: 'candidate', w: size, h: size }, [propItemView, selectedNode]), AuxiliaryItemView, {
    propItemView,
    selectedNode,
  });
}

/** The head of a rune's tip on dark ground, with its lock. */
export function runeHead() {
  const icon = itemView({ size: 128 });
  const name = label('', { look: 'rim', size: 32 });
  const main = label('', { look: 'rim', size: 24, colour: 'lime' });
  const score = label('', { look: 'gold', size: 30 });
  // The row is returned as well as the score, so a caller can switch caption and number together.
  const scoreRow = row({ gap: 10 }, [label(languages.illustrated_score_title, { colour: 'sky', size: 22 }), score]);
  const lock = sprite('lock', 34).node;
  const unlock = sprite('lockGrey', 34, 34, { opacity: 150 }).node;
  // Both padlocks lie in the same button and neither is hidden here. The caller has to show the
  // one that fits the rune's state.
  const lockBtn = clickable(stack({ w: 58, h: 58, bg: 'disc', self: 'start' }, [lock, unlock]));
  const root: Node = row({ gap: 18 }, [icon, column({ grow: 1, gap: gap.xs, align: 'start' }, [name, main, scoreRow]), lockBtn]);
  return { root, icon, name, main, score, scoreRow, lockBtn, lock, unlock };
}
