import { BaseModule } from '#net/BaseModule';
import { pb } from '#protocol/pb';
import type { ArenaFightModule } from './BaseArenaModule';
import type { ArenaBattleData } from './data/ArenaBattleData';

const { ARENA_TYPE_INIT } = pb.ARENA_TYPE;

export type EnemyPosTable = 'ArenaEnemyHeroUnit' | 'PeakArenaEnemyHeroUnit';

/** Which arena fights: set by each attack. The map and its views know no arena but through it. */
export class ArenaBattleModule extends BaseModule<ArenaBattleModule>() {
  currentModule: ArenaFightModule | undefined;
  currentBattleData: ArenaBattleData | undefined;
  currentEnemyPosTableName: EnemyPosTable | undefined;
  /** Since the hub last counted it for the tasks. */
  hadFightedNormalBattle = false;
  private lastFightType: pb.ARENA_TYPE = ARENA_TYPE_INIT;

  initBattle(module: ArenaFightModule, battle: ArenaBattleData, enemyPosTable: EnemyPosTable): void {
    this.currentModule = module;
    this.currentBattleData = battle;
    this.currentEnemyPosTableName = enemyPosTable;
    this.lastFightType = module.Data.arenaType;
    this.hadFightedNormalBattle ||= !module.Data.isPeak && !!battle.currentTargetUserData;
  }

  /** On its page the hub opens, until the player has closed it. */
  getLastFightArenaType(): pb.ARENA_TYPE {
    return this.lastFightType;
  }
  /** The fight itself stays: after a late answer the hub can still be closed while its map loads. */
  dispose(): void {
    this.lastFightType = ARENA_TYPE_INIT;
  }
}
