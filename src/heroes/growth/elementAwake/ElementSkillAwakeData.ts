/*
 * Stores the skill tracks of heroes by unit id. A fetched record updates the hero's existing track
 * or creates one, and the track builds its lines from it. Whether a node's condition is met
 * depends on the player's heroes of the same element, not on this hero alone, so a change in one
 * element can affect several tracks, and the stored tracks are rechecked together.
 */
import { BaseData } from '#framework/base/BaseData';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import type { pb } from '#protocol/pb';
import { BaseAwakeSingleData } from './BaseAwakeSingleData';
import { ElementAwakeUtils, featureOfHero } from './ElementAwakeUtils';
import { ElementSkillAwakeSingleLineItemData } from './ElementSkillAwakeSingleLineItemData';

type SkillItem = ElementSkillAwakeSingleLineItemData;

/** A hero's own track. The awakening of the hero's element unlocks its lines. */
export class ElementSkillAwakeSingleData extends BaseAwakeSingleData<pb.SkillAwakeConf, SkillItem> {
  private unitID = 0;

  init(record: pb.SkillAwakeInfo): void {
    // isConditionMet looks up the element by this id, so it is set before the lines are built.
    this.unitID = record.UnitID;
    this.build(record);
  }

  getUnitID(): number {
    return this.unitID;
  }
  getHeroName(): string {
    return languages[`hero_name_${this.unitID}`];
  }
  getSkillAwakeLevelText(): string {
    return Formatter.formatText(languages.element_awake_skill_level_text, this.awakeData.getLevel());
  }

  protected makeItem(): SkillItem {
    return new ElementSkillAwakeSingleLineItemData();
  }
  /**
   * A missing condition passes undefined, which counts as level 0 and is met. Level 4 with 2
   * heroes needs two heroes of the element at 4 or more.
   */
  protected isConditionMet(item: SkillItem): boolean {
    const condition = item.getElemenetFeatureAwakeConditionData();
    return ElementAwakeUtils.isSkillAwakeMetCondtion(featureOfHero(this.unitID), condition?.getLevel(), condition?.getHeroNum());
  }
}

export class ElementSkillAwakeData extends BaseData {
  private readonly totalHeroSkillAwakeMap = new Map<number, ElementSkillAwakeSingleData>();

  getHeroSkillAwakeData(unitID: number): ElementSkillAwakeSingleData | undefined {
    return this.totalHeroSkillAwakeMap.get(unitID);
  }
  setHeroSkillAwakeData(unitID: number, record: pb.SkillAwakeInfo): ElementSkillAwakeSingleData {
    // The track object is kept across fetches, as findLostLight compares its level before and
    // after one.
    const track = this.totalHeroSkillAwakeMap.get(unitID) ?? new ElementSkillAwakeSingleData();
    this.totalHeroSkillAwakeMap.set(unitID, track);
    track.init(record);
    return track;
  }
  updateCurrentUnMetLockLineDatas(): void {
    for (const track of this.totalHeroSkillAwakeMap.values()) track.updateCurrentUnMetLockLineData();
  }
}
