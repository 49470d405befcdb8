/*
 * Turns the server's replies about fights against the guild's boss into records for lists and for
 * a detailed view. The two list classes inherit one pooled list, so a new reply overwrites the
 * same record objects by index instead of making new ones. A record kept from an earlier reply may
 * therefore describe another fight later. The detailed report keeps its message as received and
 * wraps it in a config on request.
 */
import { ReportViewType } from '#framework/lists/ReportViewType';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import { Utility } from '#framework/util/Utility';
import { Utils } from '#framework/util/Utils';
import type { ReportDetailConfig } from '#modes/arena/reports/ReportFactory';
import { UserData } from '#player/UserData';
import { pb } from '#protocol/pb';
import { GuildBossDifficultInfoData } from './GuildBossDifficultInfoData';
import { PooledList } from './PooledList';

/**
 * Stands in where a message has no user. One object serves all records here, so it must stay
 * unchanged.
 */
const nobody = new pb.BriefUserInfo();

/** One fight in a list. */
export class BriefGuildBossReportInfoData {
  ReportID = '';
  Damage = 0;
  /** True if the player is banned. */
  IsBan = false;
  Power = 0;
  readonly user = new UserData();
  readonly difficulty = new GuildBossDifficultInfoData();
  private battleTime = 0;

  init(info: pb.BriefGuildBossReportInfo): void {
    this.ReportID = info.ReportID;
    this.Damage = info.Damage;
    this.IsBan = info.IsBan;
    this.Power = info.Power;
    // The record may have held another fight before. Skipping this call for a missing user would
    // leave the former player in it.
    this.user.init(info.UserInfo ?? nobody);
    this.difficulty.init(info.DifficultInfo);
    this.battleTime = info.BattleTime;
  }

  get DamageLabel(): string {
    return Utils.convertNumWithKeepCount(this.Damage);
  }
  getTimeLabel(): string {
    // A time of 0, as before the first reply, gives the fixed text.
    return this.battleTime > 0 ? Formatter.formatTimeStr(this.battleTime) : '00:00:00';
  }
}

class ReportList {
  protected readonly reports = new PooledList<pb.BriefGuildBossReportInfo, BriefGuildBossReportInfoData>(BriefGuildBossReportInfoData);

  /** In the server's order. */
  getReportList(): readonly BriefGuildBossReportInfoData[] {
    // This is the live array, which the next reply changes in place.
    return this.reports.records;
  }
}

/** The fights of one guild at one level. */
export class GuildBossRankReportInfoData extends ReportList {
  /** When the boss fell, in milliseconds; 0 while he lives. */
  private killTime = 0;

  initWithReportInfo(reply: pb.GetGuildBossGuildRankReportInfoRsp): this {
    this.reports.refill(reply.ReportInfo);
    // Seconds become milliseconds: 1700000000 gives 1700000000000. A 0 stays 0, which getKillLabel
    // reads as not defeated.
    this.killTime = reply.StruckDownTime * 1000;
    return this;
  }

  getKillLabel(): string {
    if (!this.killTime) return '';
    // The text takes day and time as separate parameters, so the same moment is formatted twice.
    const [day, time] = ['MM-DD', 'HH:mm:ss'].map(pattern => Utility.formatTime(this.killTime, pattern));
    return Formatter.formatText(languages.guild_boss_rank_damage_kill_tip, day, time);
  }
}

/** The fights of one player. */
export class GuildBossSelfRankReportInfoRspData extends ReportList {
  readonly user = new UserData();
  Power = 0;

  initWithReportInfo(reply: pb.GetGuildBossSelfRankReportInfoRsp): this {
    // The server may send the player only once, for all reports.
    for (const report of reply.ReportInfo) report.UserInfo = reply.UserInfo;
    // Must follow the loop above, since the records take over the user while they are refilled.
    this.reports.refill(reply.ReportInfo);
    this.user.init(reply.UserInfo ?? nobody);
    this.Power = reply.Power;
    return this;
  }
}

/** The detailed report of one fight. */
export class RichGuildBossReportInfoData {
  private info = new pb.RichGuildBossReportInfo();

  initWithMsg(info: pb.RichGuildBossReportInfo): this {
    this.info = info;
    return this;
  }

  getRichGuildBossReportInfoConfig(): ReportDetailConfig {
    const commonBottomTipText = new GuildBossDifficultInfoData(this.info.DifficultInfo).content;
    return { reportViewType: ReportViewType.boss_fight_type, items: [{ info: this.info, commonBottomTipText }] };
  }
}
