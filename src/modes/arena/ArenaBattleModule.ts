import { BaseModule } from '#net/BaseModule';
import { pb } from '#protocol/pb';
import type { ArenaFightModule } from './BaseArenaModule';
import type { ArenaBattleData } from './data/ArenaBattleData';

const { ARENA_TYPE_INIT } = pb.ARENA_TYPE;

export type EnemyPosTable = 'ArenaEnemyHeroUnit' | 'PeakArenaEnemyHeroUnit';

/** Holds the arena of the last attack, so that the fight's map and views work for both arenas. */
export class ArenaBattleModule extends BaseModule<ArenaBattleModule>() {
  currentModule: ArenaFightModule | undefined;
  currentBattleData: ArenaBattleData | undefined;
  currentEnemyPosTableName: EnemyPosTable | undefined;
  /** True if the player has fought in the normal arena since the tasks' progress was last updated. */
  hadFightedNormalBattle = false;
  private lastFightType: pb.ARENA_TYPE = ARENA_TYPE_INIT;

  initBattle(module: ArenaFightModule, battle: ArenaBattleData, enemyPosTable: EnemyPosTable): void {
    this.currentModule = module;
    this.currentBattleData = battle;
    this.currentEnemyPosTableName = enemyPosTable;
    this.lastFightType = module.Data.arenaType;
    this.hadFightedNormalBattle ||= !module.Data.isPeak && !!battle.currentTargetUserData;
  }

  /** The arena of the last fight. The hub opens with this arena's page until the player closes the hub. */
  getLastFightArenaType(): pb.ARENA_TYPE {
    return this.lastFightType;
  }
  /** Forgets the page to open, but keeps the fight: after a late reply the hub can be closed while the fight's map loads. */
  dispose(): void {
    this.lastFightType = ARENA_TYPE_INIT;
  }
}
