/*
 * Takes the server's reply for a rush rank and, if the player's listed value differs from his own
 * record, puts him back into the list by value and renumbers it.
 */
import type { pb } from '#protocol/pb';
import { ActivityRankItemData } from '../core/ranks/ActivityRankItemData';
import { BaseActivityRankData } from '../core/ranks/BaseActivityRankData';

const MAX_ENTRIES = 100;

/** A rush rank's data. The server's list may be older than the player's own value, so this moves the player to the right position. */
export class BaseRushRankData extends BaseActivityRankData {
  override initData(self: pb.ActivityRankEntry | null | undefined, entries?: readonly pb.ActivityRankEntry[]): void {
    super.initData(self, entries);
    const own = this.selfRankData;
    if (!self || !own || own.rankValue <= 0) return;
    const listed = this.rankDataList.find(entry => entry.getRoleID() === own.getRoleID());
    if (listed?.rankValue === own.rankValue) {
      listed.heroUnitID = own.heroUnitID;
      return;
    }
    const list = this.rankDataList.filter(entry => entry !== listed);
    // Players with an equal value stay ahead: with 90, 80, 80, 50 and an own value of 80, the
    // index is 3 and the rank 4. This relies on a list sorted from high to low.
    const lower = list.findIndex(({ rankValue }) => rankValue < own.rankValue);
    const place = lower < 0 ? list.length : lower;
    list.splice(place, 0, new ActivityRankItemData().init(this.rankType, self));
    for (const [i, entry] of list.entries()) entry.updateRankIndex(i + 1);
    // Index 99 becomes rank 100. From index 100 on, the cut below drops the player from the list,
    // so he keeps the rank the server sent.
    own.updateRankIndex(place < MAX_ENTRIES ? place + 1 : self.Rank);
    this.rankDataList = list.slice(0, MAX_ENTRIES);
  }
}
