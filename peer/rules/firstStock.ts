/*
 * Builds the item amounts that a role starts with, as a map from item id to count. A settled
 * role's stock is assembled from fixed amounts, content definitions and table rows. All steps
 * write to one map and `set` replaces, so a later step wins over an earlier one, except for the
 * store step, which skips ids that are present.
 */
import { blessings, fragmentOf } from '#content/growth/blessings';
import { daemonID, daemons } from '#content/growth/daemons';
import { clipOf, goods } from '#content/items/items';
import { heroes } from '#content/world';
import { pb } from '#protocol/pb';
import { settledRelicClips } from '../exclusive/Reliquary';
import { rows } from '../tables';
import { settledHeroes } from './Team';

const { PROP_ID, PROP_TYPE } = pb;

/**
 * Chosen by enum name, so a new name that matches joins the stock without a change here. Patterns
 * with `$` match only at the end of a name.
 */
const ticketsAndStones = Object.entries(PROP_ID)
  .filter(([name]) => /TICKET|COUPON|_ATTACK$|STONE$|_LOTTERY$|MAGATAMA|DRAGON_NEST/.test(name))
  .map(([, id]) => id);

const supplies: readonly pb.PROP_TYPE[] = [
  PROP_TYPE.PROP_TYPE_CONSUME_RANDOM_CHEST,
  PROP_TYPE.PROP_TYPE_CONSUME_CHOICE_CHEST,
  PROP_TYPE.PROP_TYPE_CONSUME_SELECT_ALL_CHEST,
  PROP_TYPE.PROP_TYPE_CONSUME_BUFF,
  PROP_TYPE.PROP_TYPE_CONSUME_DUNGEON_SCROLL,
  PROP_TYPE.PROP_TYPE_CONSUME_DUNGEON_SUMMON_STONE,
];

/** Returns a new role's items. New players have neither meat nor red ore, since the first of each starts a tutorial. */
export function firstStock(isSettled: boolean): Map<number, number> {
  if (!isSettled)
    return new Map<number, number>([
      [PROP_ID.PROP_ID_COIN, 300],
      [clipOf(heroes.knight), 1],
    ]);
  const stock = new Map<number, number>([[PROP_ID.PROP_ID_COIN, 200_000]]);
  const { PROP_ID_GEM, PROP_ID_MEAT, PROP_ID_WOOD, PROP_ID_MINE, PROP_ID_RED_MINE } = PROP_ID;
  for (const id of [PROP_ID_GEM, goods.voucher.id, PROP_ID_MEAT, PROP_ID_WOOD, PROP_ID_MINE, PROP_ID_RED_MINE]) stock.set(id, 20_000);
  for (const id of [...ticketsAndStones, goods.pubTicket.id, goods.hourglass.id]) stock.set(id, 50);
  for (const { id } of [goods.refineStone, goods.enchantDust]) stock.set(id, 600);
  // Must follow the fixed amounts: gems, for example, keep their 20,000 even if a store tab lists
  // them.
  for (const { ShopPropId } of rows('UniversalStoreTab')) if (!stock.has(ShopPropId)) stock.set(ShopPropId, 3000);
  // Unlike the step above, this replaces earlier amounts, even the 3000 from a store tab.
  for (const { PropID, PropType } of rows('PropList')) if (supplies.includes(PropType)) stock.set(PropID, 50);
  for (const { hero, clips } of settledHeroes) stock.set(clipOf(hero), clips);
  for (const id of settledRelicClips) stock.set(id, 20);
  stock.set(PROP_ID.PROP_ID_EXCLUSIVE_CHEST_COIN, 3000).set(PROP_ID.PROP_ID_COLOR_MINE, 200);
  stock.set(daemonID(daemons.emberFox), 3).set(daemonID(daemons.duskBat), 3).set(daemonID(daemons.cloudLamb), 1);
  // Varies the counts from 1 to 9 by id, the same for each settled role: id 4007 gives 1 + 4007 %
  // 9 = 3.
  for (const { ActiveUnitID, IllustratedTag } of rows('MonsterIllustrated'))
    if (IllustratedTag === pb.ILLUSTRATED_TAG.ILLUSTRATED_TAG_MONSTER_HERO_CONTINENT) stock.set(ActiveUnitID, 1 + (ActiveUnitID % 9));
  stock.set(fragmentOf(blessings.hearth), 9).set(fragmentOf(blessings.triumph), 4).set(fragmentOf(blessings.rose), 2);
  stock.set(PROP_ID.PROP_ID_ADVENTURE_BADGE, 460);
  return stock.set(goods.renameCard.id, 3);
}
