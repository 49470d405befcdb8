import { BaseModule } from '#net/BaseModule';
import { pb } from '#protocol/pb';
import type { ArenaFightModule } from './BaseArenaModule';
import type { ArenaBattleData } from './data/ArenaBattleData';

export type EnemyPosTable = 'ArenaEnemyHeroUnit' | 'PeakArenaEnemyHeroUnit';

/** Which arena fights: set by each attack, and kept until the player closes the hub. The map and its views know no arena but through it. */
export class ArenaBattleModule extends BaseModule<ArenaBattleModule>() {
  currentModule: ArenaFightModule | undefined;
  currentBattleData: ArenaBattleData | undefined;
  currentEnemyPosTableName: EnemyPosTable | undefined;
  /** Since the hub last counted it for the tasks. */
  hadFightedNormalBattle = false;

  initBattle(module: ArenaFightModule, battle: ArenaBattleData, enemyPosTable: EnemyPosTable): void {
    this.currentModule = module;
    this.currentBattleData = battle;
    this.currentEnemyPosTableName = enemyPosTable;
    this.hadFightedNormalBattle ||= !module.Data.isPeak && !!battle.currentTargetUserData;
  }

  getLastFightArenaType(): pb.ARENA_TYPE {
    return this.currentModule?.Data.arenaType ?? pb.ARENA_TYPE.ARENA_TYPE_INIT;
  }

  dispose(): void {
    this.currentModule = this.currentBattleData = this.currentEnemyPosTableName = undefined;
  }
}
