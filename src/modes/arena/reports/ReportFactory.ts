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
  /** The server's report. If it is missing, the view shows an empty one. */
  info?: RichReport | null;
  targetServerName?: string;
  targetUserName?: string;
  tabName?: string;
  dragonNestConfig?: DragonNestLevel;
  commonBottomTipText?: string;
}

/** The argument of `Utils.openReportDetailView`. */
export interface ReportDetailConfig {
  reportViewType: ReportViewType;
  /** The title for all reports of the set. If it is missing, each report keeps its default title. */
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
