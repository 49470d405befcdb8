/*
 * Draws the peak arena from the data of `PeakArenaModule` and carries out the challenges made on
 * it. `refreshView` adds the listeners, lets `showSeason` apply what `layoutOf` returns for the
 * current status, and then decides whether the news can be told yet. An accepted attack stores the
 * rank held before it in `data.selfLastRank`; `tellChanges` later compares that with the new rank
 * and sets it back to 0, so 0 means that no fight is waiting for its news. A refusal, except for a
 * closed arena, leads through `reload`, which draws the season again without news.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import { GameTime } from '#framework/clock/GameTime';
import { EventEnum } from '#framework/lists/EventEnum';
import { ResourceConst } from '#framework/lists/ResourceConst';
import { TimeFormatType } from '#framework/text/CommonConst';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import { GameMapManager } from '#map/GameMapManager';
import { pb } from '#protocol/pb';
import { askPlayer } from '#ui/helpers/askPlayer';
import { tell } from '#ui/helpers/tell';
import { RedDotEnum } from '#ui/lists/RedDotEnum';
import { MenuViewManager } from '#ui/menu/MenuViewManager';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import type { CDTimerView } from '#ui/widgets/CDTimerView';
import type { RedDotItemView } from '#ui/widgets/redDots/RedDotItemView';
import { ArenaPage, type PageTraits } from '../ArenaPage';
import type { PeakArenaUserRankData } from '../data/peakRecords';
import { PeakArenaModule } from '../PeakArenaModule';
import { seasonTab } from '../rewards/arenaTabs';
import type { PeakLadder } from './PeakLadder';
import { layoutOf } from './statusLayout';

const { ERR_CODE } = pb;
const REPORT_DOT = RedDotEnum.RED_DOT_TYPE_PEAK_ARENA_BE_FIGHTED_REPORT_ICON;
/** The most attacks on the player that toasts report. */
const MAX_ATTACK_TOASTS = 2;
/** Seconds between two toasts. */
const TOAST_GAP = 0.6;

/**
 * Maps refusal codes to keys of `languages`, so the text itself is looked up when it is needed.
 * The key type includes undefined because a reply may lack its head; such a lookup finds nothing.
 */
const refusalTexts = new Map<number | undefined, string>([
  [ERR_CODE.ERR_CODE_PEAK_ARENA_IS_LOCK, 'peak_arena_target_lock_tip'],
  [ERR_CODE.ERR_CODE_PEAK_ARENA_RANK_NOT_MATCH, 'peak_arena_target_rank_changed_tip'],
  [ERR_CODE.ERR_CODE_PEAK_ARENA_CLOSE, 'peak_arena_close_tip'],
]);

/** The peak arena's page. The season's status determines which part of the ladder is visible. */
export class PeakArenaMainView extends ArenaPage<PeakArenaUserRankData> {
  timer!: Part<CDTimerView>;
  ladder!: Part<PeakLadder>;
  reportRedDot!: Part<RedDotItemView>;
  /** Explains how to qualify for the ladder. */
  tipNode!: Part<Node>;
  noticeBarParent!: Part<Node>;
  nextRankTipNode!: Part<Node>;
  nextRankTip!: Part<Label>;

  private readonly data = PeakArenaModule.Instance.Data;
  /** True once the page has been drawn since it was last enabled. */
  private isDrawn = false;
  protected readonly traits: PageTraits = {
    module: PeakArenaModule.Instance,
    currency: 'PeakArena',
    lineUpMap: pb.MAP_TYPE.MAP_TYPE_PEAK_ARENA,
    lineUpTitle: languages.peak_arena_select_team_tittle,
    enemyPosTable: 'PeakArenaEnemyHeroUnit',
  };

  override onLoad(): void {
    super.onLoad();
    const views = GameViewCtrl.Instance;
    const board = { rankType: pb.USER_RANK_TYPE.USER_RANK_TYPE_ARENA, rankSvrType: pb.USER_RANK_SRV_TYPE.USER_RANK_SRV_TYPE_COSSVR };
    // Before the first drawing `isDrawn` is false, and a tap on this button or the reward button
    // does nothing.
    this.rankBtn.addClick(() => this.isDrawn && views.showRankMainView(board));
    this.rewardBtn.addClick(() => this.isDrawn && views.showCommonRankRewardView({ items: [seasonTab(this.data)] }));
    this.reportBtn.addClick(() => {
      void views.showPeakArenaReportView();
      RedDotModule.Instance.cleanRedDot(REPORT_DOT);
    });
    RedDotModule.Instance.bindingWithRedDotItemView(REPORT_DOT, this.reportRedDot);
  }

  override onEnable(): void {
    super.onEnable();
    MenuViewManager.Instance.attachNoticeBarTo(this.noticeBarParent);
    RedDotModule.Instance.cleanRedDot(RedDotEnum.RED_DOT_TYPE_PEAK_ARENA_CAN_FIGHT);
  }

  override onDisable(): void {
    super.onDisable();
    // Makes the next `refreshView` count as a new visit, which scrolls the ladder again and tells
    // the news.
    this.isDrawn = false;
    // Counterpart of the `addEvent` calls in `refreshView`, which run again when the page is next
    // drawn.
    this.offEvent();
    this.timer.stopTime();
    MenuViewManager.Instance.attachNoticeBarToMainMenu();
  }

  protected refreshView(): void {
    // Must be read before `isDrawn` is set two lines below, or no drawing would ever count as new.
    const isNew = !this.isDrawn;
    this.ladder.staysInPlace = !isNew;
    this.isDrawn = true;
    this.addEvent(EventEnum.PEAK_ARENA_TARGET_ITEM_FIGHT_BTN_CLICK, this.onFightRequest);
    this.addEvent(EventEnum.PEAK_ARENA_TARGET_STATUS_CHANGE, this.onTargetStatusChange);
    this.addEvent(EventEnum.MAP_RESUME, this.onMapResume);
    this.showSeason();
    // The flag covers only the drawing above. A later `reload` calls `showSeason` directly and
    // scrolls to the player's rank again.
    this.ladder.staysInPlace = false;
    // After a fight the page may be ready before the world map. `onMapResume` shows the news then.
    const maps = GameMapManager.Instance;
    // With a `selfLastRank` of 0 the news needn't wait. With 12, a fight has been entered from
    // rank 12, and the news is told here only if the map view exists and isn't paused.
    if (!this.data.selfLastRank || (maps.CurMapView && !maps.isMapPaused())) this.checkAutoPopup(isNew);
  }

  private showSeason(): void {
    const { data, ladder } = this;
    const { countdown, list, notice, hasReports, hasLineUp, tellsHowToQualify } = layoutOf(data);
    this.reportBtn.node.active = !!hasReports;
    this.selectTeamBtn.node.active = !!hasLineUp;
    this.tipNode.active = !!tellsHowToQualify;
    this.showNextRankTip();
    // An earlier countdown is stopped first, as the new status may have none or one that has
    // already ended.
    this.timer.stopTime();
    this.timer.node.active = !!countdown && countdown.end > GameTime.getGameTime();
    if (countdown && this.timer.node.active)
      this.timer.init(countdown.end, TimeFormatType.AUTO_THIRD, countdown.text, undefined, this.showAgain);

    // Hides the items of the previous drawing; the calls below show again those they need. Without
    // this, ranks 4 and below would stay visible when the full ladder gives way to the top three.
    ladder.clear();
    // The last argument allows the glide only if no fight is waiting for its news. After a fight
    // the ladder jumps straight to the player's rank.
    if (list === 'ladder') ladder.showAround(data.targetUserRankDatas, data.selfRank, !data.selfLastRank);
    else if (list === 'all') ladder.showAll(data.targetUserRankDatas);
    else if (list === 'topThree') ladder.showTopThree(data.targetUserRankDatas);
    const texts = { title: languages.common_tip, okTxt: languages.common_confirm, richContent: notice };
    if (notice) void GameViewCtrl.Instance.showConfirmPopup({ ...texts, hideCancel: true, isMask: true });
  }

  private showNextRankTip(): void {
    const { data } = this;
    const tiers = data.isInProgress && data.lastSelfSeasonListed ? data.getSeasonRewards() : [];
    // A smaller rank is better, and the search relies on tiers sorted from best to worst. With
    // tiers ending at 3, 10 and 50, rank 12 finds the one ending at 10 as the next goal, while
    // rank 2 finds none and the tip is hidden.
    const next = tiers.findLast(tier => tier.getRankRange().Max < data.selfRank);
    this.nextRankTipNode.active = !!next;
    if (next) this.nextRankTip.string = Formatter.formatText(languages.peak_arena_next_rank_tip, next.getRankRange().Max);
  }

  // --- news

  private onMapResume(): void {
    // With 0, `refreshView` has already dealt with the news, and a second call would repeat the
    // toasts.
    if (this.data.selfLastRank > 0) this.checkAutoPopup();
  }

  /** Shows an unseen season result, then the news. Without `isNew`, the news appears only after a season result. */
  private checkAutoPopup(isNew = true): void {
    // After a fight the menu, which owns the notice bar, opens later than this page.
    MenuViewManager.Instance.attachNoticeBarTo(this.noticeBarParent);
    const result = this.data.lastSeasonResultData;
    // The news is handed over as a callback, so that its effect and toasts don't start together
    // with the result's pop-up.
    if (result?.lastSeasonID && this.isNewResult(result.lastSeasonID))
      void GameViewCtrl.Instance.showPeakArenaSeasonRewardView(result, () => this.tellChanges());
    else if (isNew) this.tellChanges();
  }

  private tellChanges(): void {
    const { data } = this;
    // The call may come late, from the pop-up's callback. Leaving before `selfLastRank` is cleared
    // keeps the rank change for a later drawing.
    if (!this.isRunning) return;
    // Climbing from 12 to 9 plays the effect on the item of rank 9; falling from 9 to 12 plays
    // nothing. A 0 on either side fails the condition as well.
    if (data.selfRank > 0 && data.selfRank < data.selfLastRank) this.ladder.itemOf(data.selfRank)?.playRankUpEffect();
    data.selfLastRank = 0;
    // The list is cut before the texts are made, so an attack without a text leaves a gap that a
    // third one doesn't fill. Two texts appear at 0 and 0.6 seconds.
    const tips = data.beFightedDatas.slice(0, MAX_ATTACK_TOASTS).flatMap(attack => attack.getTipDesc() || []);
    for (const [i, tip] of tips.entries())
      this.scheduleOnce(() => GameViewCtrl.Instance.showToast(tip, ResourceConst.COMMON_LABEL_TOAST_OUTLINE_ITEM), i * TOAST_GAP);
  }

  private onTargetStatusChange(push: pb.BroadcastPeakArenaTargetStatusChange | undefined): void {
    const target = push?.RoleID && this.data.getTargetUserRankData(push.RoleID);
    if (!target) return;
    // The record is changed before the item is told, because `refreshLock` draws from a record. If
    // no visible item shows this player, the record is still up to date for the next drawing.
    target.fightStatus = push.ChangeType;
    target.beAttackUnlockTime = push.BeAttackUnlockTime;
    this.ladder.itemShowing(push.RoleID)?.refreshLock();
  }

  // --- a challenge

  private async onFightRequest(target: PeakArenaUserRankData): Promise<void> {
    const left = this.data.seasonStatusTime - GameTime.getGameTime();
    // With a `SettleTimeDelta` of 60, a player with 45 left is asked first. With 90 left, or with
    // the time already up, the attack goes ahead without a question.
    const isLate = this.data.isInProgress && left > 0 && left <= this.data.constants.SettleTimeDelta;
    if (!isLate || (await stillWantsToFight())) await this.attack(target);
  }

  protected async startAttack(target: PeakArenaUserRankData): Promise<void> {
    const module = PeakArenaModule.Instance;
    const token = this.getCancelToken();
    const reply = await module.startAttackArenaTarget(target, this.data.freeAttackTimes > 0);
    if (!reply || token.isCancellationRequested) return;
    const code = reply.Head?.Code;
    if (code === 0) {
      // Stored before the fight can change the rank, since `tellChanges` needs the old one for its
      // comparison.
      this.data.selfLastRank = this.data.selfRank;
      return this.enterFight(reply.MapID);
    }
    const text = refusalTexts.get(code);
    if (text) tell(languages[text]);
    // A code without a text is refused silently but still reloads, as the ladder on display may be
    // outdated.
    if (code !== ERR_CODE.ERR_CODE_PEAK_ARENA_CLOSE) void this.reload();
  }

  private async reload(): Promise<void> {
    const token = this.getCancelToken();
    await PeakArenaModule.Instance.initArenaData();
    if (!token.isCancellationRequested) this.showSeason();
  }
}

/**
 * Only the confirming answer counts as yes; whatever else `askPlayer` returns drops the attack.
 */
async function stillWantsToFight(): Promise<boolean> {
  const answers = { okTxt: languages.peak_arena_continue_name, cancelTxt: languages.team_defeat_view_giveup };
  return (
    (await askPlayer({ title: languages.common_tip, richContent: languages.peak_arena_near_settle_tip, ...answers, isMask: true })) === 'ok'
  );
}
