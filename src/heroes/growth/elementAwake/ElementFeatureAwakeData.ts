/*
 * Keeps the stored awakening tracks, one for each element, as the server last sent them. A list of
 * records goes into the container's init, which finds or creates the element's track and has it
 * take over the record. An unlocked track builds its lines from the record; a locked one builds
 * none and keeps just the first node, whose conditions tell what is needed to unlock it.
 * Conditions are checked locally through ElementAwakeUtils, so lines can be rechecked without a
 * request.
 */
import { BaseData } from '#framework/base/BaseData';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import { pb } from '#protocol/pb';
import { BaseAwakeSingleData } from './BaseAwakeSingleData';
import { ElementAwakeUtils } from './ElementAwakeUtils';
import { ElementFeatureAwakeSingleFeatureLineItemData, featureTitle } from './ElementFeatureAwakeSingleFeatureLineItemData';

type FeatureItem = ElementFeatureAwakeSingleFeatureLineItemData;

/** The track that all heroes of an element share. A locked track has no lines. */
export class ElementFeatureAwakeSingleFeatureData extends BaseAwakeSingleData<pb.ElementAwakeConf, FeatureItem> {
  private featureType: pb.HERO_FEATURE = pb.HERO_FEATURE.HERO_FEATURE_INIT;
  private isUnLock = false;
  /** The node whose conditions unlock the track. */
  private lockItemData: FeatureItem | undefined;

  init(record: pb.ElementAwakeInfo): void {
    // isConditionMet reads the element, so it is set before the lines are built.
    this.featureType = record.Feature;
    this.setIsUnLock(record.IsUnlock);
    this.build(record.IsUnlock ? record : { ...record, ConfList: [] });
    // A track that becomes unlocked keeps its former lockItemData, so callers must ask getIsUnLock
    // as well.
    const lock = record.IsUnlock ? undefined : record.ConfList.at(0);
    if (!lock) return;
    this.lockItemData ??= this.makeItem();
    this.lockItemData.init(lock);
    // Set after init, so the node counts as locked whatever state its record has.
    this.lockItemData.setLockState(pb.LOCK_STATE.LOCK_STATE_LOCKED);
  }

  getFeatureType(): pb.HERO_FEATURE {
    return this.featureType;
  }
  getIsUnLock(): boolean {
    return this.isUnLock;
  }
  setIsUnLock(isUnLock: boolean): void {
    this.isUnLock = isUnLock;
  }
  getLockItemData(): FeatureItem | undefined {
    return this.lockItemData;
  }
  getFeatureTittleText(): string {
    return featureTitle(this.featureType);
  }
  getFeatureAwakeLevelText(): string {
    return Formatter.formatText(languages.element_awake_feature_level_text, this.getFeatureTittleText(), this.awakeData.getLevel());
  }

  protected makeItem(): FeatureItem {
    return new ElementFeatureAwakeSingleFeatureLineItemData();
  }
  /**
   * A missing condition passes undefined, which becomes 0 in the check. For example, level 3 with
   * 2 heroes and skill level 5 with 1 hero needs two heroes at 3 and one at 5.
   */
  protected isConditionMet(item: FeatureItem): boolean {
    const awake = item.getHeroAwakeConditionData();
    const skill = item.getHeroSkillAwakeConditionData();
    return ElementAwakeUtils.isElementAwakeMetCondition(
      this.featureType,
      awake?.getLevel(),
      awake?.getHeroNum(),
      skill?.getLevel(),
      skill?.getHeroNum(),
    );
  }
}

export class ElementFeatureAwakeData extends BaseData {
  private readonly totalElementFeatureMap = new Map<number, ElementFeatureAwakeSingleFeatureData>();
  /** Whether the rows appear with an animation: true while the player switches to another element. */
  private isNeedPlayAppearAni = false;

  init(records: readonly pb.ElementAwakeInfo[]): void {
    for (const record of records) {
      // The track object is reused, because findLostLight holds on to it across a fetch and
      // compares its level before and after. Elements that aren't in the list keep their tracks.
      const track = this.totalElementFeatureMap.get(record.Feature) ?? new ElementFeatureAwakeSingleFeatureData();
      this.totalElementFeatureMap.set(record.Feature, track);
      track.init(record);
    }
  }
  getTotalElementFeatureMap(): ReadonlyMap<number, ElementFeatureAwakeSingleFeatureData> {
    return this.totalElementFeatureMap;
  }
  getElementFeatureData(feature: number): ElementFeatureAwakeSingleFeatureData | undefined {
    return this.totalElementFeatureMap.get(feature);
  }
  updateCurrentUnMetLockLineDatas(feature: pb.HERO_FEATURE): void {
    this.getElementFeatureData(feature)?.updateCurrentUnMetLockLineData();
  }
  getIsNeedPlayAppearAni(): boolean {
    return this.isNeedPlayAppearAni;
  }
  setIsNeedPlayAppearAni(isNeeded: boolean): void {
    this.isNeedPlayAppearAni = isNeeded;
  }
}
