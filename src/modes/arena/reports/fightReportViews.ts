/*
 * Shows a fight as two columns, the player's and the opponent's, with one figure per hero at a
 * time. Selecting a tab does not give the list new data: it rewrites the column titles and emits
 * an event with the tab's index, on which the loaded rows switch their figure. Rows that are bound
 * later ask for the tab and for `maxima` through the list's parent view. The subclasses supply the
 * report and choose the event.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import { PlayerModule } from '#player/PlayerModule';
import type { UserData } from '#player/UserData';
import type { pb } from '#protocol/pb';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import type { CommonListView } from '#ui/widgets/lists/CommonListView';
import type { TabGroup } from '#ui/widgets/tabs/TabGroup';
import { type CommonReportDetailData, CommonRichReportData, type HeroStats } from './CommonRichReportData';
import type { ReportRowOwner, ReportTabEvent } from './detailRows';
import { battleTimeText, reportDateText } from './reportTexts';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    ArenaReportDetailView: ArenaReportDetailView;
    CommonReportDetailView: CommonReportDetailView;
  }
}

/** The header of one side's column. */
export interface ReportSide {
  readonly tittle: Label;
  readonly win: Node;
  readonly lose: Node;
  readonly serverName: Label;
  readonly userName: Label;
}

/** The report of a fight between two players, with a tab for each figure. */
export abstract class FightReportView extends BaseUIComponent implements ReportRowOwner {
  tabGroup!: Part<TabGroup>;
  listView!: Part<CommonListView<CommonReportDetailData>>;
  self!: Part<ReportSide>;
  target!: Part<ReportSide>;
  dateText!: Part<Label>;
  battleTime!: Part<Label>;
  maxima: HeroStats = [0, 0, 0];
  /**
   * Has to be the same event as the `tabEvent` of the rows in this view's list, or they keep the
   * old figure when the tab changes.
   */
  protected abstract readonly tabEvent: ReportTabEvent;

  override onLoad(): void {
    // Rows look up their owner through the list, and they stay unfilled if they find none.
    this.listView.setParentView(this);
    this.tabGroup.onChanged = tab => this.onTabGroupChanged(tab);
  }

  /**
   * Rows call this while they are bound, so a row that comes into use after a tab change starts
   * with the right figure.
   */
  getTabGroupIndex(): number {
    return this.tabGroup.SelectedIndex;
  }

  protected showReport(report: CommonRichReportData): void {
    // The report has no names for the player's own side, so these come from the player's current
    // data.
    const player = PlayerModule.Instance.Data;
    showSide(this.self, report.isWin, player.getRegionShortName(), player.Name);
    // `isWin` is from the player's point of view, so it is negated for the opponent. There is no
    // draw: one side always shows the win node and the other the lose node.
    showSide(this.target, !report.isWin, report.targetServerName, report.targetUserName);
    this.dateText.string = reportDateText(report.reportTime);
    this.battleTime.string = battleTimeText(report.battleTime);
    // Set before the list gets its data, because the length of a bar is the hero's figure divided
    // by this maximum.
    this.maxima = report.maxima;
    this.listView.setDataSource(report.itemDatas);
    // The column titles are written only in the tab callback, so selecting a tab is a part of
    // filling the view.
    this.tabGroup.SelectedIndex = 0;
  }

  private onTabGroupChanged(tab: number): void {
    // Tab 1 reads the text `arena_report_tittle_top_1`. The order of these texts has to match that
    // of `HeroStats`, since rows use the same index to pick their figure.
    const pattern = languages[`arena_report_tittle_top_${tab}`];
    this.self.tittle.string = Formatter.formatText(pattern, languages.common_battle_mine);
    this.target.tittle.string = Formatter.formatText(pattern, languages.common_battle_target);
    EventManager.Instance.emit(this.tabEvent, tab);
  }
}

function showSide(side: ReportSide, hasWon: boolean, server: string, name: string): void {
  side.win.active = hasWon;
  side.lose.active = !hasWon;
  side.serverName.string = server;
  side.userName.string = name;
}

export class ArenaReportDetailView extends FightReportView {
  protected readonly tabEvent = EventEnum.ARENA_REPORT_DETAIL_ITEM_CHANGED;

  /**
   * The opponent is passed separately because the names are not taken from `info`. Without him,
   * his server and name stay empty strings.
   */
  override onShow(_arenaType: pb.ARENA_TYPE, info: pb.RichArenaReportInfo, opponent?: UserData): void {
    this.showReport(new CommonRichReportData().init(info, opponent?.getRegionShortName(), opponent?.Name));
  }
}

export class CommonReportDetailView extends FightReportView {
  protected readonly tabEvent = EventEnum.COMMON_REPORT_DETAIL_ITEM_CHANGED;

  /** Shows the first report only. */
  override onShow(reports?: readonly CommonRichReportData[]): void {
    // A missing or empty set leaves the view as it is.
    if (reports?.[0]) this.showReport(reports[0]);
  }
}
