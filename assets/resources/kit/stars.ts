import { INK } from '#art/brush/colours';
import { down, polygon, starPoints } from '#art/brush/pen';
import { scalable } from '#art/brush/scalable';
import { type Drawing, registerPictures } from '#engine/picture';
import { StarListView } from '#ui/widgets/props/StarListView';
import { attach, type Box, row } from './node';
import { sprite } from './show';
import type { Shade } from './theme';

/** The colours of the tiers of stars. The last one is all colours. */
const tiers: readonly Shade[] = ['bronze', 'silver', 'gold', 'purple', 'red', 'platinum'];

/** A star cut like a gem, with a light and a dark side on every tip. */
const tierStar = (body: Shade): Drawing => ({
  width: 32,
  height: 32,
  bleed: 3,
  draw(c, width) {
    c.translate(width / 2, width * 0.53);
    polygon(c, starPoints(5, width * 0.5, width * 0.26), { fill: INK, line: INK, width: width * 0.12 });
    const points = starPoints(5, width * 0.47, width * 0.23);
    polygon(c, points, { fill: down(c, body, -width / 2, width / 2) });
    for (let tip = 0; tip < points.length; tip += 4) {
      const next = (tip + 2) % points.length;
      polygon(c, [0, 0, points[tip], points[tip + 1], points[next], points[next + 1]], { fill: '#00000026' });
    }
    polygon(c, starPoints(5, width * 0.2, width * 0.1), { fill: '#ffffff66' });
  },
});
const stones = tiers.map(tier => scalable(tierStar(tier)));
registerPictures('System/Team/Textures/heroDetail/star', name => stones[Number(name.slice('star_'.length)) - 1] ?? stones[0]);

/** A row of stars. `setStar(7)` shows two stars of the second tier. */
export function stars(size: number, box: Box & { count?: number } = {}): StarListView {
  const { count = 0, ...outer } = box;
  const root = row({ h: size, gap: -Math.round(size * 0.08), ...outer });
  const made = attach(root, StarListView, { starContainer: root, starPrefab: () => sprite(null, size).node });
  made.setStar(count);
  return made;
}
