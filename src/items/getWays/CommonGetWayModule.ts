import { ConfigModule, type ConfigRow } from '#framework/config/ConfigModule';
import { Logger } from '#framework/log/Logger';
import { provide, services } from '#framework/services';
import { BaseModule } from '#net/BaseModule';
import { PlayerUtils } from '#player/PlayerUtils';
import { pb } from '#protocol/pb';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import type { BasePropData } from '../records/BasePropData';
import { PropDataFactory } from '../records/PropDataFactory';

declare module '#framework/services' {
  interface Services {
    CommonGetWayModule: CommonGetWayModule;
  }
}

/** The place on the world map where a task is done. */
export interface TaskPoint {
  areaID: number;
  pos?: { x: number; y: number };
}
export type GetWay = ConfigRow<'GetWay'>['Infos'][number];

const { PROP_TYPE: T, GET_WAY_TYPE: W } = pb;
/** Types whose table rows belong to a single item each. For other types, one row serves all items. */
const specialType = new Set<number>([T.PROP_TYPE_CONSUME, T.PROP_TYPE_CONSUME_CURRENCY, T.PROP_TYPE_CONSUME_HERO_CLIP]);
const paidWays = new Set<number>([
  W.GET_WAY_TYPE_SHOP,
  W.GET_WAY_TYPE_HAVOC_TEMPLE_FUND,
  W.GET_WAY_TYPE_THREE_KINGDOM_FUND,
  W.GET_WAY_TYPE_DRAGON_BOAT_PACK,
  W.GET_WAY_TYPE_DRAGON_BOAT_FUND,
]);
const logger = new Logger('CommonGetWayModule');

const isReached = ({ UnlockTaskID }: { UnlockTaskID: number }): boolean =>
  !UnlockTaskID || services.MainTaskModule.isCompleteTaskId(UnlockTaskID);

/** Shows the player where to get an item. */
export class CommonGetWayModule extends BaseModule<CommonGetWayModule>() {
  private cfgAry: readonly ConfigRow<'GetWay'>[] = [];

  onLoginSuccess(): void {
    this.cfgAry = ConfigModule.getConfigAry('GetWay') ?? [];
  }

  /** Opens the list of ways to get an item, if there are any. */
  showGetWayView(PropType: pb.PROP_TYPE, PropID = 0): void {
    const record = PropDataFactory.Instance.createPropDataWithLoot(new pb.Loot({ PropType, PropID }));
    if (record) this.showGetWayByBasePropData(record);
  }
  showGetWayByBasePropData(propData: BasePropData): void {
    logger.info('getPropType:', propData.getPropType(), 'getPropID:', propData.getPropID());
    const itemWays = this.getGetWayInfos(propData.getPropType(), propData.getPropID());
    if (itemWays.length) void GameViewCtrl.Instance.showCommonGetWayView({ propData, itemWays });
  }
  /** The ways to get an item that the player has unlocked. */
  getGetWayInfos(type: pb.PROP_TYPE, id: number): GetWay[] {
    const row = this.cfgAry.find(row => row.PropType === type && (!specialType.has(type) || row.PropID === id) && isReached(row));
    return row?.Infos.filter(way => isReached(way) && !this.isPayClose(way.GetWayType)) ?? [];
  }
  /** Whether this way costs money while purchases are switched off. */
  isPayClose(type: pb.GET_WAY_TYPE): boolean {
    return paidWays.has(type) && PlayerUtils.isJumpPayClose();
  }

  /** The place of a task; null if the map has none for it. Without a world map, the area is 0. */
  getTaskPointInfo(id: number): TaskPoint | null {
    if (!id) return null;
    const world = services.GameMapManager.WorldMapManager;
    if (!world) return { areaID: 0 };
    const object = world.getTileObjectByName(`task${id}`);
    if (!object) return null;
    const at = world.getTileObjectPosByName(`task${id}`);
    return { areaID: object.areaID ?? 0, pos: at ? { x: at.x, y: at.y } : undefined };
  }
}
provide('CommonGetWayModule', () => CommonGetWayModule.Instance);
