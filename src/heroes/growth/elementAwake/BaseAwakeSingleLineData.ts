import { pb } from '#protocol/pb';
import type { BaseAwakeLineItemData } from './BaseAwakeLineItemData';

const { LOCK_STATE } = pb;

export type AwakePrice = readonly [propID: number, count: number];

/** A line of a track. It has one node, or two of which the player chooses one. */
export class BaseAwakeSingleLineData<Item extends BaseAwakeLineItemData = BaseAwakeLineItemData> {
  private readonly itemDatas: Item[] = [];
  private grade = 0;
  private line = 0;
  private level = 0;
  private useSpecifyLockState = false;

  /** Adds a node to the line unless it is there already, and copies the node's grade, line and level. */
  setItemData(item: Item): void {
    if (!this.itemDatas.includes(item)) this.itemDatas.push(item);
    this.grade = item.grade;
    this.line = item.line;
    this.level = item.level;
  }
  getItemDatas(): readonly Item[] {
    return this.itemDatas;
  }
  getItemData(id: number): Item | undefined {
    return this.itemDatas.find(item => item.id === id);
  }
  updateItemData(id: number, state: pb.LOCK_STATE): void {
    this.getItemData(id)?.setLockState(state);
  }
  updateItemDatas(state: pb.LOCK_STATE): void {
    for (const item of this.itemDatas) item.setLockState(state);
  }

  /** Keeps showing the nodes' present states until their effects have played, even if `lockState` changes. */
  setUseSpecifyLockState(isOn: boolean): void {
    this.useSpecifyLockState = isOn;
    for (const item of this.itemDatas) item.specifyLockState = isOn ? item.lockState : LOCK_STATE.LOCK_STATE_INIT;
  }
  getUseSpecifyLockState(): boolean {
    return this.useSpecifyLockState;
  }

  /** The price of all unlit nodes. */
  getLockedTotalCost(): AwakePrice {
    const costs = this.itemDatas.flatMap(item =>
      item.isLit || item.lockState === LOCK_STATE.LOCK_STATE_INIT ? [] : (item.getCost() ?? []),
    );
    return [costs.at(-1)?.PropID ?? 0, costs.reduce((sum, cost) => sum + cost.Value, 0)];
  }

  getGrade(): number {
    return this.grade;
  }
  getLine(): number {
    return this.line;
  }
  getLevel(): number {
    return this.level;
  }
  getLevelText(): string {
    return `Lv.${this.level}`;
  }
}
