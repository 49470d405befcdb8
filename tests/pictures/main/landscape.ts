/*
 * Composes a piece of countryside from painted pictures: rows of ground tiles first, then plants,
 * stones and a castle on top. Nodes added later cover earlier ones, so both passes go from the far
 * edge, with high y, to the near one.
 */
import { chance, pick } from '../../../assets/resources/art/brush/chance';
import '../../../assets/resources/art/folders/all';
import { pictureAt } from '../../../src/engine/assets/picture';
import { Node } from '../../../src/engine/node';

const tile = { width: 200, height: 120 } as const;

/** Meadows around a castle, as the world map shows them. */
export function landscape(): Node {
  const land = new Node('landscape');
  // Ground and things draw from the same source of chance, so one more draw in the tiles changes
  // all that follows.
  const random = chance(7);
  const put = (path: string, x: number, y: number, middle = false): void => {
    const frame = pictureAt(path);
    const { width, height } = frame;
    const node = land.add(new Node(path));
    node.setPosition(x, y);
    // Tiles are centred on their point. Things stand on it with a tenth of their height below: one
    // 100 high reaches from -10 to 90.
    const bottom = middle ? -height / 2 : -height * 0.1;
    node.view.picture({ frame, left: -width / 2, bottom, width, height, fill: 'whole', fillStart: 0, fillRange: 1, grey: false });
  };
  for (let row = 16; row >= -16; row--)
    for (let column = -7; column <= 7; column++) {
      // Rows lie half a tile apart and odd ones are shifted by half a width, also below zero,
      // where `row % 2` is -1. Row 1, column 0 lands at 100, 60.
      const [x, y] = [column * tile.width + (row % 2 ? tile.width / 2 : 0), (row * tile.height) / 2];
      // Both are bands along slanted lines. The road ends at y 80, and where it meets the river
      // the road wins.
      const [road, river] = [Math.abs(x - 40 + y * 0.5) < 100 && y < 80, Math.abs(y + 330 - x * 0.35) < 70];
      const name = road
        ? pick(['path1', 'path2'], random)
        : river
          ? 'water1'
          : pick(['grass1', 'grass2', 'grass1', 'grass3', 'grass4'], random);
      put(`Main/Map/Ground/${name}`, x, y, true);
    }
  // Up to 150 remain, as those near the castle, road or river are dropped. The margins, 130 and
  // 90, are wider than the bands of 100 and 70, which keeps things off the banks.
  const things = Array.from({ length: 150 }, () => {
    const [x, y] = [(random() - 0.5) * 2600, (random() - 0.5) * 1700];
    return { x, y, name: pick(['pine', 'pine', 'oak', 'stone', 'bush', 'flowers'], random) };
  }).filter(({ x, y }) => Math.hypot(x, y - 60) > 260 && Math.abs(x - 40 + y * 0.5) > 130 && Math.abs(y + 330 - x * 0.35) > 90);
  // The castle is sorted in with the rest, so things nearer to the viewer can cover it.
  for (const { x, y, name } of [...things, { x: 0, y: 30, name: 'castle' }].sort((a, b) => b.y - a.y)) {
    const folder = name === 'castle' ? 'Buildings' : 'Nature';
    put(`Main/Map/TestTiledImageSet/${folder}/${name}`, x, y);
  }
  return land;
}
