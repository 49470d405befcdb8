import { ConfigModule, type ConfigRow } from '#framework/config/ConfigModule';
import { TeamModule } from '#heroes/team/TeamModule';
import type { pb } from '#protocol/pb';
import { sameTag, type Tagged } from './tags';

const teamLevel = (): number => TeamModule.Instance.Data.TeamLevel.Value;

/** The progress of a category or tag towards its next reward. */
export class IllustratedProgressData implements Tagged {
  readonly IllustratedType: pb.ILLUSTRATED_TYPE;
  readonly IllustratedTag: pb.ILLUSTRATED_TAG;
  Progress = 0;
  /** The level of the last claimed reward; 0 for none. */
  ClaimLevel = 0;
  RedDotInfo: pb.RedDotInfo | null = null;
  private readonly levels: readonly ConfigRow<'IllustratedTypeProgress'>[];

  constructor(page: Tagged) {
    this.IllustratedType = page.IllustratedType;
    this.IllustratedTag = page.IllustratedTag;
    this.levels = ConfigModule.getConfigAry('IllustratedTypeProgress')?.filter(row => sameTag(row, page)) ?? [];
  }

  initWithInfo(info: pb.IllustratedProgress | null | undefined): void {
    if (!info) return;
    this.Progress = info.Progress;
    this.ClaimLevel = info.ClaimLevel;
    this.RedDotInfo = info.RedDotInfo;
  }
  /** The points that the next reward requires. After the last reward, the points of that reward. */
  get TargetProgress(): number {
    return this.getProgressByLevel(this.ClaimLevel + 1);
  }
  get isReached(): boolean {
    return this.Progress >= this.TargetProgress;
  }
  /** The points that the reward of a level requires. */
  getProgressByLevel(level: number): number {
    const at = (wanted: number) => this.levels.find(({ Level }) => Level === wanted);
    return (at(level) ?? at(this.ClaimLevel))?.Progress ?? 0;
  }
  getMaxLevel(): number {
    return Math.max(1, ...this.levels.map(({ Level }) => Level));
  }
  getIsMax(): boolean {
    return this.ClaimLevel >= this.getMaxLevel();
  }
}

/** A category's card, or a tag's tab. */
export class IllustratedCategoryItem implements Tagged {
  readonly IllustratedType: pb.ILLUSTRATED_TYPE;
  readonly IllustratedTag: pb.ILLUSTRATED_TAG;
  readonly UnlockTeamLevel: number;
  readonly ProgressData: IllustratedProgressData;

  constructor(row: ConfigRow<'IllustratedUnlock'>) {
    this.IllustratedType = row.IllustratedType;
    this.IllustratedTag = row.IllustratedTag;
    this.UnlockTeamLevel = row.UnlockTeamLevel;
    this.ProgressData = new IllustratedProgressData(row);
  }
  /** The items that fit and are visible at the team's level. */
  static listed(fits: (row: Tagged) => boolean): IllustratedCategoryItem[] {
    const rows = ConfigModule.getConfigAry('IllustratedUnlock') ?? [];
    return rows.filter(row => fits(row) && row.ShowTeamLevel <= teamLevel()).map(row => new IllustratedCategoryItem(row));
  }

  isLock(): boolean {
    return teamLevel() < this.UnlockTeamLevel;
  }
}

/** The data of the handbook's front page. */
export class IllustratedCategory {
  TotalProgress: number;
  /** The level of the last claimed reward; 0 for none. */
  TotalClaimLevel: number;
  readonly IllustratedCategoryItemList = IllustratedCategoryItem.listed(row => !row.IllustratedTag);
  private readonly levels = ConfigModule.getConfigAry('IllustratedTotalProgress') ?? [];

  constructor(reply: pb.GetIllustratedMainInfoRsp) {
    this.TotalProgress = reply.TotalProgress;
    this.TotalClaimLevel = reply.TotalClaimLevel;
    for (const info of reply.IllustratedProgresses) this.progressOf(info)?.initWithInfo(info);
  }

  progressOf(page: Tagged): IllustratedProgressData | undefined {
    return this.IllustratedCategoryItemList.find(item => sameTag(item, page))?.ProgressData;
  }
  get TargetProgress(): number {
    return this.getLevelProgress(this.TotalClaimLevel + 1);
  }
  /** The points that the reward of a level requires. */
  getLevelProgress(level: number): number {
    return (this.levels.find(({ Level }) => Level === level) ?? this.levels.at(-1))?.Progress ?? 1;
  }
  checkIsFinish(): boolean {
    return this.levels.at(-1)?.Level === this.TotalClaimLevel;
  }
  checkIsCanGet(): boolean {
    return !this.checkIsFinish() && this.TotalProgress >= this.TargetProgress;
  }
}
