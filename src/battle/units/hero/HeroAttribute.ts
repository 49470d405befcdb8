import type { HeroData } from '#heroes/team/HeroData';
import { pb } from '#protocol/pb';
import { BattleUnitAttribute } from '../fighting/BattleUnitAttribute';
import { HeroKit } from './HeroKit';

const GATHER = pb.MATERIAL_GATHER_ANIM_TYPE;

export class HeroAttribute extends BattleUnitAttribute {
  protected _heroData!: HeroData;
  private row: Readonly<pb.HeroListRow> = new pb.HeroListRow();
  private readonly kit = new HeroKit(this, this.skills);

  initAttributeData(hero: HeroData): void {
    this._resID = hero.ResID;
    this.row = hero.HeroConfig ?? this.row;
    this.setRespawnCD(this.row.RespawnCD);
    this.setRanges(this.row);
    this.updateAttributeData(hero);
    this.setFullHp();
  }
  /** Updates the attributes, for example after a level-up. The current HP doesn't change. */
  updateAttributeData(hero: HeroData | null | undefined): void {
    if (!hero?.AttributeData) return;
    this._heroData = hero;
    this.kit.takeValues(hero);
    this.recordInitialSpeeds();
    this.kit.takeSkills(hero);
  }

  getHeroData(): HeroData {
    return this._heroData;
  }
  getHeroAttrType(): pb.HERO_ATTRIBUTE_TYPE {
    return this._heroData.AttrType;
  }
  getSearchMaterialRange(): number {
    return this.row.MaterialRange;
  }
  /** Distance in pixels from which a hero can gather a material. */
  getGatherRange(): number {
    return this.row.GatherRange;
  }
  /** Distance from the team within which a hero strikes back. */
  getCounterattackRange(): number {
    return this.row.CounterattackRange;
  }
  getGatherAtk(tool: pb.MATERIAL_GATHER_ANIM_TYPE): number {
    if (tool === GATHER.MATERIAL_GATHER_ANIM_TYPE_AXE) return this.row.LoggingAtk;
    return tool === GATHER.MATERIAL_GATHER_ANIM_TYPE_PICKAXE ? this.row.MiningAtk : 0;
  }
}
