/*
 * Runs the dragon fight on its map, and registers the manager for its map type when the module is
 * loaded. The manager takes the fight and its level from the stored data on creation. It applies
 * the level's buffs to enemies as they are added and to the heroes once the map has loaded. At the
 * end it reports the outcome and returns a function that shows the result.
 */
import type { BattleUnit } from '#battle/units/fighting/BattleUnit';
import { EventEnum } from '#framework/lists/EventEnum';
import { languages } from '#framework/text/languages';
import { type AreaRelationMap, DragonNestDungeonAreaRelationMap } from '#map/areas/AreaConst';
import { GameMapManager } from '#map/GameMapManager';
import { DragonNestTileMapPath } from '#map/MapConst';
import { registerMapMode } from '#map/mapModes';
import { BossMapManager, type BossMode } from '#modes/boss/BossMapManager';
import { strengthenEnemy, strengthenHeroes } from '#modes/lobby/levelBuffs';
import { showStartTips } from '#modes/lobby/startTips';
import { pb } from '#protocol/pb';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import { DragonNestModule } from './DragonNestModule';

export const dragonNestMode: BossMode = {
  name: 'DragonNest',
  tileMapPath: DragonNestTileMapPath,
  startEvent: EventEnum.DRAGON_NEST_START_PLAY,
  damageEvent: EventEnum.DRAGON_NEST_UI_DATA_CHANGED,
};

/** The map on which one line-up fights the dragon of the player's level. */
export class DragonNestMapManager extends BossMapManager {
  readonly battleData = DragonNestModule.Instance.Data.getCurrentBattleData();
  protected readonly mode = dragonNestMode;
  /**
   * Fields are initialised in order, so this must stay below `battleData`. The level is read once,
   * on creation, so the fight's `init` has to run before that; otherwise this is undefined or the
   * previous fight's level.
   */
  private readonly level = this.battleData.getCurrentLevelData();

  getAreaRelationMap(): AreaRelationMap {
    return DragonNestDungeonAreaRelationMap;
  }

  override onAddMonsterUnit(unit: BattleUnit): void {
    strengthenEnemy(unit, this.level);
  }
  protected override onCompleteLoadNewMap(): void {
    super.onCompleteLoadNewMap();
    strengthenHeroes(this.getAllHeroUnitList(), this.level);
  }

  protected showStartTips(): void {
    showStartTips(this.level, languages.dragon_nest_level_name, languages.dragon_nest_pass_desc);
  }

  /**
   * Without a reply this gives undefined. Otherwise it gives a function that opens the result
   * view, so the caller decides when the view appears.
   */
  protected async complete(statistics: Uint8Array | undefined) {
    const reply = await DragonNestModule.Instance.completeDragonNest(this.battleData.isWin(), this.damage, statistics);
    return reply ? () => GameViewCtrl.Instance.showDragonNestBattleWinView(reply.CurrentDamage, reply.MaxDamage, reply.Rewards) : undefined;
  }

  protected returnToWorld(): Promise<boolean> {
    return GameMapManager.Instance.turnBackToWorldMapView();
  }
}
registerMapMode(pb.MAP_TYPE.MAP_TYPE_DRAGON_NEST, DragonNestMapManager);
