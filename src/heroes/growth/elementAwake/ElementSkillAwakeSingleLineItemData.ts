import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import { pb } from '#protocol/pb';
import { BaseAwakeLineItemData, BaseAwakeUnLockConditionData } from './BaseAwakeLineItemData';

/** One node of a hero's skill awakening. */
export class ElementSkillAwakeSingleLineItemData extends BaseAwakeLineItemData {
  private heroID = 0;
  private condition: BaseAwakeUnLockConditionData | undefined;

  init(conf: pb.SkillAwakeConf): void {
    this.flag = this.heroID = conf.HeroID;
    this.id = conf.ID;
    if (conf.ElementCondition) (this.condition ??= new BaseAwakeUnLockConditionData()).init(conf.ElementCondition);
    this.initWithConfig(conf.LineConf);
    this.initLang(conf.LangKeyID, conf.LangKeyValue, conf.ShowDescKeyID, conf.ShowDescKeyValue);
  }

  getHeroID(): number {
    return this.heroID;
  }
  getElemenetFeatureAwakeConditionData(): BaseAwakeUnLockConditionData | undefined {
    return this.condition;
  }
  override getUnLockConditionStr(): string {
    const { condition } = this;
    if (!condition?.getHeroNum() || !condition.getLevel()) return '';
    return Formatter.formatText(languages.element_awake_feature_locked_tip, condition.getHeroNum(), condition.getLevel());
  }
  override getErrorConditionTip(code: number): string {
    const { condition } = this;
    if (!condition || code !== pb.ERR_CODE.ERR_CODE_ELEMENT_AWAKE_CONDITION_ERROR) return '';
    return Formatter.formatText(languages.element_awake_feature_condition_tip, condition.getLevel(), condition.getHeroNum());
  }
}
