/*
 * Wraps one ranking record from the server behind getters. It holds an empty record from the
 * start, so the getters work before init and after dispose.
 */
import { pb } from '#protocol/pb';

/** Somebody's best fight of a season. */
export class DragonNestRankParamData {
  private record = new pb.DragonNestRankParam();

  init(record: pb.DragonNestRankParam): this {
    this.record = record;
    return this;
  }
  dispose(): void {
    // Puts a new record in place and leaves the received one unchanged, as init keeps the server's
    // object itself and doesn't copy it.
    this.record = new pb.DragonNestRankParam();
  }

  getLevelIndex(): number {
    return this.record.LevelIndex;
  }
  getDamage(): number {
    return this.record.Damage;
  }
  getDifficultyResID(): number {
    return this.record.DifficultyResID;
  }
  getSeasonID(): number {
    return this.record.SeasonID;
  }
  getArenaRepoprtID(): number {
    return this.record.ArenaReportID;
  }
  getDungeonType(): pb.DRAGON_NEST_DUNGEON_TYPE {
    return this.record.DungeonType;
  }
  getDungeonLevelType(): pb.DRAGON_NEST_LEVEL_TYPE {
    return this.record.LevelType;
  }
}
