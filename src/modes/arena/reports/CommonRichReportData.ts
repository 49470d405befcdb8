import { languages } from '#framework/text/languages';
import type { pb } from '#protocol/pb';
import { CommonHeroIconData } from '#ui/widgets/props/CommonHeroIconData';

type HeroReports = readonly (pb.HeroReportInfo | null | undefined)[];

/** A report from the server. It has either two sides, or only the player's heroes in `HeroInfos`. */
export interface RichReport {
  /** The fight's duration in seconds. */
  readonly BattleTime: number;
  /** When the fight ended (Unix seconds). */
  readonly ReportTime: number;
  readonly IsWin?: boolean;
  readonly SelfHeroInfos?: HeroReports;
  readonly TargetHeroInfos?: HeroReports;
  readonly HeroInfos?: HeroReports;
}

export interface DragonNestLevel {
  readonly levelType: pb.DRAGON_NEST_LEVEL_TYPE;
  readonly levelIndex: number;
}

/** Damage dealt, healing done and damage taken, in the order of the tabs that show them. */
export type HeroStats = readonly [dealt: number, healed: number, taken: number];

export class CommonRichReportHeroData {
  readonly heroIconData: CommonHeroIconData;
  readonly stats: HeroStats;

  constructor({ HeroInfo, TotalDamage, TotalHealing, TotalDamageTaken }: pb.HeroReportInfo) {
    this.heroIconData = new CommonHeroIconData(HeroInfo);
    this.stats = [TotalDamage, TotalHealing, TotalDamageTaken];
  }
}

/** A row of a report: the heroes of both sides who had the same place. */
export interface CommonReportDetailData {
  readonly selfReportData?: CommonRichReportHeroData;
  readonly targetReportData?: CommonRichReportHeroData;
}

/** The report of one fight, with the stats of each hero. */
export class CommonRichReportData {
  itemDatas: readonly CommonReportDetailData[] = [];
  battleTime = 0;
  reportTime = 0;
  isWin = false;
  /** The highest stats of any hero on either side. */
  maxima: HeroStats = [0, 0, 0];
  targetServerName = '';
  targetUserName = '';
  tabName = '';
  reportTittleText = languages.common_battle_detail_name;
  dragonNestItemConfig: DragonNestLevel | undefined;
  commonBottomTipText = '';

  init(info: RichReport | null | undefined, targetServerName?: string, targetUserName?: string, tabName?: string): this {
    this.targetServerName = targetServerName || this.targetServerName;
    this.targetUserName = targetUserName || this.targetUserName;
    this.tabName = tabName || this.tabName;
    if (!info) return this;
    if (info.SelfHeroInfos || info.TargetHeroInfos) this.setItemDatas(info.SelfHeroInfos, info.TargetHeroInfos);
    else this.setItemDatas(info.HeroInfos);
    this.battleTime = info.BattleTime;
    this.reportTime = info.ReportTime;
    this.isWin = !!info.IsWin;
    return this;
  }

  /** Pairs the heroes of both sides by index. A missing hero leaves a gap. */
  private setItemDatas(own: HeroReports = [], theirs: HeroReports = []): void {
    this.itemDatas = Array.from({ length: Math.max(own.length, theirs.length) }, (_, i) => ({
      selfReportData: this.getItemData(own[i]),
      targetReportData: this.getItemData(theirs[i]),
    }));
  }

  private getItemData(report: HeroReports[number]): CommonRichReportHeroData | undefined {
    if (!report) return undefined;
    const hero = new CommonRichReportHeroData(report);
    const most = (i: number): number => Math.max(this.maxima[i], hero.stats[i]);
    this.maxima = [most(0), most(1), most(2)];
    return hero;
  }
}
