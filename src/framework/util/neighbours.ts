import type { GameNetService } from '#net/GameNetService';
import type { ReportViewType } from '../lists/ReportViewType';

/**
 * What `Utils` asks of rooms that stand later. Whoever builds one of them takes its entry over: the type then comes from the real thing.
 */
declare module '../services' {
  interface Services {
    GameNetService: GameNetService;
    /** Makes the record that the report views show. */
    ReportFactory: { create(item: ReportItem, tittleName?: string): unknown };
  }
}

/** One tab of a report. */
export interface ReportItem {
  info: unknown;
  targetServerName?: string;
  targetUserName?: string;
  tabName?: string;
  dragonNestConfig?: unknown;
  commonBottomTipText?: string;
}
export interface ReportRequest {
  reportViewType: ReportViewType;
  /** For every report of the set; without it they keep their own. */
  tittleName?: string;
  items: readonly (ReportItem | null | undefined)[];
}
