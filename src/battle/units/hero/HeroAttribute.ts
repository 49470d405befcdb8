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
  /** Takes new attributes, after a level-up and the like. His HP stays what it is. */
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
  /** The distance from which he gathers without a step. */
  getGatherRange(): number {
    return this.row.GatherRange;
  }
  /** The distance from the team within which he strikes back. */
  getCounterattackRange(): number {
    return this.row.CounterattackRange;
  }
  getGatherAtk(tool: pb.MATERIAL_GATHER_ANIM_TYPE): number {
    if (tool === GATHER.MATERIAL_GATHER_ANIM_TYPE_AXE) return this.row.LoggingAtk;
    return tool === GATHER.MATERIAL_GATHER_ANIM_TYPE_PICKAXE ? this.row.MiningAtk : 0;
  }
}
