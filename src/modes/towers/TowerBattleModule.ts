import { BaseModule } from '#net/BaseModule';
import { pb } from '#protocol/pb';
import type { TowerModule } from './BaseTowerModule';
import type { BaseTowerData } from './data/BaseTowerData';

/** Remembers in which tower the last fight was begun, until the player closes the towers' hub. */
export class TowerBattleModule extends BaseModule<TowerBattleModule>() {
  private currentModule: TowerModule | undefined;

  initBattle(module: TowerModule): void {
    this.currentModule = module;
  }

  getCurrentModule(): TowerModule | undefined {
    return this.currentModule;
  }

  getLastFightTowerType(): pb.TOWER_TYPE {
    return this.currentModule?.Data.currentTowerType ?? pb.TOWER_TYPE.TOWER_TYPE_INIT;
  }

  dispose(): void {
    this.currentModule = undefined;
  }
}

/** For the views of a fight. */
export const foughtTower = (): BaseTowerData | undefined => TowerBattleModule.Instance.getCurrentModule()?.Data;
