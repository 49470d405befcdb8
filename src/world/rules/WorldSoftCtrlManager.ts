import { GameTime } from '#framework/clock/GameTime';
import type { BasePropData } from '#items/records/BasePropData';
import { GameNetService } from '#net/GameNetService';
import { pb } from '#protocol/pb';

type Info = pb.WorldSoftCtrlInfo | null | undefined;

/** Seconds to wait after the end of a period, so that the server has begun the next one. */
const REFRESH_DELAY = 2;

/** Limits how many of each prop the world may drop in a period. Drops reduce the remaining numbers; the server resets them. */
export class WorldSoftCtrlManager {
  private isOn = false;
  private readonly byType = new Map<pb.PROP_TYPE, pb.WorldSoftCtrPropTypeInfo>();
  private readonly byID = new Map<number, pb.WorldSoftCtrPropIDInfo>();
  private defaultLimit = 0;
  private unlimited: readonly number[] = [];
  private timer: number | null = null;
  private isAsking = false;

  onInitWithSoftCtrlInfo(info: Info): void {
    this.byType.clear();
    this.byID.clear();
    this.updateSoftCtrlInfo(info);
  }
  /** Updates the limits that `info` has, and keeps the others. */
  updateSoftCtrlInfo(info: Info): void {
    if (!info) return;
    this.timer = GameTime.stopTimer(this.timer);
    this.isOn = info.Switch === 1;
    if (!this.isOn) return;
    for (const entry of info.PropTypeInfos) this.byType.set(entry.PropType, entry);
    for (const entry of info.PropIDInfos) this.byID.set(entry.PropID, entry);
    this.defaultLimit = info.DefaultLimit;
    this.unlimited = info.OffPropIDs;
    this.timer = GameTime.loopCall(() => {
      if (GameTime.getGameTime() < info.NextRefreshTime) return;
      this.timer = GameTime.stopTimer(this.timer);
      GameTime.delayCall(() => void this.refresh(), REFRESH_DELAY);
    }, 1);
  }
  private async refresh(): Promise<void> {
    if (this.isAsking) return;
    this.isAsking = true;
    const reply = await GameNetService.Instance.sendReq(new pb.GetWorldSoftCtlReq(), { isQuiet: true });
    this.isAsking = false;
    if (reply?.Head?.Code === 0) this.onInitWithSoftCtrlInfo(reply.Info);
  }

  /** How many of the `wanted` props may drop. */
  getPropAvailableCount(prop: BasePropData, wanted: number): number {
    const limit = this.limitOf(prop);
    return limit ? Math.min(wanted, Math.max(0, limit.RemainNum)) : wanted;
  }
  /** Deducts dropped props from the remaining number. */
  updatePropAvailableCount(granted: number, prop: BasePropData): void {
    const limit = this.limitOf(prop);
    if (limit) limit.RemainNum = Math.max(0, limit.RemainNum - granted);
  }
  private limitOf(prop: BasePropData): { RemainNum: number } | undefined {
    if (!this.isOn) return undefined;
    const ofType = this.byType.get(prop.getPropType());
    if (ofType && (!ofType.PropQuality || ofType.PropQuality === prop.getQuailty())) return ofType;
    const PropID = prop.getPropID();
    if (!this.byID.has(PropID) && !this.unlimited.includes(PropID))
      this.byID.set(PropID, new pb.WorldSoftCtrPropIDInfo({ PropID, RemainNum: this.defaultLimit }));
    return this.byID.get(PropID);
  }
}
