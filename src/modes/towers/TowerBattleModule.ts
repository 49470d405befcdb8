import { BaseModule } from '#net/BaseModule';
import { pb } from '#protocol/pb';
import type { TowerModule } from './BaseTowerModule';
import type { BaseTowerData } from './data/BaseTowerData';

const { TOWER_TYPE_INIT } = pb.TOWER_TYPE;

/** In which tower the last fight was begun. */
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

  /** On its page the hub opens, until the player has closed it. */
  getLastFightTowerType(): pb.TOWER_TYPE {
    return this.lastFightType;
  }
  /** The fight's views go on asking for its tower: after a late answer the hub can still be closed while the map loads. */
  dispose(): void {
    this.lastFightType = TOWER_TYPE_INIT;
  }
}

/** For the views of a fight. */
export const foughtTower = (): BaseTowerData | undefined => TowerBattleModule.Instance.getCurrentModule()?.Data;
