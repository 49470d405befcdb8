import { BaseModule } from '#net/BaseModule';
import { pb } from '#protocol/pb';
import type { TowerModule } from './BaseTowerModule';
import type { BaseTowerData } from './data/BaseTowerData';

const { TOWER_TYPE_INIT } = pb.TOWER_TYPE;

/** Knows in which tower the last fight was begun. */
export class TowerBattleModule extends BaseModule<TowerBattleModule>() {
  private currentModule: TowerModule | undefined;
  private lastFightType: pb.TOWER_TYPE = TOWER_TYPE_INIT;

  initBattle(module: TowerModule): void {
    this.currentModule = module;
    this.lastFightType = module.Data.currentTowerType;
  }

  getCurrentModule(): TowerModule | undefined {
    return this.currentModule;
  }

  /** The tower of the last fight, whose page the hub opens until the player has closed it. */
  getLastFightTowerType(): pb.TOWER_TYPE {
    return this.lastFightType;
  }
  /**
   * Forgets the last tower, but not its module: after a late answer the hub can still be closed while the map loads, and the fight's views
   * need it.
   */
  dispose(): void {
    this.lastFightType = TOWER_TYPE_INIT;
  }
}

/** The tower of the fight that is going on, for its views. */
export const foughtTower = (): BaseTowerData | undefined => TowerBattleModule.Instance.getCurrentModule()?.Data;
