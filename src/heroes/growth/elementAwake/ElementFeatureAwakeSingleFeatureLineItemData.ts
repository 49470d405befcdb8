/*
 * Holds what an element's node adds to the common node: two conditions for lighting it and two
 * levels that a hero needs for its effect. The server's record fills them in init, and the track
 * then reads the conditions to check them against the player's heroes. The tips are built from the
 * same values, with the skill requirement ahead of the awakening one.
 */
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import { pb } from '#protocol/pb';
import { BaseAwakeLineItemData, type BaseAwakeUnLockConditionData, conditionOf } from './BaseAwakeLineItemData';

const { ERR_CODE } = pb;

export const featureTitle = (feature: number): string => languages[`element_awake_feature_tittle_${feature}`];

/** One node of an element's awakening. */
export class ElementFeatureAwakeSingleFeatureLineItemData extends BaseAwakeLineItemData {
  private featureType: pb.HERO_FEATURE = pb.HERO_FEATURE.HERO_FEATURE_INIT;
  private awakeCondition: BaseAwakeUnLockConditionData | undefined;
  private skillCondition: BaseAwakeUnLockConditionData | undefined;
  /** The awakening level that a hero needs for the node to work; 0 for none. */
  private effectHeroAwakeLevel = 0;
  /** The level of skill awakening that a hero needs for the node to work; 0 for none. */
  private effectHeroSkillAwakeLevel = 0;

  init(conf: pb.ElementAwakeConf): void {
    // The element becomes the node's flag, by which the module finds the track again.
    this.initNode(conf.FeatureType, conf);
    this.featureType = conf.FeatureType;
    // Either condition may be undefined; its tips then come out empty, and the track's check uses
    // 0 for its numbers.
    this.awakeCondition = conditionOf(conf.AwakeCondition);
    this.skillCondition = conditionOf(conf.SkillCondition);
    this.effectHeroAwakeLevel = conf.EffectAwakeLevel;
    this.effectHeroSkillAwakeLevel = conf.EffectSkillLevel;
  }

  getFeatureType(): pb.HERO_FEATURE {
    return this.featureType;
  }
  getHeroAwakeConditionData(): BaseAwakeUnLockConditionData | undefined {
    return this.awakeCondition;
  }
  getHeroSkillAwakeConditionData(): BaseAwakeUnLockConditionData | undefined {
    return this.skillCondition;
  }
  getEffectHeroAwakeLevel(): number {
    return this.effectHeroAwakeLevel;
  }
  getEffectHeroSkillAwakeLevel(): number {
    return this.effectHeroSkillAwakeLevel;
  }

  /**
   * The operator is || so that an empty skill tip, and not just a missing condition, falls through
   * to the awakening tip.
   */
  override getUnLockConditionStr(): string {
    return (
      this.skillCondition?.lockTip(languages.element_awake_skill_locked_tip) ||
      this.awakeCondition?.lockTip(languages.element_awake_locked_tip) ||
      ''
    );
  }
  /**
   * Names one requirement at most. With skill 2 and awakening 4 the tip gives skill level 2 alone;
   * with 0 and 4 it names the element and level 4.
   */
  override getEffectConditionTip(): string {
    const { effectHeroSkillAwakeLevel: skill, effectHeroAwakeLevel: awake } = this;
    if (skill > 0) return Formatter.formatText(languages.element_awake_effect_skill_tip, skill);
    return awake > 0
      ? Formatter.formatText(languages.element_awake_effect_feature_tip, languages[`hero_feature_${this.featureType}`], awake)
      : '';
  }
  override getTittleText(): string {
    return featureTitle(this.featureType) + languages.common_hero_name;
  }
  /**
   * Each of the two codes belongs to one condition. For another code the text is empty, and
   * handleFailedLight falls back to its general tip.
   */
  override getErrorConditionTip(code: number): string {
    if (code === ERR_CODE.ERR_CODE_HERO_AWAKE_CONDITION_ERROR)
      return this.awakeCondition?.errorTip(languages.element_awake_condition_tip) ?? '';
    if (code === ERR_CODE.ERR_CODE_SKILL_AWAKE_CONDITION_ERROR)
      return this.skillCondition?.errorTip(languages.element_awake_skill_condition_tip) ?? '';
    return '';
  }
}
