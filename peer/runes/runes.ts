// Creates random runes, and converts them to the protocol's format.

import { pick } from '#art/brush/chance';
import { affixCount, affixSteps } from '#content/equipment/gear';
import { type RuneKind, runeKinds, runeQualities } from '#content/runes/runes';
import type { Plain } from '#protocol/message';
import { pb } from '#protocol/pb';
import {
  type Affix,
  type AttributeValue,
  affixMean,
  clampQuality,
  drawWithin,
  powerOfAttributes,
  type Random,
  rangeAround,
} from '../equipment/pieces';
import { refuseMissing } from '../refuse';

export interface Rune {
  readonly id: number;
  readonly PropID: number;
  readonly main: AttributeValue;
  readonly affixes: Affix[];
  /** Index of the slot that it is worn in; 0 if it isn't worn. */
  lattice: number;
  isLocked: boolean;
}

/** A rune affix's value compared to that of equipment. It is lower, since nine runes are worn at once and strengthen all heroes. */
const affixShare = 0.4;

export const kindOfRune = ({ PropID }: Rune): RuneKind => runeKinds.find(kind => kind.PropID === PropID) ?? refuseMissing('rune', PropID);
export const itemTypeOf = (runeType: number) => (pb.PROP_TYPE.PROP_TYPE_ATTRIBUTE_RUNE + runeType) as pb.PROP_TYPE;
export const attributesOfRune = ({ main, affixes }: Rune): AttributeValue[] => [main, ...affixes.map(({ AttrInfo }) => AttrInfo)];

/** Chooses the kind of rune for loot. The loot can specify a kind by `PropID`, a rune type or a quality. Everything else is random. */
export function kindFor({ PropID, PropType, PropQuality }: Plain<pb.Loot>, random: Random): RuneKind {
  const quality = Math.min(runeQualities.at(-1)!, clampQuality(PropQuality || pick([2, 2, 2, 3, 3, 4], random)));
  const kindsOfQuality = runeKinds.filter(kind => kind.quality === quality);
  const kindsOfType = kindsOfQuality.filter(kind => itemTypeOf(kind.runeType) === PropType);
  return runeKinds.find(kind => kind.PropID === PropID) ?? pick(kindsOfType.length ? kindsOfType : kindsOfQuality, random);
}

const mainRange = ({ step, quality }: RuneKind) => rangeAround(step * quality);

export function rollRune(id: number, kind: RuneKind, random: Random): Rune {
  const left = new Set(affixSteps.keys());
  left.delete(kind.type);
  const affixes = Array.from({ length: affixCount(kind.quality) }, (): Affix => {
    const AttrType = pick([...left], random);
    const AffixQuality = clampQuality(kind.quality - Math.floor(random() * 3));
    left.delete(AttrType);
    return { AffixQuality, AttrInfo: { AttrType, Value: drawWithin(rangeAround(affixShare * affixMean(AttrType, AffixQuality)), random) } };
  });
  return {
    id,
    PropID: kind.PropID,
    main: { AttrType: kind.type, Value: drawWithin(mainRange(kind), random) },
    affixes,
    lattice: 0,
    isLocked: false,
  };
}

const infoOfKind = ({ PropID, quality, type, runeType }: RuneKind): Plain<pb.GoddessRunePropInfo> => ({
  PropID,
  PropCategoryID: PropID,
  PropQuality: quality,
  PrimaryAttrType: type,
  RuneType: runeType,
  Count: 1,
});

/** Describes a rune whose values haven't been drawn. */
export const runePreview = (kind: RuneKind): Plain<pb.GoddessRunePropInfo> => ({
  ...infoOfKind(kind),
  PreviewInfo: { BaseRuneAttrInfos: [{ AttrType: kind.type, ValueRange: mainRange(kind) }] },
});

export const runeInfo = (rune: Rune): Plain<pb.GoddessRunePropInfo> => ({
  ...infoOfKind(kindOfRune(rune)),
  PID: rune.id,
  IsLock: rune.isLocked,
  IsWear: rune.lattice > 0,
  Power: powerOfAttributes(attributesOfRune(rune)),
  BaseAttrInfos: [rune.main],
  AffixAttrInfos: rune.affixes,
});
