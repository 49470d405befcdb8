/*
 * Fills the rows in the lists of past fights. The base row shows the result and the opponent, and
 * keeps the bound report so that the details button can pass it to the view that owns the list.
 * The subclasses first let the base row do its part, then add the change in points, or the server,
 * time and change in rank.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { ListRow } from '#engine/widgets/listRow';
import type { ListView } from '#engine/widgets/listView';
import { BaseComponent } from '#framework/base/BaseComponent';
import { formatTime } from '#framework/text/utilityTexts';
import type { BaseButton } from '#ui/views/BaseButton';
import type { CommonHeadIcon } from '#ui/widgets/props/CommonHeadIcon';
import { type RankChange, showPointChange, showRankChange } from '../changes';
import type { BaseBriefArenaReportData, BriefArenaReportData, BriefPeakArenaReportData } from './briefReports';
import type { ReportListView } from './listViews';

/** A fight in the list: the opponent, the result and a button for the details. */
abstract class ReportItem<Report extends BaseBriefArenaReportData> extends BaseComponent implements ListRow<Report> {
  winBg!: Part<Node>;
  loseBg!: Part<Node>;
  winImg!: Part<Node>;
  loseImg!: Part<Node>;
  headIcon!: Part<CommonHeadIcon>;
  userName!: Part<Label>;
  detailBtn!: Part<BaseButton>;
  list?: ListView<Report>;
  /**
   * Replaced at each binding. The click handler is added only once, so it has to read the report
   * from here when it is pressed.
   */
  private currentReportData: Report | undefined;

  override onLoad(): void {
    this.detailBtn.addClick(() => {
      // Does nothing before the first binding or without a list. The view's handler is
      // asynchronous, and its promise is deliberately not awaited.
      if (this.currentReportData) void this.list?.getParentView<ReportListView<Report>>().onArenaReportItemClick(this.currentReportData);
    });
  }

  onBindItem(_index: number, report: Report): void {
    // The assignment yields the report itself, so this line both keeps it for the button and
    // unpacks it.
    const { isWin, targetUserData: opponent } = (this.currentReportData = report);
    // All four nodes are set for either result, so a row that is bound again shows nothing of its
    // former report.
    this.winBg.active = this.winImg.active = isWin;
    this.loseBg.active = this.loseImg.active = !isWin;
    // The icon is hidden through `visible` on its node when there is no opponent to show.
    this.headIcon.node.visible = !!opponent;
    this.headIcon.showWithUserData(opponent);
    this.userName.string = opponent?.Name ?? '';
  }
}

export class ArenaReportItem extends ReportItem<BriefArenaReportData> {
  scoreText!: Part<Label>;

  override onBindItem(index: number, report: BriefArenaReportData): void {
    super.onBindItem(index, report);
    showPointChange(this.scoreText, report.resultRankPoint);
  }
}

export class PeakArenaReportItem extends ReportItem<BriefPeakArenaReportData> {
  serverName!: Part<Label>;
  reportTimeText!: Part<Label>;
  rankChange!: Part<RankChange>;

  override onBindItem(index: number, report: BriefPeakArenaReportData): void {
    super.onBindItem(index, report);
    this.serverName.string = report.targetUserData?.getRegionShortName() ?? '';
    // `reportTime` is in seconds, and the factor 1000 makes it milliseconds.
    this.reportTimeText.string = formatTime(report.reportTime * 1000, 'MM/DD HH:mm');
    // Only the player's own ranks are shown here, not the opponent's.
    showRankChange(this.rankChange, report.preRankIndex, report.afterRankIndex);
  }
}
