/** Creates random equipment, and converts it to the protocol's format. */
import { pick } from '#art/brush/chance';
import {
  affixCount,
  affixSteps,
  enchantSlots,
  type PieceKind,
  pieceKinds,
  pieceStrength,
  positionTraits,
  rollLimits,
  shownLevel,
  teamLevelForTier,
} from '#content/equipment/gear';
import { refineLevel } from '#content/equipment/refining';
import { powerOf } from '#content/formulas';
import type { Plain } from '#protocol/message';
import { pb } from '#protocol/pb';
import { refuseMissing } from '../refuse';

const { ATTR_TYPE: A, ATTR_COND_TYPE, PROP_TYPE } = pb;

/** Values of `Piece.owner` for pieces that aren't bound to one hero. */
export const GODDESS = 0;
export const ANY_HERO = 1;

export interface AttributeValue {
  AttrType: pb.ATTR_TYPE;
  Value: number;
  Conditions?: Plain<pb.AttrConditionInfo>[];
}
/** An additional attribute of a piece, which has a quality of its own. */
export interface Affix {
  AttrInfo: AttributeValue;
  AffixQuality: pb.PROP_QUALITY;
}
/** Properties of a piece that are fixed before its values are drawn. */
export interface Design {
  readonly PropID: number;
  readonly quality: pb.PROP_QUALITY;
  readonly tier: number;
}
/** A piece of equipment with its random values. */
export interface Piece extends Design {
  readonly id: number;
  readonly base: AttributeValue[];
  readonly affixes: Affix[];
  readonly enchants: Affix[];
  /** `GODDESS`, `ANY_HERO`, or the id of the only hero that can wear it. */
  owner: number;
  isWorn: boolean;
  isLocked: boolean;
  isIdentified: boolean;
}
export type Random = () => number;

const kindsById = new Map(pieceKinds.map(kind => [kind.PropID, kind]));
export const kindOf = ({ PropID }: Design): PieceKind => kindsById.get(PropID) ?? refuseMissing('equipment', PropID);
export const positionOf = (design: Design): pb.EQUIPMENT_POS => kindOf(design).position;
export const isGoddesses = (design: Design): boolean => kindOf(design).family.isGoddess;
export const itemTypeAt = (position: number) => (PROP_TYPE.PROP_TYPE_ATTRIBUTE_EQUIPMENT + position) as pb.PROP_TYPE;
export const clampQuality = (quality: number) => Math.min(7, Math.max(2, quality)) as pb.PROP_QUALITY;

/** Chooses a random kind of piece with these properties. */
export function designOf(wish: { position: number; isGoddess: boolean; quality: pb.PROP_QUALITY; tier: number }, random: Random): Design {
  const { quality, tier } = wish;
  const fits = ({ position, family }: PieceKind) =>
    position === wish.position && family.isGoddess === wish.isGoddess && family.qualities.includes(quality);
  return { PropID: pick(pieceKinds.filter(fits), random).PropID, quality, tier };
}

/** The range from which an attribute's value is drawn. */
export const rangeAround = (mean: number) => ({ Min: Math.ceil(mean * rollLimits.least), Max: Math.ceil(mean * rollLimits.most) });
/** Returns a random whole number from a range. */
export const drawWithin = ({ Min, Max }: { Min: number; Max: number }, random: Random): number =>
  Min + Math.floor(random() * (Max - Min + 1));
export const affixMean = (type: pb.ATTR_TYPE, quality: number): number => (affixSteps.get(type) ?? 0) * quality;

function baseRanges(design: Design) {
  const { attack, hp } = pieceStrength(positionOf(design), design.quality, design.tier);
  return [
    { AttrType: A.ATTR_TYPE_ATK_VALUE, ValueRange: rangeAround(attack) },
    { AttrType: A.ATTR_TYPE_HP_VALUE, ValueRange: rangeAround(hp) },
  ].filter(({ ValueRange }) => ValueRange.Max > 0);
}

/** Creates a piece with random affixes and values. */
export function rollPiece(id: number, design: Design, random: Random): Piece {
  const left = new Set(affixSteps.keys());
  const affixes = Array.from({ length: affixCount(design.quality) }, (_, i): Affix => {
    const AttrType = i ? pick([...left], random) : positionTraits[positionOf(design)].firstAffix;
    const AffixQuality = clampQuality(design.quality - (i ? Math.floor(random() * 3) : 0));
    left.delete(AttrType);
    const Value = drawWithin(rangeAround(affixMean(AttrType, AffixQuality)), random);
    // The goddess's affixes strengthen all heroes. Affixes for a single role are twice as strong.
    if (!i || !isGoddesses(design) || random() > 0.2) return { AffixQuality, AttrInfo: { AttrType, Value } };
    const role = { ConditionType: ATTR_COND_TYPE.ATTR_COND_TYPE_POSITION, Value: drawWithin({ Min: 1, Max: 6 }, random) };
    return { AffixQuality, AttrInfo: { AttrType, Value: 2 * Value, Conditions: [role] } };
  });
  const base = baseRanges(design).map(({ AttrType, ValueRange }) => ({ AttrType, Value: drawWithin(ValueRange, random) }));
  const owner = isGoddesses(design) ? GODDESS : ANY_HERO;
  return { ...design, id, base, affixes, enchants: [], owner, isWorn: false, isLocked: false, isIdentified: true };
}

/** Returns a piece's values with the refine grid's bonus. */
function refinedValues({ base, affixes }: Piece, level: number): Pick<Piece, 'base' | 'affixes'> {
  if (!level) return { base, affixes };
  const { MainEquipmentAddition, FirstEntryAddition } = refineLevel(level);
  const raised = (attribute: AttributeValue, rate: number): AttributeValue => ({
    ...attribute,
    Value: attribute.Value + Math.ceil((attribute.Value * rate) / 10_000),
  });
  return {
    base: base.map(attribute => raised(attribute, MainEquipmentAddition)),
    affixes: affixes.map((affix, i) => (i ? affix : { ...affix, AttrInfo: raised(affix.AttrInfo, FirstEntryAddition) })),
  };
}
export function attributesOf(piece: Piece, gridLevel = 0): AttributeValue[] {
  const { base, affixes } = refinedValues(piece, gridLevel);
  return [...base, ...[...affixes, ...piece.enchants].map(({ AttrInfo }) => AttrInfo)];
}
/** Returns the power of a list of attributes. A rate of 1 % counts 10. */
export function powerOfAttributes(attributes: readonly AttributeValue[]): number {
  const sum = (type?: pb.ATTR_TYPE) =>
    attributes.reduce((total, { AttrType, Value }) => (!type || AttrType === type ? total + Value : total), 0);
  const attack = sum(A.ATTR_TYPE_ATK_VALUE);
  const hp = sum(A.ATTR_TYPE_HP_VALUE);
  return powerOf({ attack, hp }) + Math.round((sum() - attack - hp) / 10);
}

/** Describes a piece whose values aren't drawn yet or are hidden. */
export function previewOf(design: Design): Plain<pb.EquipmentPropInfo> {
  const { PropID, ResID, position, family } = kindOf(design);
  const { quality, tier } = design;
  const level = shownLevel(tier, family.isGoddess);
  const { firstAffix } = positionTraits[position];
  const first = { Index: 1, AffixQuality: quality, AttrType: firstAffix, ValueRange: rangeAround(affixMean(firstAffix, quality)) };
  return {
    PropID,
    ResID,
    PropCategoryID: PropID,
    Position: position,
    PropQuality: quality,
    EquipmentLevel: level,
    RequiredLevel: teamLevelForTier(tier),
    EquipmentSetIDs: family.setID ? [family.setID] : [],
    Count: family.isGoddess ? GODDESS : ANY_HERO,
    EnchantAffixCount: enchantSlots(quality, family.isGoddess),
    AffixMaxCount: affixCount(quality),
    IsShowStableAffix: true,
    PreviewInfo: { EquipmentLevelRange: { Min: level, Max: level }, BaseEquipAttrInfos: baseRanges(design), AffixEquipAttrInfos: [first] },
  };
}

/** Describes a player's piece. Its power excludes the refine grid, so that worn and spare pieces can be compared. */
export function infoOf(piece: Piece, gridLevel: number): Plain<pb.EquipmentPropInfo> {
  const { PreviewInfo, ...known } = previewOf(piece);
  const held = { ...known, PID: piece.id, Count: piece.owner, IsLock: piece.isLocked, IsWear: piece.isWorn };
  if (!piece.isIdentified) return { ...held, PreviewInfo };
  const { base, affixes } = refinedValues(piece, piece.isWorn ? gridLevel : 0);
  return {
    ...held,
    IsIdentify: true,
    Power: powerOfAttributes(attributesOf(piece)),
    BaseAttrInfos: base,
    AffixAttrInfos: affixes,
    EnchantAffixList: piece.enchants,
    EquipentRefineBeforeInfo: piece.isWorn ? { BaseAttrInfos: piece.base, AffixAttrInfos: piece.affixes } : undefined,
  };
}
