import type { AttributeData } from '#battle/units/attributes/AttributeData';
import type { SkillSpot } from '#battle/units/hero/HeroKit';
import type { pb } from '#protocol/pb';

/** Stand-in until there are heroes: what maps and battles read of one. */
export interface HeroData {
  readonly UnitID: number;
  readonly ResID: number;
  readonly Level: number;
  readonly Star: number;
  readonly AwakeLevel: number;
  readonly AssistHeroID: number;
  readonly AttrType: pb.HERO_ATTRIBUTE_TYPE;
  readonly AttributeData: AttributeData;
  readonly HeroConfig: Readonly<pb.HeroListRow> | undefined;
  readonly HeroSkillData: { getCurSkillSpotData(): Iterable<SkillSpot> };
  readonly HeroAwakeSkillData: { getCurSkillSpotData(): Iterable<SkillSpot> };
  getPassiveSkillIDs(): readonly number[] | undefined;
  getBuffIDs(): number[];
}
