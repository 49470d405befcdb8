import type { Part } from '#engine/parts';
import { services } from '#framework/services';
import { TimeFormatType } from '#framework/text/CommonConst';
import { languages } from '#framework/text/languages';
import { setNodeGray } from '#framework/util/looks';
import { AnalyticsService } from '#platform/analytics/AnalyticsService';
import type { pb } from '#protocol/pb';
import { liftTopBar } from '#ui/helpers/liftTopBar';
import { tell } from '#ui/helpers/tell';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import type { BaseButton } from '#ui/views/BaseButton';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import type { RedDotItemView } from '#ui/widgets/redDots/RedDotItemView';
import type { AnyEventModeModule } from './EventModeModule';
import type { ModeBattleData } from './ModeBattleData';
import type { ModeLevel } from './ModeLevel';
import { ModeLobby } from './ModeLobby';

const isRunning = (type: pb.ACTIVITY_TYPE): boolean => !!services.ActivityModule.Data.getActivityInfoByActivityType(type);

/** The lobby of a timed mode, with a countdown to its end, and buttons for its board and its side activities. */
export abstract class EventLobby<Level extends ModeLevel> extends ModeLobby<Level> {
  /** The buttons of the fund, the tasks and the packs. */
  sideBtns!: Part<BaseButton[]>;
  sideRedDots!: Part<RedDotItemView[]>;

  protected abstract readonly module: AnyEventModeModule;
  /** The arguments of `onShow`. Cleared once the first level is shown. */
  private opening: { page?: pb.ACTIVITY_TYPE } | undefined;

  /** Fetches the mode's state, and returns the level to show. */
  protected abstract fetchLevel(): Promise<Level | undefined>;
  protected abstract showRewards(level: Level): void;

  override onLoad(): void {
    super.onLoad();
    const { type, page, sideDots } = this.module.mode;
    this.module.markSeenToday();
    AnalyticsService.Instance.onShowActivityReport(type, page, 0);
    for (const [tab, button] of this.sideBtns.entries()) {
      button.addClick(() => this.openHub(tab));
      RedDotModule.Instance.bindingWithRedDotItemView(sideDots[tab], this.sideRedDots[tab]);
    }
  }

  /** `page`: a side activity to open at once. */
  override onShow(page?: pb.ACTIVITY_TYPE): void {
    this.opening = { page };
    liftTopBar(this, { currency: this.module.mode.name });
  }
  override async ask(): Promise<void> {
    const token = this.getCancelToken();
    const { sides, type: own } = this.module.mode;
    const level = await this.fetchLevel();
    if (token.isCancellationRequested) return;
    // The mode may have ended during a fight, after which the lobby opens again.
    if (!level) return isRunning(own) ? undefined : this.closeAsOver();
    this.showTime();
    for (const [tab, type] of sides.entries()) this.sideBtns[tab].node.active = isRunning(type);
    this.showLevel(level);
    const { opening } = this;
    this.opening = undefined;
    if (!opening) return;
    const { page } = opening;
    // The tip about a hero would lie over the hub, so it waits for the next visit.
    if (page && sides.includes(page) && isRunning(page)) this.openHub(sides.indexOf(page));
    else this.showDailyHeroTip();
  }

  protected override showLevel(level: Level): void {
    super.showLevel(level);
    const isOver = this.module.Data.isComplete();
    this.showLock(this.lockOf(level));
    if (!isOver) this.fightBtnText.string = languages.common_fight_tittle;
    this.fightCost.init(level.cost, true, 0.5);
    setNodeGray(this.fightNode, isOver);
    this.showRewards(level);
  }

  /** The reason why the fight button is hidden, if it is. After the mode's end it is grey instead, and a tap tells the reason. */
  protected lockOf(level: Level): string | undefined {
    return this.module.Data.isComplete() ? undefined : this.teamLevelLock(level);
  }

  private showTime(): void {
    const { Data } = this.module;
    if (!Data.isComplete())
      this.timeView.init(Data.endTime, TimeFormatType.AUTO_THIRD, languages.common_activity_leave_time, undefined, () =>
        this.onActivityEnd(),
      );
    else if (this.timeView.timeLabel) this.timeView.timeLabel.string = languages.activity_end;
  }

  private closeAsOver(): void {
    tell(languages.activity_end);
    this.close();
  }

  private onActivityEnd(): void {
    services.ActivityModule.removeActivityData(this.module.Data.scheduleID);
    this.close();
  }

  /** The reason why no fight is possible now, if there is one. */
  protected refusal(): string | undefined {
    return this.module.Data.isComplete() ? languages.activity_end : undefined;
  }

  protected mayFight(): boolean {
    const refusal = this.refusal();
    if (refusal) tell(refusal);
    return !refusal && !!this.currentLevelData && (!!this.module.unansweredRun || this.fightCost.isEnough());
  }

  protected override onMapEntered(battle: ModeBattleData): void {
    battle.startBattle();
  }

  private openHub(tab: number): void {
    void GameViewCtrl.Instance[`show${this.module.mode.name}ActivityMainView`](tab);
  }

  protected onRankBtnClick(): void {
    const { type, rankType, page } = this.module.mode.board;
    AnalyticsService.Instance.onClickActivityReport(type, page, 0);
    void GameViewCtrl.Instance.showActivityRankMainView({ rankTypes: [rankType] });
    AnalyticsService.Instance.onShowActivityReport(type, page, 0);
  }
}
