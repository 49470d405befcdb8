/** Amounts of items, for rewards and prices. */
import type { WorldHero } from '#content/world';
import { pb } from '#protocol/pb';
import { clipOf, goods, items } from './items';

const { PROP_ID } = pb;

/**
 * Looks the type up in `items` on each call. An id that isn't listed there gives an undefined
 * `PropType`, not an error. Without a count, the amount is 1.
 */
export const item = (PropID: number, Value = 1) => ({ PropType: items.find(({ id }) => id === PropID)?.type, PropID, Value });

/**
 * Fixes the id and leaves the count open, so `meat(50)` is `item(PROP_ID.PROP_ID_MEAT, 50)`. The
 * count has no default here, unlike in `item`.
 */
const counted = (id: number) => (count: number) => item(id, count);
export const coins = counted(PROP_ID.PROP_ID_COIN);
export const gems = counted(PROP_ID.PROP_ID_GEM);
export const meat = counted(PROP_ID.PROP_ID_MEAT);
export const wood = counted(PROP_ID.PROP_ID_WOOD);
export const ore = counted(PROP_ID.PROP_ID_MINE);
export const redOre = counted(PROP_ID.PROP_ID_RED_MINE);
export const starStones = counted(PROP_ID.PROP_ID_STAR_STONE);
export const awakeStones = counted(PROP_ID.PROP_ID_AWAKE_STONE);
export const luckyStones = counted(PROP_ID.PROP_ID_REFINE_LUCKY_STONE);
export const refineStones = counted(goods.refineStone.id);
export const dust = counted(goods.enchantDust.id);
export const potions = counted(goods.expPotion.id);
/** Tickets for the pub's recruitment. */
export const tickets = counted(goods.pubTicket.id);
export const heroChests = counted(goods.heroChest.id);
export const supplyChests = counted(goods.supplyChest.id);
/**
 * Takes the hero first, since the id depends on the hero, while `counted` fixes a single id.
 */
export const clips = (hero: WorldHero, count: number) => item(clipOf(hero), count);
