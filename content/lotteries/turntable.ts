import { clips, coins, gems, heroChests, luckyStones, redOre, refineStones, starStones, tickets } from '#content/items/loots';
import { heroes } from '#content/world';
import { pb } from '#protocol/pb';
import type { Prize } from './prizes';

const { TURNTABLE_REWARD_TYPE_SMALL: small, TURNTABLE_REWARD_TYPE_BIG: big } = pb.TURNTABLE_REWARD_TYPE;

/** `Inventory` is how often the prize can be won before the wheel is refilled. */
const slot = (Type: pb.TURNTABLE_REWARD_TYPE, Index: number, loot: Prize, Inventory = 1) => ({ Type, Index, Inventory, Loots: [loot] });

/** The prizes of a full wheel. The client expects the small slots in this order. */
export const turntableSlots = [
  slot(small, 1, coins(5000), 4),
  slot(small, 2, tickets(2), 2),
  slot(small, 3, redOre(60), 3),
  slot(small, 4, gems(80), 3),
  slot(small, 5, starStones(8), 3),
  slot(small, 6, refineStones(30), 3),
  slot(big, 1, heroChests(1)),
  slot(big, 3, clips(heroes.berserker, 10)),
  slot(big, 5, luckyStones(5)),
];

/** The reward for emptying the wheel. */
export const allClear = [gems(500), tickets(5)];
