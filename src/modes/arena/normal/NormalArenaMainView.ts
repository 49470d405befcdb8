/*
 * Draws the normal arena's page from the module's data and sends the player's refreshes and
 * attacks to the module. `refreshView` draws the whole page, including the season pop-up and the
 * countdown. `showStanding` and `showTargets` redraw just their own part, so a new line-up, a
 * refresh or an attack leaves the rest alone. Both read `data` at the time of the call, so new
 * values must be stored there before they run.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import { GameTime } from '#framework/clock/GameTime';
import { TimeFormatType } from '#framework/text/CommonConst';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import type { SelectTeamResult } from '#heroes/team/lineUp/BaseSelectTeamView';
import { pb } from '#protocol/pb';
import { onePress } from '#ui/helpers/onePress';
import type { BaseButton } from '#ui/views/BaseButton';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import type { CDTimerView } from '#ui/widgets/CDTimerView';
import type { CommonListView } from '#ui/widgets/lists/CommonListView';
import type { CommonCostItem } from '#ui/widgets/props/CommonCostItem';
import type { ArenaHeroItem } from '../ArenaHeroItem';
import { ArenaModule } from '../ArenaModule';
import { ArenaPage, type PageTraits } from '../ArenaPage';
import type { ArenaTargetData } from '../data/records';
import { PeakArenaModule } from '../PeakArenaModule';
import { dayTab, seasonTab } from '../rewards/arenaTabs';

/** The normal arena's page: the top three, the player's standing and the opponents on offer. */
export class NormalArenaMainView extends ArenaPage<ArenaTargetData> {
  time!: Part<CDTimerView>;
  shopBtn!: Part<BaseButton>;
  topHeroItems!: Part<readonly ArenaHeroItem[]>;
  rankText!: Part<Label>;
  winRateText!: Part<Label>;
  scoreText!: Part<Label>;
  powerText!: Part<Label>;
  refreshBtn!: Part<BaseButton>;
  freeRefreshBtn!: Part<BaseButton>;
  refreshCostItem!: Part<CommonCostItem>;
  targetListView!: Part<CommonListView<ArenaTargetData>>;
  /** Shown while the peak arena has a season. */
  peakTipText!: Part<Node>;

  private readonly data = ArenaModule.Instance.Data;
  protected readonly traits: PageTraits = {
    module: ArenaModule.Instance,
    currency: 'Arena',
    lineUpMap: pb.MAP_TYPE.MAP_TYPE_ARENA,
    lineUpTitle: languages.arena_select_team_tittle,
    enemyPosTable: 'ArenaEnemyHeroUnit',
  };

  override onLoad(): void {
    super.onLoad();
    const views = GameViewCtrl.Instance;
    // One handler serves both buttons. `showTargets` keeps just one of them visible, and the
    // handler works out for itself whether the refresh is free.
    const refresh = onePress(() => this.onRefreshBtnClick());
    this.targetListView.setParentView(this);
    this.refreshBtn.addClick(refresh);
    this.freeRefreshBtn.addClick(refresh);
    this.rankBtn.addClick(() => views.showRankMainView({ rankType: pb.USER_RANK_TYPE.USER_RANK_TYPE_ARENA }));
    this.shopBtn.addClick(() => views.showBlackMarketView());
    this.reportBtn.addClick(() => views.showArenaReportView());
    this.rewardBtn.addClick(() => views.showCommonRankRewardView({ items: [dayTab(this.data), seasonTab(this.data)] }));
  }

  onAttackTarget(target: ArenaTargetData): void {
    void this.attack(target);
  }

  protected refreshView(): void {
    const { lastSeasonResultData: result, seasonEndTime, topArenaRankDatas } = this.data;
    // Not awaited, so the page is drawn at once and the tip follows when the answer arrives.
    void this.hintAtPeakArena();
    if (result && this.isNewResult(result.lastSeasonID)) void GameViewCtrl.Instance.showArenaSeasonRewardView(result);
    if (seasonEndTime > GameTime.getGameTime())
      this.time.init(seasonEndTime, TimeFormatType.AUTO_THIRD, languages.arena_season_time, undefined, this.showAgain);
    // Records and items are paired by index. With three items, a fourth record would find none at
    // index 3 and be skipped.
    for (const [i, top] of topArenaRankDatas.entries()) this.topHeroItems[i]?.show(top);
    this.showStanding();
    // `onRefreshBtnClick` asks this item whether the player can pay, so it needs its price before
    // the first tap.
    this.refreshCostItem.init(this.data.getRefreshTargetCost(), false);
    this.showTargets();
  }

  private async hintAtPeakArena(): Promise<void> {
    // Taken before the wait, so that a page closed in the meantime is recognised and its node left
    // untouched.
    const token = this.getCancelToken();
    const hasStarted = await PeakArenaModule.Instance.peakSeasonIsStart();
    if (!token.isCancellationRequested) this.peakTipText.active = hasStarted;
  }

  private showStanding(): void {
    const own = this.data.selfArenaRankData;
    if (!own) return;
    // A rank of 0 is falsy and gives way to the text for unlisted players, while rank 15 is shown
    // as 15.
    this.rankText.string = Formatter.formatText(languages.common_rank_name, own.rankIndex || languages.rank_not_onlist);
    this.winRateText.string = Formatter.formatText(languages.common_win_rate_name, own.getWinRateLabel());
    this.scoreText.string = String(own.rankPoint);
    this.powerText.string = String(own.power);
  }

  private showTargets(): void {
    const isFree = this.data.freeRefreshTimes > 0;
    this.targetListView.setDataSource(this.data.arenaTargetDatas);
    this.freeRefreshBtn.node.active = isFree;
    this.refreshBtn.node.active = !isFree;
  }

  private async onRefreshBtnClick(): Promise<void> {
    const isFree = this.data.freeRefreshTimes > 0;
    // The price matters only without a free refresh: with 1 left, `isEnough` isn't even asked;
    // with 0 left, it decides.
    if (this.data.isResetIng() || !(isFree || this.refreshCostItem.isEnough())) return;
    if ((await ArenaModule.Instance.refreshArenaTarget(isFree)) && this.isValid) this.showTargets();
  }

  /**
   * The base class finishes first, so the standing is drawn with whatever the new line-up has
   * changed in the data.
   */
  protected override async setSelectTeam(selection: SelectTeamResult): Promise<void> {
    await super.setSelectTeam(selection);
    if (this.isValid) this.showStanding();
  }

  protected async startAttack(target: ArenaTargetData): Promise<void> {
    const reply = await ArenaModule.Instance.startAttackArenaTarget(target, this.data.freeAttackTimes > 0);
    if (!reply) return;
    // The order of the two conditions matters: the new opponents are stored even if the page is
    // gone by now, and only the drawing needs a living page.
    if (this.data.setArenaTargetDatas(reply.NewArenaTargetInfos) && this.isValid) this.showTargets();
    await this.enterFight(reply.MapID);
  }
}
