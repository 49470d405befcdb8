import { BaseModule } from '#net/BaseModule';
import { pb } from '#protocol/pb';
import type { ArenaFightModule } from './BaseArenaModule';
import type { ArenaBattleData } from './data/ArenaBattleData';

const { ARENA_TYPE_INIT } = pb.ARENA_TYPE;

export type EnemyPosTable = 'ArenaEnemyHeroUnit' | 'PeakArenaEnemyHeroUnit';

/** Knows which arena is fighting, as set by each attack. The map and its views know the arenas only through it. */
export class ArenaBattleModule extends BaseModule<ArenaBattleModule>() {
  currentModule: ArenaFightModule | undefined;
  currentBattleData: ArenaBattleData | undefined;
  currentEnemyPosTableName: EnemyPosTable | undefined;
  /** True if the player has fought in the normal arena since the hub last counted that for the tasks. */
  hadFightedNormalBattle = false;
  private lastFightType: pb.ARENA_TYPE = ARENA_TYPE_INIT;

  initBattle(module: ArenaFightModule, battle: ArenaBattleData, enemyPosTable: EnemyPosTable): void {
    this.currentModule = module;
    this.currentBattleData = battle;
    this.currentEnemyPosTableName = enemyPosTable;
    this.lastFightType = module.Data.arenaType;
    this.hadFightedNormalBattle ||= !module.Data.isPeak && !!battle.currentTargetUserData;
  }

  /** The arena of the last fight, whose page the hub opens until the player has closed it. */
  getLastFightArenaType(): pb.ARENA_TYPE {
    return this.lastFightType;
  }
  /** Forgets the last arena, but not the fight: after a late answer the hub can still be closed while the fight's map loads. */
  dispose(): void {
    this.lastFightType = ARENA_TYPE_INIT;
  }
}
