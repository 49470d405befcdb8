/*
 * Handles enchanting, which uses up other pieces of equipment to draw a random extra affix for one
 * piece. A request passes through the recipe check, the payment, the draw of a quality and then of
 * an affix, and the removal of the materials. While the piece has a free slot, the affix is
 * applied at once. Otherwise it is kept in Enchanting.waiting as a replacement for an existing
 * one, and the player decides with a submit request. Until then, new enchantments and their
 * previews are answered with the waiting result, as long as its piece still exists.
 */
import { pick } from '#art/brush/chance';
import { enchantFactor, enchantSlots, materialsForEnchant, shownLevel, specialEnchants } from '#content/equipment/gear';
import { pb } from '#protocol/pb';
import { Armoury, luckOf, pieceInfo } from '../equipment/Armoury';
import { goddessInfo } from '../equipment/Goddess';
import {
  type Affix,
  affixMean,
  clampQuality,
  drawWithin,
  isGoddesses,
  type Piece,
  positionOf,
  type Random,
  rangeAround,
} from '../equipment/pieces';
import type { Handlers } from '../Handlers';
import type { Player } from '../Player';
import { ensure } from '../refuse';
import { changeHeroInfo } from '../rules/heroInfos';
import { row } from '../tables';

const { ERR_CODE, PROP_QUALITY, AffixSpecialGroupType } = pb;

/** A player's enchantments: their number, and the result that is still to be decided. */
export class Enchanting {
  /**
   * Goes into the luck of each enchantment and rises with each one, so successive enchantments are
   * drawn under different numbers.
   */
  count = 0;
  /** An enchantment that the player must accept or reject. */
  waiting: { id: number; index: number; affix: Affix } | null = null;
}

function waitingInfo(player: Player) {
  const { waiting } = player.part(Enchanting);
  // Ignore the result if its piece was dismantled or stored in the handbook.
  const piece = waiting && player.part(Armoury).pieces.get(waiting.id);
  // The stale result stays in the waiting field, but no longer blocks the player. The next
  // replacement overwrites it.
  if (!piece) return undefined;
  return { EquipInfo: pieceInfo(player, piece), Index: waiting.index, EnchantAffix: waiting.affix };
}
function refusalWhileWaiting(player: Player) {
  // Gives undefined when nothing waits, so callers can go on. Otherwise the error code travels in
  // a normal reply, which lets the client show the open decision along with it.
  const LastEnchant = waitingInfo(player);
  return LastEnchant && { Head: { Code: ERR_CODE.ERR_CODE_EQUIP_ENCHANT_LAST_NO_SUBMIT }, LastEnchant };
}

const levelOfPiece = (piece: Piece): number => shownLevel(piece.tier, isGoddesses(piece));

/** Returns the piece, materials and costs. Refuses the request if the materials can't be used for the piece. */
function recipeOf(player: Player, { PID, CostEquipIDList }: pb.EquipEnchantReq | pb.EquipEnchantAffixListReq) {
  const armoury = player.part(Armoury);
  const piece = armoury.piece(PID);
  const materials = armoury.spare(CostEquipIDList);
  const Position = positionOf(piece);
  // The row is chosen by the piece to be enchanted. It sets both the price and which qualities and
  // levels the materials may have.
  const { Costs, CostQualities, CostLevels } = row('EquipmentEnchant', { Position, Quality: piece.quality, Level: levelOfPiece(piece) });
  // A material must be another piece for the same position and carry no enchantments itself. Its
  // quality and level are checked against separate lists, so any combination of the two lists
  // passes.
  const isSuitable = (one: Piece) =>
    one !== piece &&
    !one.enchants.length &&
    positionOf(one) === Position &&
    CostQualities.includes(one.quality) &&
    CostLevels.includes(levelOfPiece(one));
  ensure(piece.isIdentified && materials.length === materialsForEnchant && materials.every(isSuitable));
  return { piece, materials, Costs };
}

/** Returns the chance of each quality. Better materials raise the chances. */
function chancesOf(materials: readonly Piece[]) {
  // For materials of quality 3, 3 and 4 the mean rounds to 3 and special is 100 * (1 + 1 + 2) =
  // 400. The chances are then 5100, 3000, 1500 and 400. What special adds to the last entry is
  // taken from the first, so the sum stays 10,000, which drawAffix relies on.
  const mean = Math.min(4, Math.round(materials.reduce((sum, { quality }) => sum + quality, 0) / materials.length));
  const special = 100 * materials.reduce((sum, { quality }) => sum + quality - 2, 0);
  return [
    { Quality: clampQuality(mean), Probability: 5500 - special },
    { Quality: clampQuality(mean + 1), Probability: 3000 },
    { Quality: clampQuality(mean + 2), Probability: 1500 },
    { Quality: PROP_QUALITY.PROP_QUALITY_PLATINUM, Probability: special },
  ];
}
/**
 * Returns the affixes that can be drawn at a quality: special ones at the best quality, otherwise those of the materials, except each one's
 * first.
 */
function poolOf(materials: readonly Piece[], AffixQuality: pb.PROP_QUALITY) {
  if (AffixQuality === PROP_QUALITY.PROP_QUALITY_PLATINUM)
    return specialEnchants.map(({ type, chance }) => ({
      AffixQuality,
      AttrInfo: { AttrType: type, Value: rangeAround(chance).Min },
      GroupType: AffixSpecialGroupType.AffixSpecialGroupTypeEnchant,
      Range: rangeAround(chance),
    }));
  // The set lists an affix type once even if several materials have it. Materials with the types
  // 1, 5, 7 and 1, 5, 9 give 5, 7 and 9.
  const types = new Set(materials.flatMap(({ affixes }) => affixes.slice(1).map(({ AttrInfo }) => AttrInfo.AttrType)));
  return [...types].map(AttrType => {
    // Equal bounds leave a single possible value, so here the luck decides the type but not the
    // amount.
    const Value = enchantFactor * affixMean(AttrType, AffixQuality);
    return { AffixQuality, AttrInfo: { AttrType, Value }, Range: { Min: Value, Max: Value } };
  });
}
function drawAffix(materials: readonly Piece[], random: Random): Affix {
  const chances = chancesOf(materials);
  let roll = random() * 10_000;
  // Subtracts the chances in turn until the roll drops below zero. With chances of 5100, 3000,
  // 1500 and 400, a roll of 8200 goes to 3100, 100 and -1400, which selects the third entry.
  const { Quality } = chances.find(({ Probability }) => (roll -= Probability) < 0) ?? chances[0];
  const { AttrInfo, Range } = pick<{ AttrInfo: Affix['AttrInfo']; Range: { Min: number; Max: number } }>(
    poolOf(materials, Quality),
    random,
  );
  // Takes just the type from the pool's AttrInfo. The value there is for the preview list, and the
  // real one is drawn from the range.
  return { AffixQuality: Quality, AttrInfo: { AttrType: AttrInfo.AttrType, Value: drawWithin(Range, random) } };
}

function applyAffix(player: Player, piece: Piece, index: number, affix: Affix) {
  // An index equal to the number of enchantments adds one, and a lower index replaces one. This
  // must come before the infos below, as they describe the piece and the player's power after the
  // change.
  piece.enchants[index] = affix;
  const GoddessInfo = goddessInfo(player);
  return { Power: GoddessInfo.Power, GoddessInfo, EquipInfo: pieceInfo(player, piece), ChangeHeroInfo: changeHeroInfo(player) };
}

export default (handlers: Handlers): void => {
  handlers.on(pb.GetEnchantEquipInfoReq, (_, { player }) => ({ EnchantInfo: waitingInfo(player) }));

  handlers.on(pb.EquipEnchantAffixListReq, (request, { player }) => {
    const refusal = refusalWhileWaiting(player);
    if (refusal) return refusal;
    const { materials } = recipeOf(player, request);
    const QualityList = chancesOf(materials);
    // Starts with the special affixes and ends with the lowest quality. The reversed list is a
    // copy, so QualityList keeps its own order in the reply.
    return { QualityList, AffixList: QualityList.toReversed().flatMap(({ Quality }) => [...poolOf(materials, Quality)]) };
  });

  handlers.on(pb.EquipEnchantReq, (request, { player }) => {
    const refusal = refusalWhileWaiting(player);
    if (refusal) return refusal;
    const { piece, materials, Costs } = recipeOf(player, request);
    const enchanting = player.part(Enchanting);
    // The same random source serves the affix and, further down, the index to replace, so the
    // order of these draws affects the result.
    const random = luckOf(player, 'enchant', enchanting.count++);
    const Rewards = [player.pay(Costs)];
    const affix = drawAffix(materials, random);
    for (const { id } of materials) player.part(Armoury).pieces.delete(id);
    player.did(pb.TASK_TYPE.TASK_TYPE_ENCHANT_EQUIP_COUNT);
    const filled = piece.enchants.length;
    if (filled < enchantSlots(piece.quality, isGoddesses(piece)))
      return { Rewards, Replace: true, Index: filled, EnchantAffix: affix, ...applyAffix(player, piece, filled, affix) };
    // Picks one of the filled slots: with 2 filled, a draw of 0.7 gives index 1. The old
    // enchantment stays in place until the player accepts.
    enchanting.waiting = { id: piece.id, index: Math.floor(random() * filled), affix };
    return { Rewards, Index: enchanting.waiting.index, EnchantAffix: affix };
  });

  handlers.on(pb.EquipEnchantSubmitReq, ({ PID, Replace }, { player }) => {
    const enchanting = player.part(Enchanting);
    const { waiting } = enchanting;
    ensure(waiting?.id === PID, ERR_CODE.ERR_CODE_DATA_NOT_FOUND);
    // Cleared for both answers, so a result can be submitted once. A rejection leaves the piece as
    // it was, and the materials and costs stay spent.
    enchanting.waiting = null;
    return Replace ? applyAffix(player, player.part(Armoury).piece(PID), waiting.index, waiting.affix) : {};
  });
};
