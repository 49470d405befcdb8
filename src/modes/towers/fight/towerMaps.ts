/*
 * Binds the shared tower fight to the two towers, each with its module, areas and tile map. The
 * trial tower can go from one floor straight to the next, while the element tower keeps the base
 * behaviour and returns to the world map after each result. Both classes are registered when this
 * module is loaded, so it must be imported before either map type is entered.
 */
import type { Node } from '#engine/node';
import { Logger } from '#framework/log/Logger';
import { type AreaRelationMap, ElementTowerAreaRelationMap, TrailTowerAreaRelationMap } from '#map/areas/AreaConst';
import type { BaseMapView } from '#map/BaseMapView';
import { GameMapManager } from '#map/GameMapManager';
import { ElementTowerTileMapPath, TrailTowerTileMapPath } from '#map/MapConst';
import { registerMapMode } from '#map/mapModes';
import { ModeMapView } from '#modes/core/ModeMapView';
import { ElementTowerModule } from '#modes/towers/ElementTowerModule';
import { TrialTowerModule } from '#modes/towers/TrialTowerModule';
import { pb } from '#protocol/pb';
import { TowerMapManager } from './TowerMapManager';

const logger = new Logger('TrailTowerMapManager');

export class TrailTowerMapManager extends TowerMapManager {
  protected readonly module = TrialTowerModule.Instance;

  getAreaRelationMap(): AreaRelationMap {
    return TrailTowerAreaRelationMap;
  }

  protected initMapComponent(node: Node): BaseMapView {
    return node.addComponent(ModeMapView, { tileMapPath: TrailTowerTileMapPath });
  }

  /** Continues with the next floor without leaving the tower, if the player has chosen that. */
  protected override async onResultClose(isWin: boolean): Promise<void> {
    logger.info('挑战系统结算跳转');
    const { Isagin, Data: data } = this.module;
    // After a win the data already holds the next floor, so this is the cost of the coming fight.
    const continues = isWin && Isagin && data.currentTowerItemData?.isCostEnough(false, false);
    // Short-circuits, so no fight is begun unless all conditions hold. If the start yields
    // nothing, the player leaves the tower as after a normal end.
    const next = continues && (await this.module.startAttackEnemy(data.currentTowerItemData));
    // Enters the same map type again with the map and heroes of the new fight, without a stop at
    // the hub.
    if (next) void GameMapManager.Instance.onChangeMapView(next.fightMapID, this._mapType, next.fightSelfHeroDatas);
    else await this.onQuitTowerMap();
  }
}
registerMapMode(pb.MAP_TYPE.MAP_TYPE_TOWER, TrailTowerMapManager);

/**
 * Doesn't override onResultClose. A wish to continue is therefore carried out by the hub, through
 * autoFightFloor.
 */
export class ElementTowerMapManager extends TowerMapManager {
  protected readonly module = ElementTowerModule.Instance;

  getAreaRelationMap(): AreaRelationMap {
    return ElementTowerAreaRelationMap;
  }

  protected initMapComponent(node: Node): BaseMapView {
    return node.addComponent(ModeMapView, { tileMapPath: ElementTowerTileMapPath, collisionSize: 4000 });
  }
}
registerMapMode(pb.MAP_TYPE.MAP_TYPE_ELEMENT_TOWER, ElementTowerMapManager);
