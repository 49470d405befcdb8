import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import { pb } from '#protocol/pb';

/** The condition that a number of heroes have reached a level. */
export class BaseAwakeUnLockConditionData {
  private heroNum = 0;
  private level = 0;

  init(condition: pb.AwakeCondition | null | undefined): void {
    if (!condition) return;
    this.heroNum = condition.HeroNum;
    this.level = condition.Level;
  }
  getHeroNum(): number {
    return this.heroNum;
  }
  getLevel(): number {
    return this.level;
  }
  /** The text on a lock; empty if there is no condition. */
  lockTip(template: string): string {
    return this.heroNum > 0 && this.level > 0 ? Formatter.formatText(template, this.heroNum, this.level) : '';
  }
  /** The text after a refusal. Its template has the level before the number of heroes. */
  errorTip(template: string): string {
    return Formatter.formatText(template, this.level, this.heroNum);
  }
}

export function conditionOf(condition: pb.AwakeCondition | null): BaseAwakeUnLockConditionData | undefined {
  if (!condition) return undefined;
  const data = new BaseAwakeUnLockConditionData();
  data.init(condition);
  return data;
}

/** The fields that the server's entries for both kinds of nodes share. */
export type AwakeConf = Pick<pb.SkillAwakeConf, 'ID' | 'LineConf' | 'LangKeyID' | 'LangKeyValue' | 'ShowDescKeyID' | 'ShowDescKeyValue'>;

/** One node of an awakening track. */
export class BaseAwakeLineItemData {
  id = 0;
  /** The owner of the track: an element's number, or a hero's id. */
  flag = 0;
  lockState: pb.LOCK_STATE = pb.LOCK_STATE.LOCK_STATE_INIT;
  /** Shown in place of `lockState` until the node's effect has played. */
  specifyLockState: pb.LOCK_STATE = pb.LOCK_STATE.LOCK_STATE_INIT;
  grade = 0;
  level = 0;
  line = 0;
  lineType: pb.HERO_AWAKE_LINE_TYPE | undefined;
  buffIDs: readonly number[] = [];
  configAttrs: readonly pb.AttrInfo[] = [];
  cost: readonly pb.Cost[] = [];
  /** Number at the end of the text key for the attribute's name; 0 for none. */
  private langKeyID = 0;
  private langKeyValue = '';
  /** Number at the end of the text key for the description; 0 for none. */
  private showDescKeyID = 0;
  private showDescKeyValue = '';

  get attr(): pb.AttrInfo | undefined {
    return this.configAttrs[0];
  }

  /** The state to show. */
  get effectiveState(): pb.LOCK_STATE {
    return this.specifyLockState === pb.LOCK_STATE.LOCK_STATE_INIT ? this.lockState : this.specifyLockState;
  }
  get isLit(): boolean {
    return this.lockState === pb.LOCK_STATE.LOCK_STATE_USEABLE;
  }
  get lightsAll(): boolean {
    return this.lineType === pb.HERO_AWAKE_LINE_TYPE.HERO_AWAKE_LINE_TYPE_FULL;
  }

  protected initNode(flag: number, conf: AwakeConf): void {
    this.flag = flag;
    this.id = conf.ID;
    this.initWithConfig(conf.LineConf);
    this.initLang(conf.LangKeyID, conf.LangKeyValue, conf.ShowDescKeyID, conf.ShowDescKeyValue);
  }
  initWithConfig(conf: pb.AwakeLineConf | null | undefined): void {
    if (!conf) return;
    this.grade = conf.Grade;
    this.level = conf.Level;
    this.line = conf.Line;
    this.lineType = conf.LineType;
    this.buffIDs = conf.BuffIDList;
    this.configAttrs = conf.Attr;
    this.cost = conf.Cost;
  }
  initLang(langKeyID: number, langKeyValue: string, showDescKeyID: number, showDescKeyValue: string): void {
    this.langKeyID = langKeyID;
    this.langKeyValue = langKeyValue;
    this.showDescKeyID = showDescKeyID;
    this.showDescKeyValue = showDescKeyValue;
  }

  getId(): number {
    return this.id;
  }
  setId(id: number): void {
    this.id = id;
  }
  setLockState(state: pb.LOCK_STATE): void {
    this.lockState = state;
  }
  getCost(): pb.Cost | undefined {
    return this.cost[0];
  }
  getLevelText(): string {
    return `Lv.${this.level}`;
  }
  getAttrName(): string {
    return this.langKeyID ? languages[`element_awake_tittle_${this.langKeyID}`] : '';
  }
  getAttrValue(): string {
    return this.langKeyValue;
  }
  getAttrDesc(): string {
    if (!this.showDescKeyID) return '';
    const text = languages[`element_awake_desc_${this.showDescKeyID}`];
    return this.showDescKeyValue ? Formatter.formatText(text, this.showDescKeyValue) : text;
  }

  /** Names the heroes for whom the node works; empty if it works for all. */
  getEffectConditionTip(): string {
    return '';
  }
  getUnLockConditionStr(): string {
    return '';
  }
  getTittleText(): string {
    return '';
  }
  /** Names the unmet condition after a refusal; empty if the error code isn't about a condition. */
  getErrorConditionTip(_code: number): string {
    return '';
  }
}
