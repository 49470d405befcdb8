import { isEquipment, isRune } from '#framework/util/propKinds';
import type { Plain } from '#protocol/message';
import { pb } from '#protocol/pb';
import type { Player } from '../Player';
import { rows } from '../tables';
import { BagGrids, usedGrids } from './Bag';
import { give } from './Inventory';
import { sendMail } from './Mailbox';

type Loot = Plain<pb.Loot>;

const { BAG_PAGE_TYPE: Page, PROP_TYPE } = pb;
/** Item types that are never sent by mail. They unlock a hero or an exclusive piece, which the same reply describes. */
const neverMailed: readonly number[] = [PROP_TYPE.PROP_TYPE_CONSUME_HERO_CLIP, PROP_TYPE.PROP_TYPE_CONSUME_EXCLUSIVE_EQUIP_CLIP];

/** A letter can only be claimed as a whole, so a large one might never fit into the bag. */
const LOOTS_PER_LETTER = 10;

/** Returns the bag page for loot and the stack size. Undefined for loot that needs no slot, or that is never sent by mail. */
function placeOf({ PropID, PropType = 0 }: Loot): { page: pb.BAG_PAGE_TYPE; pile: number } | undefined {
  if (isEquipment(PropType)) return { page: Page.BAG_PAGE_TYPE_EQUIPMENT, pile: 1 };
  if (isRune(PropType)) return { page: Page.BAG_PAGE_TYPE_RUNE, pile: 1 };
  const item = rows('PropList').find(one => one.PropID === PropID);
  return item?.InBag && !neverMailed.includes(item.PropType) ? { page: Page.BAG_PAGE_TYPE_PROP, pile: item.MaxPile } : undefined;
}

/** Gives the loot that fits into the bag, and mails the rest. The record ends with the number of mailed items. */
export function giveWhatFits(player: Player, loots: readonly Loot[]): Plain<pb.Reward> {
  const freeGrids = new Map<pb.BAG_PAGE_TYPE, number>();
  const counts = new Map<number, number>();
  const left: Loot[] = [];
  const fitting = loots.flatMap(loot => {
    const place = placeOf(loot);
    if (!place) return loot;
    const { page, pile } = place;
    const { PropID = 0, Value: all = 0 } = loot;
    const free = freeGrids.get(page) ?? Math.max(0, player.part(BagGrids).of(page) - usedGrids(player, page));
    const count = counts.get(PropID) ?? player.count(PropID);
    const piles = Math.ceil(count / pile);
    const Value = Math.min(all, (piles + free) * pile - count);
    counts.set(PropID, count + Value);
    freeGrids.set(page, free + piles - Math.ceil((count + Value) / pile));
    if (Value < all) left.push({ ...loot, Value: all - Value });
    return Value ? { ...loot, Value } : [];
  });
  const given = give(player, fitting);
  if (!left.length) return given;
  const message = '这些物品放不进背包，先替你保管着。整理好背包再来领取吧。';
  for (let i = 0; i < left.length; i += LOOTS_PER_LETTER)
    sendMail(player, { title: '背包已满', message, loots: left.slice(i, i + LOOTS_PER_LETTER) });
  const Overflow = left.reduce((sum, { Value = 0 }) => sum + Value, 0);
  return { ...given, PropInfos: [...(given.PropInfos ?? []), { Overflow }] };
}
