/** Rolls runes, and writes them as replies carry them. */

import { pick } from '#art/brush/chance';
import { affixCount, affixSteps } from '#content/equipment/gear';
import { type RuneKind, runeKinds, runeQualities } from '#content/runes/runes';
import type { Plain } from '#protocol/message';
import { pb } from '#protocol/pb';
import { type Affix, affixMean, grade, type Line, powerOfLines, type Random, rangeAround, within } from '../equipment/pieces';
import { refuse } from '../refuse';

export interface Rune {
  readonly id: number;
  readonly PropID: number;
  readonly main: Line;
  readonly affixes: Affix[];
  /** The index of its lattice; 0 while it lies in the bag. */
  lattice: number;
  isLocked: boolean;
}

/** What a rune's affix is worth, as a share of a piece's: nine runes are worn at once, and strengthen every hero. */
const affixShare = 0.4;

export const kindOfRune = ({ PropID }: Rune): RuneKind =>
  runeKinds.find(kind => kind.PropID === PropID) ?? refuse(pb.ERR_CODE.ERR_CODE_CONFIG_NOT_FOUND);
export const itemTypeOf = (runeType: number) => (pb.PROP_TYPE.PROP_TYPE_ATTRIBUTE_RUNE + runeType) as pb.PROP_TYPE;
export const linesOfRune = ({ main, affixes }: Rune): Line[] => [main, ...affixes.map(({ AttrInfo }) => AttrInfo)];

/**
 * Chooses the kind of rune that loot stands for. Loot may name a kind by `PropID`, a type of rune by its own type, a quality. What it
 * leaves open is drawn.
 */
export function kindFor({ PropID, PropType, PropQuality }: Plain<pb.Loot>, random: Random): RuneKind {
  const quality = Math.min(runeQualities.at(-1)!, grade(PropQuality || pick([2, 2, 2, 3, 3, 4], random)));
  const ofQuality = runeKinds.filter(kind => kind.quality === quality);
  const ofType = ofQuality.filter(kind => itemTypeOf(kind.runeType) === PropType);
  return runeKinds.find(kind => kind.PropID === PropID) ?? pick(ofType.length ? ofType : ofQuality, random);
}

const mainRange = ({ step, quality }: RuneKind) => rangeAround(step * quality);

export function rollRune(id: number, kind: RuneKind, random: Random): Rune {
  const left = new Set(affixSteps.keys());
  left.delete(kind.type);
  const affixes = Array.from({ length: affixCount(kind.quality) }, (): Affix => {
    const AttrType = pick([...left], random);
    const AffixQuality = grade(kind.quality - Math.floor(random() * 3));
    left.delete(AttrType);
    return { AffixQuality, AttrInfo: { AttrType, Value: within(rangeAround(affixShare * affixMean(AttrType, AffixQuality)), random) } };
  });
  return {
    id,
    PropID: kind.PropID,
    main: { AttrType: kind.type, Value: within(mainRange(kind), random) },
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

/** Describes a rune that nobody has yet. */
export const runePreview = (kind: RuneKind): Plain<pb.GoddessRunePropInfo> => ({
  ...infoOfKind(kind),
  PreviewInfo: { BaseRuneAttrInfos: [{ AttrType: kind.type, ValueRange: mainRange(kind) }] },
});

export const runeInfo = (rune: Rune): Plain<pb.GoddessRunePropInfo> => ({
  ...infoOfKind(kindOfRune(rune)),
  PID: rune.id,
  IsLock: rune.isLocked,
  IsWear: rune.lattice > 0,
  Power: powerOfLines(linesOfRune(rune)),
  BaseAttrInfos: [rune.main],
  AffixAttrInfos: rune.affixes,
});
