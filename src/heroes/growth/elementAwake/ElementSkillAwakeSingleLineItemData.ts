/*
 * Gives a hero's skill node its single condition, on the awakening of the hero's element, and the
 * tips that explain it.
 */
import { languages } from '#framework/text/languages';
import { pb } from '#protocol/pb';
import { BaseAwakeLineItemData, type BaseAwakeUnLockConditionData, conditionOf } from './BaseAwakeLineItemData';

/** One node of a hero's skill awakening. */
export class ElementSkillAwakeSingleLineItemData extends BaseAwakeLineItemData {
  private condition: BaseAwakeUnLockConditionData | undefined;

  init(conf: pb.SkillAwakeConf): void {
    // The hero's id becomes the node's flag, which the module uses both to find the track and to
    // address the request.
    this.initNode(conf.HeroID, conf);
    this.condition = conditionOf(conf.ElementCondition);
  }

  getHeroID(): number {
    return this.flag;
  }
  getElemenetFeatureAwakeConditionData(): BaseAwakeUnLockConditionData | undefined {
    return this.condition;
  }
  override getUnLockConditionStr(): string {
    return this.condition?.lockTip(languages.element_awake_feature_locked_tip) ?? '';
  }
  /**
   * An empty text makes handleFailedLight show its general tip.
   */
  override getErrorConditionTip(code: number): string {
    if (code !== pb.ERR_CODE.ERR_CODE_ELEMENT_AWAKE_CONDITION_ERROR) return '';
    return this.condition?.errorTip(languages.element_awake_feature_condition_tip) ?? '';
  }
}
