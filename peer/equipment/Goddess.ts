/*
 * Computes what the goddess contributes to all heroes, and describes her for the client. Her level
 * row, worn pieces, set bonuses and resonance are joined into one list of attributes, from which
 * both her power and the displayed totals are derived. Nothing is cached, so each call reflects
 * the current level, equipment and refine grids.
 */
import type { ConfigRow } from '#framework/config/ConfigModule';
import type { Plain } from '#protocol/message';
import { pb } from '#protocol/pb';
import type { Player } from '../Player';
import { rows } from '../tables';
import { Armoury, Forge, pieceInfo } from './Armoury';
import { type AttributeValue, attributesOf, GODDESS, kindOf, type Piece, positionOf, powerOfAttributes } from './pieces';

const { ATTR_TYPE: A } = pb;

/** The goddess's level. */
export class Goddess {
  /** Row index in `GoddessUpgrade`. */
  step: number;

  constructor({ isSettled }: Player) {
    // Indexes start at 0, so a settled player is on the eighteenth row.
    this.step = isSettled ? 17 : 0;
  }
  get row(): ConfigRow<'GoddessUpgrade'> {
    return rows('GoddessUpgrade')[this.step];
  }
}

/**
 * The refine level belongs to the grid of a position and not to the piece, so a replacement in the
 * same position gets the same bonus rates.
 */
export function wornAttributes(player: Player, wearer: number): AttributeValue[] {
  const forge = player.part(Forge);
  const worn = player.part(Armoury).wornBy(wearer);
  return worn.flatMap(piece => attributesOf(piece, forge.level(positionOf(piece))));
}

/**
 * Returns the first row in table order whose condition holds, so at most one resonance is active.
 * Pieces count only if their quality equals the required one.
 */
const resonanceOf = (worn: readonly Piece[]) =>
  rows('GoddessResonance').find(({ Conditions: [{ PropQuality, Count }] }) => worn.filter(p => p.quality === PropQuality).length >= Count);

const setBonuses = (worn: readonly Piece[]): AttributeValue[] =>
  rows('EquipmentSet').flatMap(({ EquipmentSetID, EquipmentSetBonusInfos }) => {
    const count = worn.filter(piece => kindOf(piece).family.setID === EquipmentSetID).length;
    // Tiers add up: with tiers at 2 and 4 pieces, wearing 4 gives the bonuses of both.
    return EquipmentSetBonusInfos.filter(tier => count >= tier.CompleteCount).flatMap(tier => tier.BonusAttrInfos);
  });

/** Attributes that every hero gets from the goddess's level and equipment. */
export function goddessAttributes(player: Player): AttributeValue[] {
  const { row } = player.part(Goddess);
  const worn = player.part(Armoury).wornBy(GODDESS);
  const levelAttributes = [
    { AttrType: A.ATTR_TYPE_ATK_VALUE, Value: row.AtkValue + row.StageAtkValue },
    { AttrType: A.ATTR_TYPE_HP_VALUE, Value: row.HpValue + row.StageHpValue },
    { AttrType: A.ATTR_TYPE_ATK_PERCENT, Value: row.StageAtkValuePercent },
    { AttrType: A.ATTR_TYPE_HP_PERCENT, Value: row.StageHpValuePercent },
    { AttrType: A.ATTR_TYPE_DMG_INCR_RATE, Value: row.StageDmgIncrRate },
    { AttrType: A.ATTR_TYPE_DMG_REDU_RATE, Value: row.StageDmgReduRate },
  ].filter(({ Value }) => Value);
  return [...levelAttributes, ...wornAttributes(player, GODDESS), ...setBonuses(worn), ...(resonanceOf(worn)?.AttrInfos ?? [])];
}
export const goddessPower = (player: Player): number => powerOfAttributes(goddessAttributes(player));

export function goddessInfo(player: Player): Plain<pb.GoddessBuildingInfo> {
  const { GoddessStage, GoddessLevel } = player.part(Goddess).row;
  const worn = player.part(Armoury).wornBy(GODDESS);
  const attributes = goddessAttributes(player);
  const totals = new Map<pb.ATTR_TYPE, number>();
  // Sums values by type, so attack values of 100 and 50 show as 150. Attributes with conditions
  // apply only to some heroes and are left out here, but `Power` below includes them.
  for (const { AttrType, Value, Conditions } of attributes)
    if (!Conditions?.length) totals.set(AttrType, (totals.get(AttrType) ?? 0) + Value);
  const resonance = resonanceOf(worn);
  return {
    GoddessLevelInfo: { GoddessStage, GoddessLevel },
    Power: powerOfAttributes(attributes),
    TotalAttrInfos: [...totals].map(([AttrType, Value]) => ({ AttrType, Value })),
    ResonanceIDs: resonance ? [resonance.ResonanceID] : [],
    EquipmentPropInfos: worn.map(piece => pieceInfo(player, piece)),
  };
}
