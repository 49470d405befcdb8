import { pb } from '#protocol/pb';
import type { BaseAwakeLineItemData } from './BaseAwakeLineItemData';

const { LOCK_STATE } = pb;

export type AwakePrice = readonly [propID: number, count: number];

/** One line of an awakening track: a single node, or two of which the player lights one. */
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

  /** True freezes the states that are shown, until the effects have played. False shows `lockState` again. */
  setUseSpecifyLockState(isOn: boolean): void {
    this.useSpecifyLockState = isOn;
    for (const item of this.itemDatas) item.specifyLockState = isOn ? item.lockState : LOCK_STATE.LOCK_STATE_INIT;
  }
  getUseSpecifyLockState(): boolean {
    return this.useSpecifyLockState;
  }

  /** Item and amount needed to light all unlit nodes; `[0, 0]` if there are none. */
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
