import { BaseModule } from '#net/BaseModule';
import { pb } from '#protocol/pb';
import type { TowerModule } from './BaseTowerModule';
import type { BaseTowerData } from './data/BaseTowerData';

const { TOWER_TYPE_INIT } = pb.TOWER_TYPE;

/** Holds the tower in which the last fight was started. */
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

  /** The tower of the last fight. The hub opens with this tower's page until the player closes the hub. */
  getLastFightTowerType(): pb.TOWER_TYPE {
    return this.lastFightType;
  }
  /**
   * Forgets the page to open, but keeps the tower's module: after a late reply the hub can be closed while the map loads, and the fight's
   * views need the module.
   */
  dispose(): void {
    this.lastFightType = TOWER_TYPE_INIT;
  }
}

/** The tower of the current fight, for its views. */
export const foughtTower = (): BaseTowerData | undefined => TowerBattleModule.Instance.getCurrentModule()?.Data;
