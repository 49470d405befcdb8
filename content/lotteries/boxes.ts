import {
  awakeStones,
  clips,
  coins,
  dust,
  gems,
  heroChests,
  redOre,
  refineStones,
  starStones,
  supplyChests,
  tickets,
} from '#content/items/loots';
import { heroes } from '#content/world';
import type { Prize } from './prizes';

/**
 * A floor of the box game. Each x in `plan` is a box. One box holds the key to the next floor together with the prize `key`; the others
 * hold `kinds` in turn.
 */
const floor = (plan: string, key: Prize, ...kinds: Prize[]) => {
  const places = [...plan.replaceAll(' ', '')].flatMap((sign, index) => (sign === 'x' ? [index] : []));
  return { places, key, boxes: places.slice(1).map((_, i) => kinds[i % kinds.length]) };
};

/** The board of each floor, row by row. */
export const boxFloors = [
  floor('.xx. xxxx xxxx .xx.', tickets(5), coins(3000), redOre(40), gems(40), starStones(5), dust(20)),
  floor('x..x .xx. .xx. x..x', clips(heroes.berserker, 5), coins(4000), gems(50), refineStones(20), supplyChests(1)),
  floor('xxxx x..x x..x xxxx', heroChests(1), coins(5000), redOre(60), tickets(1), starStones(8), awakeStones(2)),
  floor('xxxx xxxx xxxx xxxx', clips(heroes.dragonKing, 5), coins(6000), gems(80), tickets(2), refineStones(30), awakeStones(3)),
];

/** Rewards for reaching a floor, paid once. */
export const floorChests = [
  { Floor: 2, Rewards: [gems(200), tickets(2)] },
  { Floor: 3, Rewards: [gems(400), awakeStones(10)] },
  { Floor: 4, Rewards: [clips(heroes.dragonKing, 10), gems(600)] },
];
