import { languages } from '#framework/text/languages';
import { pb } from '#protocol/pb';
import { tell } from '#ui/helpers/tell';
import { BaseAwakeData } from './BaseAwakeData';
import type { AwakeConf, BaseAwakeLineItemData } from './BaseAwakeLineItemData';
import { type AwakePrice, BaseAwakeSingleLineData } from './BaseAwakeSingleLineData';

const {
  LOCK_STATE_LOCKED: LOCKED,
  LOCK_STATE_UNLOCKABLE: UNLOCKABLE,
  LOCK_STATE_USEABLE: LIT,
  LOCK_STATE_UNUSEABLE: PASSED,
} = pb.LOCK_STATE;

/** A track as the server sends it. */
export interface TrackRecord<Conf> {
  readonly AwakeInfo: pb.AwakeInfo | null;
  readonly ConfList: readonly Conf[];
  /** Nodes of further lines, sent after a whole grade has been lit. */
  readonly NextConfList: readonly Conf[];
}

/** A track of either kind, as the views use it. */
export type AwakeTrack = BaseAwakeSingleData<AwakeConf, BaseAwakeLineItemData & { init(conf: AwakeConf): void }>;

/**
 * An awakening track: a ladder of lines, divided into grades. The server decides which nodes may be lit; the states here only control what
 * is shown.
 */
export abstract class BaseAwakeSingleData<Conf extends AwakeConf, Item extends BaseAwakeLineItemData & { init(conf: Conf): void }> {
  /** True if the track has to be fetched again before use. */
  isDirty = false;
  protected readonly awakeData = new BaseAwakeData();
  /** The lines by their number, in the order in which they arrived. */
  private readonly totalLineMap = new Map<number, BaseAwakeSingleLineData<Item>>();
  /** The number of the last lit line; 0 for none. */
  private lastActivedLine = 0;
  /** The next line, if its condition wasn't met at the last check. */
  private currentUnMetLockLineData: BaseAwakeSingleLineData<Item> | undefined;

  protected abstract makeItem(): Item;
  protected abstract isConditionMet(item: Item): boolean;

  getAwakeData(): BaseAwakeData {
    return this.awakeData;
  }
  setAwakeData(progress: pb.AwakeInfo | null): void {
    this.awakeData.init(progress);
  }
  getLastActivedLine(): number {
    return this.lastActivedLine;
  }
  setLastActivedLine(line: number): void {
    this.lastActivedLine = line;
  }
  getCurrentUnMetLockLineData(): BaseAwakeSingleLineData<Item> | undefined {
    return this.currentUnMetLockLineData;
  }
  getLineData(line: number): BaseAwakeSingleLineData<Item> | undefined {
    return this.totalLineMap.get(line);
  }
  getTotalShowLineDatas(): BaseAwakeSingleLineData<Item>[] {
    return [...this.totalLineMap.values()];
  }
  getGradeLineDatas(grade: number): BaseAwakeSingleLineData<Item>[] {
    return this.getTotalShowLineDatas().filter(line => line.getGrade() === grade);
  }
  /** The list index of the last lit line plus `offset`, limited to the list. If no line is lit, it starts from the grade's first line. */
  getJumpIndex(offset = 0): number {
    const first = this.getGradeLineDatas(this.awakeData.getGrade()).at(0);
    if (!first) return 0;
    return Math.max(0, Math.min((this.lastActivedLine || first.getLine()) - 1 + offset, this.totalLineMap.size - 1));
  }
  /** The price of all unlit nodes in a grade, up to a line. If nodes cost different items, only the first item counts. */
  getLeaveGradeLockedCost(grade: number, lastLine: number): AwakePrice | undefined {
    const totals = this.getGradeLineDatas(grade).flatMap(line => (line.getLine() <= lastLine ? [line.getLockedTotalCost()] : []));
    const [propID] = totals.find(([id]) => id) ?? [0];
    const count = totals.reduce((sum, [id, total]) => (id === propID ? sum + total : sum), 0);
    return propID && count ? [propID, count] : undefined;
  }

  // --- replies of the server

  /** Fills the track from the server's record. Updates the lines and nodes that exist already, and removes none. */
  protected build({ AwakeInfo, ConfList }: TrackRecord<Conf>): void {
    this.isDirty = false;
    this.setAwakeData(AwakeInfo);
    this.initLastActivedConfig(ConfList);
    this.updateNextLineDatas(ConfList);
  }
  initLastActivedConfig(confs: readonly Conf[]): void {
    const lastID = this.awakeData.getIDs().at(-1);
    this.lastActivedLine = confs.findLast(conf => conf.ID === lastID)?.LineConf?.Line ?? this.lastActivedLine;
  }
  /** Adds or updates lines, and returns the new ones. */
  updateNextLineDatas(confs: readonly Conf[]): BaseAwakeSingleLineData<Item>[] {
    const known = this.totalLineMap.size;
    for (const conf of confs) this.updateItemConfig(conf);
    return this.getTotalShowLineDatas().slice(known);
  }
  private updateItemConfig(conf: Conf): void {
    const number = conf.LineConf?.Line;
    if (!number) return;
    const line = this.totalLineMap.get(number) ?? new BaseAwakeSingleLineData<Item>();
    this.totalLineMap.set(number, line);
    const item = line.getItemData(conf.ID) ?? this.makeItem();
    item.init(conf);
    line.setItemData(item);
    item.setLockState(this.stateOf(item));
  }
  private stateOf(item: Item): pb.LOCK_STATE {
    const grade = this.awakeData.getGrade();
    if (item.grade !== grade) return item.grade < grade ? LIT : LOCKED;
    if (this.awakeData.isTargetActived(item.id)) return LIT;
    const hasBegun = this.awakeData.getIDs().length > 0;
    if (hasBegun && item.line <= this.lastActivedLine) return PASSED;
    if (item.line !== (hasBegun ? this.lastActivedLine + 1 : this.getGradeLineDatas(grade)[0].getLine())) return LOCKED;
    if (this.isConditionMet(item)) return UNLOCKABLE;
    this.currentUnMetLockLineData = this.getLineData(item.line);
    return LOCKED;
  }

  /** Checks the condition of the next line again, after heroes have grown. Returns true if the line has opened. */
  updateCurrentUnMetLockLineData(): boolean {
    const line = this.getCurrentUnMetLockLineData();
    const first = line?.getItemDatas().at(0);
    if (!line || first?.lockState !== LOCKED || !this.isConditionMet(first)) return false;
    line.updateItemDatas(UNLOCKABLE);
    return true;
  }
  /** Marks a node as lit. Also marks the next line as unlockable without checking its condition, which the server does. */
  light({ id, line: number, level }: BaseAwakeLineItemData, power: number): void {
    const line = this.getLineData(number);
    const next = this.getLineData(number + 1);
    line?.setUseSpecifyLockState(true);
    line?.updateItemDatas(PASSED);
    line?.updateItemData(id, LIT);
    next?.setUseSpecifyLockState(true);
    next?.updateItemDatas(UNLOCKABLE);
    this.awakeData.setIDsWithDetla(id);
    this.awakeData.setLevel(level);
    this.awakeData.setPower(power);
    this.setLastActivedLine(number);
  }
  /** Marks a whole grade as lit. Returns the lines that the server has added. */
  lightAll(grade: number, record: TrackRecord<Conf>): BaseAwakeSingleLineData<Item>[] {
    const lines = this.getGradeLineDatas(grade);
    // Must come before `build`, which lights the nodes: their old states are needed to play the effects.
    for (const line of lines) line.setUseSpecifyLockState(true);
    this.build(record);
    this.lastActivedLine = lines.at(-1)?.getLine() ?? this.lastActivedLine;
    for (const line of lines) line.updateItemDatas(LIT);
    if (this.awakeData.getIsMaxGrade()) tell(languages.common_max_level);
    return this.updateNextLineDatas(record.NextConfList);
  }
  /** Shows the nodes' present states, even if effects haven't played. */
  clearSnapshots(): void {
    for (const line of this.totalLineMap.values()) line.setUseSpecifyLockState(false);
  }
}
