import { Singleton } from '#framework/base/Singleton';
import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { provide, services } from '#framework/services';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import { pb } from '#protocol/pb';

declare module '#framework/services' {
  interface Services {
    PropModule: PropModule;
  }
}

/** What `PROP_COUNT_CHANGED` carries, besides the change. */
export interface PropCount {
  isConsume(): boolean;
  getPropID(): number;
  /** By the server. */
  getPropCount(): number;
  /** With what was picked up since. */
  getLocalPropCount(): number;
}

/** Stand-in until the player's items are kept as records: the plain counts that the server reports. */
export class PropModule extends Singleton<PropModule>() {
  private counts = new Map<number, number>();

  onLoginSuccess({ UserPropInfo }: pb.UserGameInfo): void {
    this.counts = new Map(UserPropInfo?.PropInfos.map(({ PropID, Count }) => [PropID, Count]));
  }
  onGameStart(): void {}

  getConsumePropCount(id: number): number {
    return this.counts.get(id) ?? 0;
  }
  updateConsumePropDataWithPropInfoList(infos: readonly pb.PropInfo[]): void {
    for (const { PropID, Count, DeltaCount } of infos) {
      this.counts.set(PropID, Count);
      const record: PropCount = {
        isConsume: () => true,
        getPropID: () => PropID,
        getPropCount: () => Count,
        getLocalPropCount: () => Count,
      };
      EventManager.Instance.emit(EventEnum.PROP_COUNT_CHANGED, record, DeltaCount);
      EventManager.Instance.emit(EventEnum.PROP_COUNT_CHANGED_TASK, record, DeltaCount);
    }
  }

  isEnough(id: number, needed: number, showToast = true, showGetWay = true): boolean {
    if (!id || this.getConsumePropCount(id) >= needed) return true;
    const text = Formatter.formatText(languages.common_tip_prop_not_enough, languages[`prop_name_${id}`]);
    if (showToast) void services.GameViewCtrl.showToast(text);
    if (showGetWay) services.CommonGetWayModule.showGetWayView(pb.PROP_TYPE.PROP_TYPE_CONSUME, id);
    return false;
  }
}
provide('PropModule', () => PropModule.Instance);
