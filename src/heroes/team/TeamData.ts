import { BaseData, BaseDataProperty } from '#framework/base/BaseData';
import { EventManager } from '#framework/bus/EventManager';
import { ConfigModule, type ConfigRow } from '#framework/config/ConfigModule';
import { EventEnum } from '#framework/lists/EventEnum';
import { PropMaxModule } from '#items/props/PropMaxModule';
import { PropModule } from '#items/props/PropModule';
import { pb } from '#protocol/pb';
import type { HeroData } from './HeroData';

/** What the level of the player's team brings with it. */
export class TeamData extends BaseData {
  readonly TeamLevel = new BaseDataProperty(0);
  /** Of the heroes that are lined up. */
  readonly StartingPowerVal = new BaseDataProperty(0);
  /** The most heroes in a line-up. */
  readonly StartingMax = new BaseDataProperty(0);
  /** Stand-in until heroes are kept. */
  readonly OwnHeroAry: readonly object[] = [];
  /** Stand-ins until there are heroes. */
  readonly StartingHeroAry: HeroData[] = [];
  readonly StartingHeroMap = new Map<number, HeroData>();
  readonly IsCounterattackUnlocked = true;
  private readonly exp = new BaseDataProperty(0);
  private lastLevel = 0;
  private row: ConfigRow<'TeamLevel'> | undefined;

  init(info: pb.RichTeamInfo): void {
    this.lastLevel = info.Level;
    this.takeRow(info.Level);
    this.TeamLevel.Value = info.Level;
    this.StartingMax.Value = info.StartingMax;
    this.StartingPowerVal.Value = info.StartHeroInfos.reduce((sum, hero) => sum + (hero.BriefHeroInfo?.Power ?? 0), 0);
  }
  syncTeamLevel(level: number): void {
    const { Value: former } = this.TeamLevel;
    if (level === former) return;
    this.lastLevel = former;
    this.takeRow(level);
    this.TeamLevel.Value = level;
    if (level > former) EventManager.Instance.emit(EventEnum.TEAM_LEVEL_CHANGED, level);
  }

  /** Before its latest change. */
  getLastTeamLevel(): number {
    return this.lastLevel;
  }
  get TeamExp(): BaseDataProperty<number> {
    this.exp.Value = PropModule.Instance.getConsumePropCount(pb.PROP_ID.PROP_ID_EXP);
    return this.exp;
  }
  /** Experience needed for the next level. */
  get NextTeamLevelExp(): number {
    return this.row?.Exp ?? 0;
  }
  get MaxMeat(): number {
    return this.row?.MaxMeat ?? 0;
  }
  get MaxWood(): number {
    return this.row?.MaxWood ?? 0;
  }
  get MaxMine(): number {
    return this.row?.MaxMine ?? 0;
  }
  /** Stand-in: nothing bars the team from its next level yet. */
  isAbleToShowLevelBreak(): boolean {
    return false;
  }

  private takeRow(level: number): void {
    this.row = ConfigModule.getConfigAry('TeamLevel')?.find(row => row.Level === level) ?? this.row;
    PropMaxModule.Instance.updateMax(this.MaxMeat, this.MaxWood, this.MaxMine);
  }
}
