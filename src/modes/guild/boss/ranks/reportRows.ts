/*
 * Draws the rows that list single fights, for a guild's level and for one player. Both kinds share
 * the damage, the time and a button that fetches the detailed report, and each adds its own
 * labels. The button uses the report that the row was last given.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import { BaseComponent } from '#framework/base/BaseComponent';
import { Utils } from '#framework/util/Utils';
import { onePress } from '#ui/helpers/onePress';
import type { BaseButton } from '#ui/views/BaseButton';
import type { CommonHeadIcon } from '#ui/widgets/props/CommonHeadIcon';
import type { BriefGuildBossReportInfoData } from '../data/reports';
import { GuildBossModule } from '../GuildBossModule';

/** Opens the detailed report of a fight. All rows share it, so that only one report opens at a time. */
const openReport = onePress(async ({ ReportID, user }: BriefGuildBossReportInfoData) => {
  // The request needs the player's role ID besides the report ID.
  const report = await GuildBossModule.Instance.getGuildBossRichReportInfo(ReportID, user.RoleID);
  // Without a reply, undefined is passed on in place of the report's configuration.
  Utils.openReportDetailView(report?.getRichGuildBossReportInfoConfig());
});

/** A fight in a list, with a button for its detailed report. */
class ReportRow extends BaseComponent {
  /** Shades every second row. */
  floor!: Part<Node>;
  damageLabel!: Part<Label>;
  timeLabel!: Part<Label>;
  detailBtn!: Part<BaseButton>;
  private report: BriefGuildBossReportInfoData | undefined;

  override onLoad(): void {
    // Does nothing until the row has been given a fight.
    this.detailBtn.addClick(() => this.report && openReport(this.report));
  }

  /**
   * Stores the report for the button as well as showing it, so subclasses call it each time a row
   * is bound.
   */
  protected show(report: BriefGuildBossReportInfoData, isShaded: boolean): void {
    this.report = report;
    this.floor.active = isShaded;
    this.damageLabel.string = report.DamageLabel;
    this.timeLabel.string = report.getTimeLabel();
  }
}

export class GuildBossRankDamageItemView extends ReportRow {
  headIcon!: Part<CommonHeadIcon>;
  userNameLabel!: Part<Label>;
  serverNameLabel!: Part<Label>;
  powerLabel!: Part<Label>;
  banImage!: Part<Node>;

  onBindItem(index: number, report: BriefGuildBossReportInfoData): void {
    // Indexes start at 0, so the second, fourth and sixth rows are shaded here.
    this.show(report, index % 2 === 1);
    this.headIcon.showWithUserData(report.user);
    this.userNameLabel.string = report.user.Name;
    this.serverNameLabel.string = report.user.ServerName;
    this.powerLabel.string = String(report.Power);
    this.banImage.active = report.IsBan;
  }
}

export class GuildBossMyselfDetailItemView extends ReportRow {
  diffLabel!: Part<Label>;

  onBindItem(index: number, report: BriefGuildBossReportInfoData): void {
    // The opposite of the other list: the first, third and fifth rows are shaded.
    this.show(report, index % 2 === 0);
    this.diffLabel.string = report.difficulty.content;
  }
}
