import type { Node } from '#engine/node';
import { BaseExclusiveEquipmentPropItemView } from '#equipment/exclusive/BaseExclusiveEquipmentPropItemView';
import { attach, type Box, type Child, row, stack } from './node';
import { label, sprite } from './show';

/** An exclusive piece's icon in its frame, with `marks` over it. */
export function pieceFace(w: number, marks: readonly Child[] = [], box: Box = {}): BaseExclusiveEquipmentPropItemView {
  const qualityBg = sprite(null, w);
  const icon = sprite(null, Math.round(w * 0.82));
  return attach(stack({ w, h: w, ...box }, [qualityBg, icon, ...marks]), BaseExclusiveEquipmentPropItemView, { qualityBg, icon });
}

/** The marks of an exclusive piece: its level at the foot, its stage at the upper right. */
export function pieceGrades() {
  const level = label('', { look: 'count', size: 24 });
  const stage = label('', { look: 'rim', size: 20, colour: 'gold', pin: { right: 9, top: 5 } });
  const levelRow: Node = row({ pin: { right: 10, bottom: 4 } }, [label('Lv.', { look: 'count', size: 20 }), level]);
  return { level, stage, marks: [levelRow, stage] };
}
