/*
 * Shows a set of finished reports one at a time, filling the title, date, duration, hero list and
 * bottom tip from the report of the selected tab. `onShow` stores the set and selects the first
 * tab; the tab group's callback, connected in `onLoad`, does the filling. Rows read `maxima`
 * through the list's parent view, so it has to belong to the same report as the rows being bound.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import { pb } from '#protocol/pb';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import type { CommonListView } from '#ui/widgets/lists/CommonListView';
import type { TabGroup } from '#ui/widgets/tabs/TabGroup';
import type { CommonReportDetailData, CommonRichReportData, DragonNestLevel, HeroStats } from './CommonRichReportData';
import { battleTimeText, reportDateText } from './reportTexts';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    CommonReportBossDetailView: CommonReportBossDetailView;
  }
}

/** The report of a fight against a boss, hero by hero. If there are several reports, each has a tab. */
export class CommonReportBossDetailView extends BaseUIComponent {
  tittleText!: Part<Label>;
  listView!: Part<CommonListView<CommonReportDetailData>>;
  dateText!: Part<Label>;
  battleTime!: Part<Label>;
  tabGroup!: Part<TabGroup>;
  commonBottomTipText!: Part<Label>;
  emptyReportTip!: Part<Node>;
  maxima: HeroStats = [0, 0, 0];
  private currentReportDatas: readonly CommonRichReportData[] = [];

  override onLoad(): void {
    this.listView.setParentView(this);
    this.tabGroup.onChanged = index => this.onTabChanged(index);
  }

  override onShow(reports?: readonly CommonRichReportData[]): void {
    if (!reports?.length) return;
    // Stored before a tab is selected, because the tab callback takes its report from here.
    this.currentReportDatas = reports;
    if (reports.length > 1)
      this.tabGroup.getButtons().forEach((tab, i) => {
        // With two reports, buttons 0 and 1 are shown; further buttons are hidden and their text
        // is emptied.
        tab.setNodeActive(i < reports.length);
        tab.setBtnText(reports[i]?.tabName ?? '');
      });
    this.tabGroup.SelectedIndex = 0;
  }

  private onTabChanged(index: number): void {
    const report = this.currentReportDatas[index];
    // A tab without a report leaves the previous content in place.
    if (!report) return;
    this.tittleText.string = report.reportTittleText;
    // A time of 0, as in a report built without server data, gives an empty text instead of a date
    // in 1970.
    this.dateText.string = report.reportTime > 0 ? reportDateText(report.reportTime) : '';
    this.battleTime.string = report.battleTime > 0 ? battleTimeText(report.battleTime) : '';
    // Set before the list gets its data, since rows scale their bars by it while they are bound.
    this.maxima = report.maxima;
    this.emptyReportTip.active = !report.itemDatas.length;
    this.listView.setDataSource(report.itemDatas);
    this.listView.scrollToHead();
    // An empty tip falls through to the text for the level.
    this.commonBottomTipText.string = report.commonBottomTipText || levelText(report.dragonNestItemConfig);
  }
}

/**
 * An endless level has a name without a number. Other levels show their index if it is above 0,
 * and without a level the text is empty.
 */
function levelText(level: DragonNestLevel | undefined): string {
  if (level?.levelType === pb.DRAGON_NEST_LEVEL_TYPE.DRAGON_NEST_LEVEL_TYPE_ENDLESS) return languages.dragon_nest_diff_inf_name;
  return level && level.levelIndex > 0 ? Formatter.formatText(languages.dragon_nest_diff_normal_name, level.levelIndex) : '';
}
