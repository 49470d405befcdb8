import { BaseData } from '#framework/base/BaseData';
import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import type { pb } from '#protocol/pb';

declare module '#framework/bus/Events' {
  interface Events {
    /** The player's privileges have changed. `types` has all present ones, but not those that have ended. */
    [EventEnum.PRIVILEGE_CHANGE]: [types: pb.PRIVILEGE_TYPE[]];
  }
}

/** The privileges that the server grants the player. */
export class PrivilegeData extends BaseData {
  private readonly items = new Map<pb.PRIVILEGE_TYPE, pb.PrivilegeItem[]>();
  /** How many more of an item each privilege can add; negative if unlimited. */
  private readonly allowances = new Map<pb.PRIVILEGE_TYPE, Map<number, number>>();

  parseInfo(info: pb.PrivilegeInfo | null): void {
    this.items.clear();
    this.allowances.clear();
    for (const { PrivilegeType, ExtraRemainProps } of info?.ExtraRemainProps ?? []) {
      const byProp = this.allowances.get(PrivilegeType) ?? new Map<number, number>();
      for (const { PropID, Count } of ExtraRemainProps) byProp.set(PropID, Count);
      this.allowances.set(PrivilegeType, byProp);
    }
    for (const item of info?.PrivilegeItems ?? [])
      this.items.set(item.PrivilegeType, [...(this.items.get(item.PrivilegeType) ?? []), item]);
    EventManager.Instance.emit(EventEnum.PRIVILEGE_CHANGE, [...this.items.keys()]);
  }

  getPrivilegeItems(type: pb.PRIVILEGE_TYPE): readonly pb.PrivilegeItem[] | undefined {
    return this.items.get(type);
  }
  getAvailablePropCount(type: pb.PRIVILEGE_TYPE, propID: number): number {
    return this.allowances.get(type)?.get(propID) ?? 0;
  }
  hasNoCountLimit(type: pb.PRIVILEGE_TYPE, propID: number): boolean {
    return this.getAvailablePropCount(type, propID) < 0;
  }
  /** Reduces the remaining number of an item by the used amount, until the privileges are fetched again. */
  updateAvailablePropCount(type: pb.PRIVILEGE_TYPE, propID: number, used: number): void {
    const left = this.getAvailablePropCount(type, propID);
    if (left > 0) this.allowances.get(type)?.set(propID, Math.max(0, left - used));
  }
}
