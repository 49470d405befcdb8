/*
 * Lists the player's fights by tab and opens the full report of one. Selecting a tab runs
 * `showView`, which shows the list kept for that tab or fetches it. Pressing a row's button calls
 * `onArenaReportItemClick`, which fetches the details and hands them to `openDetail`. The base
 * class holds this flow, while the subclasses supply the requests and the view for the details.
 * Both paths check a token after waiting, so an answer that is no longer wanted changes nothing on
 * screen.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import { Latest } from '#framework/async/Latest';
import { ReportViewType } from '#framework/lists/ReportViewType';
import { languages } from '#framework/text/languages';
import { Utils } from '#framework/util/Utils';
import type { UserData } from '#player/UserData';
import { pb } from '#protocol/pb';
import { onePress } from '#ui/helpers/onePress';
import { tell } from '#ui/helpers/tell';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import type { CommonListView } from '#ui/widgets/lists/CommonListView';
import type { TabGroup } from '#ui/widgets/tabs/TabGroup';
import { ArenaModule } from '../ArenaModule';
import { PeakArenaModule } from '../PeakArenaModule';
import { type BaseBriefArenaReportData, type BriefArenaReportData, BriefPeakArenaReportData } from './briefReports';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    ArenaReportView: ArenaReportView;
    PeakArenaReportView: PeakArenaReportView;
  }
}

/**
 * Index of the tab with the player's attacks. Any other index requests the fights in which the
 * player was attacked.
 */
const ATTACKS = 0;

/** The list of fight reports. One tab has the player's attacks, the other the attacks on the player. */
export abstract class ReportListView<Report extends BaseBriefArenaReportData> extends BaseUIComponent {
  listView!: Part<CommonListView<Report>>;
  tabGroup!: Part<TabGroup>;
  emptyRecordContent!: Part<Node>;
  /** The lists that have been fetched, by tab. */
  private readonly lists: (readonly Report[] | undefined)[] = [];
  /**
   * Gives each run of `showView` the token that tells it whether its result is still wanted.
   */
  private readonly loading = new Latest(this);

  /** Fetches a list. After a failure returns undefined, and the list is fetched again when its tab is next selected. */
  protected abstract fetchList(isAttacking: boolean): Promise<readonly Report[] | undefined>;
  /**
   * Null makes the view tell the player that the report does not exist.
   */
  protected abstract fetchDetail(id: number): Promise<pb.RichArenaReportInfo | null>;
  protected abstract openDetail(info: pb.RichArenaReportInfo, opponent: UserData | undefined): void;

  override onLoad(): void {
    this.listView.setParentView(this);
    this.tabGroup.onChanged = tab => void this.showView(tab);
  }

  override onShow(): void {
    this.tabGroup.SelectedIndex = ATTACKS;
  }

  /**
   * A property and not a method, because it holds the function that `onePress` returns. The rows
   * call it through the list's parent view, so it has to stay public.
   */
  readonly onArenaReportItemClick = onePress(async (report: Report) => {
    const token = this.getCancelToken();
    const info = await this.fetchDetail(report.arenaReportID);
    // Checked before either outcome, so that neither the details nor the message appears after
    // cancellation.
    if (token.isCancellationRequested) return;
    if (info) this.openDetail(info, report.targetUserData);
    else tell(languages.arena_report_detail_not_exist);
  });

  private async showView(tab: number): Promise<void> {
    const token = this.loading.begin();
    // The list and the empty notice are cleared before the wait, so that the previous tab's fights
    // don't stand under the new tab.
    this.listView.setDataSource(null);
    this.emptyRecordContent.active = false;
    // Fetches only if nothing is kept for this tab. An empty array counts as fetched, while
    // undefined does not and is requested again next time. The result is kept before the token is
    // checked, so a list that arrives after the player has moved to another tab is still there
    // when he returns.
    const reports = (this.lists[tab] ??= await this.fetchList(tab === ATTACKS));
    if (token.isCancellationRequested) return;
    // The list takes null for no data. The empty notice appears both for an empty list and for one
    // that could not be fetched.
    this.listView.setDataSource(reports ?? null);
    this.emptyRecordContent.active = !reports?.length;
  }
}

export class ArenaReportView extends ReportListView<BriefArenaReportData> {
  protected fetchList(isAttacking: boolean) {
    return ArenaModule.Instance.getArenaBriefReportListInfo(isAttacking);
  }
  protected fetchDetail(id: number) {
    return ArenaModule.Instance.getArenaRichReportInfo(id);
  }
  protected openDetail(info: pb.RichArenaReportInfo, opponent: UserData | undefined): void {
    void GameViewCtrl.Instance.showArenaReportDetailView(pb.ARENA_TYPE.ARENA_TYPE_NORMAL, info, opponent);
  }
}

/** The season id that means the current season in requests. */
const CURRENT_SEASON = 0;

export class PeakArenaReportView extends ReportListView<BriefPeakArenaReportData> {
  protected async fetchList(isAttacking: boolean) {
    // These entries come as server data and are wrapped for the rows below, whereas the normal
    // arena's list is passed on just as its module returns it.
    const entries = await PeakArenaModule.Instance.getArenaBriefReportListInfo(CURRENT_SEASON, isAttacking);
    return entries?.map(entry => new BriefPeakArenaReportData(entry)) ?? [];
  }
  protected fetchDetail(id: number) {
    return PeakArenaModule.Instance.getArenaRichReportInfo(CURRENT_SEASON, id);
  }
  /**
   * Uses the shared report view with a set of one report. That view gets the opponent's server and
   * name as texts, not as a `UserData`.
   */
  protected openDetail(info: pb.RichArenaReportInfo, opponent: UserData | undefined): void {
    Utils.openReportDetailView({
      reportViewType: ReportViewType.users_fight_type,
      items: [{ info, targetServerName: opponent?.getRegionShortName(), targetUserName: opponent?.Name }],
    });
  }
}
