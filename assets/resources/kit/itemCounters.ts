import { pictureAt } from '#engine/assets/picture';
import { PropUnlockItemView } from '#items/counters/PropUnlockItemView';
import { PropMenuIconView, PropResourceView } from '#items/counters/stockCounters';
import type { pb } from '#protocol/pb';
import { attach, type Box, column, row, stack } from './node';
import { label, sprite } from './show';
import { gap, letters } from './theme';

/** A price on one of the map's buttons. `setPropData` fills it. */
export function unlockCost({ size = 40, ...box }: Box & { size?: number } = {}): PropUnlockItemView {
  const icon = sprite(null, size, size, { name: 'Sprite' });
  const text = label('', { name: 'Label', look: 'count', size: Math.round(size * 0.7) });
  const fonts = { greenFont: letters.more, whiteFont: letters.count };
  return attach(row({ gap: gap.xs, ...box }, [icon, text]), PropUnlockItemView, { icon, label: text, ...fonts });
}

function stockPill(id: number) {
  const icon = sprite(pictureAt(`System/Currency/ResourceIcon/${id}`), 38);
  const valLabel = label('', { look: 'rim', size: 'small', w: 92 });
  const filling = Object.assign(sprite('bar', 92, 8, { tint: 'gold' }), { fill: 'horizontal' });
  const figures = column({}, [valLabel, stack({ bg: 'barBack' }, [filling])]);
  return { root: row({ h: 46, bg: 'pill', pad: [0, 14, 0, 6], gap: gap.xs }, [icon, figures]), icon, valLabel, filling };
}

/** How much of a material the player has, and how full its store is. */
export function stockCounter(id: number, pType: pb.MATERIAL_UNIT_TYPE): PropResourceView {
  const { root, icon, valLabel, filling } = stockPill(id);
  return attach(root, PropResourceView, { icon, valLabel, progressBar: filling, pType });
}

/** How much of a material the player has, as an entry of a menu. */
export function stockMenuIcon(id: number, pType: pb.MATERIAL_UNIT_TYPE): PropMenuIconView {
  const { root, icon, valLabel, filling } = stockPill(id);
  return attach(root, PropMenuIconView, { icon, valLabel, progress: filling, pType });
}
