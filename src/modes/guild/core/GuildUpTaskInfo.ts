import { GameTime } from '#framework/clock/GameTime';
import type { ConfigRow } from '#framework/config/ConfigModule';
import type { pb } from '#protocol/pb';
import { coinsFor } from './GuildConst';

type LevelRow = ConfigRow<'GuildLevel'>;

/** An item that the members collect for the guild's next level. */
export class GuildUpTask {
  readonly Config: ConfigRow<'GuildUpTask'>;
  readonly LevelCfg: LevelRow | undefined;
  Progress = 0;
  /** When the player last donated to the task, in Unix seconds; 0 for never. */
  DonateTime = 0;

  constructor(config: ConfigRow<'GuildUpTask'>, level: LevelRow | undefined) {
    this.Config = config;
    this.LevelCfg = level;
  }

  get Level(): number {
    return this.Config.GuildLevel;
  }
  get TaskID(): number {
    return this.Config.TaskID;
  }
  get propID(): number {
    return this.Config.Cost?.PropID ?? 0;
  }
  get IsCompleted(): boolean {
    return this.Progress >= this.Config.TargetValue;
  }
  /** The guild coins that a donation earns. */
  getDonateExp(count: number): number {
    return coinsFor(count, this.Config);
  }
  /** The smallest and the largest amount for one donation. The smallest may exceed what the player owns. */
  getBounds(owned: number): { least: number; most: number } {
    const { TargetValue, MinDonation, MaxDonation } = this.Config;
    const rest = TargetValue - this.Progress;
    const least = Math.min(MinDonation, rest);
    return { least, most: Math.max(least, Math.min(MaxDonation, rest, owned)) };
  }
}

/** The tasks of all levels. */
export class GuildUpTaskInfo {
  /** The tasks by the guild's level. */
  readonly TasksMap = new Map<number, GuildUpTask[]>();
  /** The highest level that has tasks. */
  MaxLevel = 0;
  /** The player's donations today. */
  DonateCount = 0;
  /** Seconds between two donations to one task. */
  DonateCD = 0;

  parse(rows: readonly ConfigRow<'GuildUpTask'>[], levelOf: (level: number) => LevelRow | undefined): void {
    this.TasksMap.clear();
    for (const row of rows)
      this.TasksMap.set(row.GuildLevel, [...this.tasksOf(row.GuildLevel), new GuildUpTask(row, levelOf(row.GuildLevel))]);
    this.MaxLevel = Math.max(0, ...this.TasksMap.keys());
  }
  tasksOf(level: number): GuildUpTask[] {
    return this.TasksMap.get(level) ?? [];
  }
  /** Updates the progress of tasks. Tasks that are missing in the reply keep their values. */
  update(level: number, tasks: readonly pb.GuildUpTaskProgress[], donateTimes: Readonly<Record<number, number>>): void {
    for (const { TaskID, Progress } of tasks) {
      const task = this.tasksOf(level).find(one => one.TaskID === TaskID);
      if (!task) continue;
      task.Progress = Progress;
      task.DonateTime = donateTimes[TaskID] || task.DonateTime;
    }
  }
  /** Seconds until the player can donate to the task again; 0 or less if he can now. */
  getRemainDonateSec({ DonateTime }: GuildUpTask): number {
    return DonateTime && Math.ceil(this.DonateCD - (GameTime.getGameTime() - DonateTime));
  }
}
