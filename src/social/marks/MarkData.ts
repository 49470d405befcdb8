/*
 * Keeps the last known number of each mark in a map.
 */
import { BaseData } from '#framework/base/BaseData';
import type { pb } from '#protocol/pb';

/** Marks are small numbers that the server stores for the client. */
export class MarkData extends BaseData {
  readonly markInfoMap = new Map<pb.MARK_TYPE, number>();

  isSet(type: pb.MARK_TYPE): boolean {
    // A mark that was never stored counts as 0, so it isn't set.
    return (this.markInfoMap.get(type) ?? 0) > 0;
  }
  setMarkInfos(infos: readonly pb.MarkInfo[] | null | undefined): void {
    // Marks that aren't in the list keep their numbers.
    for (const { Type, Num } of infos ?? []) this.setMarkInfo(Type, Num);
  }
  setMarkInfo(type: pb.MARK_TYPE, number: number): void {
    this.markInfoMap.set(type, number);
  }
}
