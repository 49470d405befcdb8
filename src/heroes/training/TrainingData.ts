import { AttributeUtility } from '#battle/units/attributes/AttributeUtility';
import { BaseData } from '#framework/base/BaseData';
import type { ConfigRow } from '#framework/config/ConfigModule';
import { languages } from '#framework/text/languages';
import { pb } from '#protocol/pb';

const { ADVANCED_TRAINING_FUNC_TYPE: Func } = pb;

type NormalRow = ConfigRow<'TeamTraining'>;
type AdvancedRow = ConfigRow<'TeamAdvancedTraining'>;

/** A node of the training ground. A level without an advanced node has an empty one with index 0. */
export class TrainingNode {
  index = 0;
  level = 0;
  price: pb.Cost | undefined;
  attrType: pb.ATTR_TYPE | undefined;
  /** The function of an advanced node; undefined for normal nodes. */
  funcType: pb.ADVANCED_TRAINING_FUNC_TYPE | undefined;
  val = '';
  title = '';
  /** A text template with a placeholder for `val`. */
  desc = '';
  /** True if the node has been learned. */
  isUnlock = false;
  /** True if the node has been learned, or is next and the team has reached its level. */
  isActive = false;
  /** True if the node is the next one of its kind to be learned. */
  isNextUnlock = false;

  static of(source: NormalRow | AdvancedRow): TrainingNode {
    const made = new TrainingNode();
    const [bonus] = source.AttrInfos;
    made.index = source.Index;
    made.level = source.UnlockLevel;
    made.price = source.Cost[0];
    made.attrType = bonus?.AttrType;
    if ('AdvancedFunc' in source) made.funcType = bonus ? Func.ADVANCED_TRAINING_FUNC_TYPE_ATTR : source.AdvancedFunc;
    made.val = bonus ? AttributeUtility.getAttrValueText(bonus.AttrType, bonus.Value) : made.funcType ? '1' : '0';
    const prefix = made.isAdvanced ? 'advanced_upgrade' : 'upgrade';
    made.title = languages[`${prefix}_title_${made.attrType ?? made.funcType}`];
    made.desc = languages[`${prefix}_desc_${made.attrType ?? made.funcType}`];
    return made;
  }

  get isAdvanced(): boolean {
    return this.funcType !== undefined;
  }
  get opensPlace(): boolean {
    return this.funcType === Func.ADVANCED_TRAINING_FUNC_TYPE_TEAM_MEMBER_COUNT;
  }
}

/** The nodes of one team level. */
export class TrainingItemData {
  readonly Level: number;
  /** True if the path of the advanced nodes is unlocked at this level. */
  IsActive = false;
  /** The normal nodes. */
  readonly AttrArr: TrainingNode[] = [];
  /** The advanced node. */
  FuncAttr = new TrainingNode();

  constructor(level: number) {
    this.Level = level;
  }
  /** Whether the next normal node to learn is on this level. */
  get isNextAttrUpgrade(): boolean {
    return this.AttrArr.some(one => one.isNextUnlock);
  }
  get learnedCount(): number {
    return this.AttrArr.filter(one => one.isUnlock).length;
  }

  addAttr(source: NormalRow): void {
    this.AttrArr.splice(source.Index - 1, 0, TrainingNode.of(source));
  }
  addFuncAttr(source: AdvancedRow): void {
    this.FuncAttr = TrainingNode.of(source);
  }
  /**
   * Updates the nodes' states. `normal` and `advanced` are the indices of the last learned nodes. `advanceLevel` is that advanced node's
   * level, and `gate` is the level of the next one.
   */
  updateAttrAndFunc(teamLevel: number, normal: number, advanced: number, advanceLevel: number, gate: number): void {
    const { Level, FuncAttr: advancedNode } = this;
    for (const one of this.AttrArr) {
      one.isUnlock = one.index <= normal;
      one.isActive = one.index <= normal + 1 && Level <= teamLevel;
      one.isNextUnlock = one.index === normal + 1;
    }
    this.IsActive = advanced > 0 && !advancedNode.index ? Level >= 1 && Level < gate : Level === 1 || Level <= Math.min(gate, teamLevel);
    advancedNode.isUnlock = advanced > 0 && advancedNode.index <= advanced && Level <= advanceLevel;
    advancedNode.isActive = advancedNode.index <= advanced + 1 && this.IsActive;
    advancedNode.isNextUnlock = advancedNode.index === advanced + 1;
  }
}

export class TrainingData extends BaseData {
  /** The index of the last learned normal node; 0 for none. */
  CurIndexNormal = 0;
  /** The index of the last learned advanced node; 0 for none. */
  CurIndexAdvance = 0;
  /** The levels in descending order. */
  readonly TrainingListData: TrainingItemData[] = [];
  /** The levels by their number, in the order of the tables. */
  readonly TrainingListMap = new Map<number, TrainingItemData>();

  initWithCfg(normalRows: readonly NormalRow[], advancedRows: readonly AdvancedRow[]): void {
    for (const source of normalRows) this.getItemDataByLevel(source.UnlockLevel).addAttr(source);
    for (const source of advancedRows) this.getItemDataByLevel(source.UnlockLevel).addFuncAttr(source);
    this.TrainingListData.sort((a, b) => b.Level - a.Level);
  }
  getItemDataByLevel(level: number): TrainingItemData {
    let item = this.TrainingListMap.get(level);
    if (!item) {
      this.TrainingListMap.set(level, (item = new TrainingItemData(level)));
      this.TrainingListData.push(item);
    }
    return item;
  }
  /** The level of an advanced node. For an index after the last node, returns the last node's level. */
  getAdvanceLevelByIndex(index: number): number {
    const levels = this.TrainingListData;
    const found = levels.find(item => item.FuncAttr.index === index);
    const isBeyond = levels.every(item => item.FuncAttr.index < index);
    return (found ?? (isBeyond ? levels.find(item => item.FuncAttr.index) : undefined))?.Level ?? 1;
  }

  updateList(teamLevel: number, normal: number, advanced: number): void {
    this.CurIndexNormal = normal;
    this.CurIndexAdvance = advanced;
    const last = this.getAdvanceLevelByIndex(advanced);
    const next = this.getAdvanceLevelByIndex(advanced + 1);
    for (const item of this.TrainingListData) item.updateAttrAndFunc(teamLevel, normal, advanced, last, next);
  }
  unlockAttr(teamLevel: number, index: number, isAdvanced: boolean): void {
    this.updateList(teamLevel, isAdvanced ? this.CurIndexNormal : index, isAdvanced ? index : this.CurIndexAdvance);
  }
}
