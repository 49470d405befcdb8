import type { ReportViewType } from '#framework/lists/ReportViewType';
import { provide } from '#framework/services';
import { CommonRichReportData, type DragonNestLevel, type RichReport } from './CommonRichReportData';

declare module '#framework/services' {
  interface Services {
    ReportFactory: typeof ReportFactory;
  }
}

/** One report of a set. */
export interface ReportDetailItemConfig {
  /** Without it the report is empty. */
  info?: RichReport | null;
  targetServerName?: string;
  targetUserName?: string;
  tabName?: string;
  dragonNestConfig?: DragonNestLevel;
  commonBottomTipText?: string;
}

/** What a mode hands to `Utils.openReportDetailView`. */
export interface ReportDetailConfig {
  reportViewType: ReportViewType;
  /** The title of every report in the set. Without it they keep their own. */
  tittleName?: string;
  items: readonly (ReportDetailItemConfig | null | undefined)[];
}

export const ReportFactory = {
  create(item: ReportDetailItemConfig, tittleName?: string): CommonRichReportData {
    const report = new CommonRichReportData().init(item.info, item.targetServerName, item.targetUserName, item.tabName);
    report.dragonNestItemConfig = item.dragonNestConfig;
    report.commonBottomTipText = item.commonBottomTipText ?? '';
    if (tittleName) report.reportTittleText = tittleName;
    return report;
  },
};
provide('ReportFactory', () => ReportFactory);
