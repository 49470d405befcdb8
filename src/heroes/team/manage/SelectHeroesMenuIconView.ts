import type { ClipAnimation } from '#engine/animation/clipAnimation';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import { loopCall, stopTimer } from '#framework/clock/GameTime';
import { ConfigModule } from '#framework/config/ConfigModule';
import { EventEnum } from '#framework/lists/EventEnum';
import { services } from '#framework/services';
import { TeamModule } from '#heroes/team/TeamModule';
import { showBubble } from '#heroes/team/widgets/motions';
import { RedDotEnum } from '#ui/lists/RedDotEnum';
import { ConstMenuIconView } from '#ui/menu/icons/ConstMenuIconView';
import type { MenuItemData } from '#ui/menu/MenuItemData';
import { releaseClickBlocker } from '#ui/popups/clickBlocker';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import type { BaseButton } from '#ui/views/BaseButton';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import { LESS_ZERO_RED_COLOR, WHITE_COLOR } from '#ui/widgets/looks/ColorConst';
import type { RedDotItemView } from '#ui/widgets/redDots/RedDotItemView';

const team = () => TeamModule.Instance.Data;

/** The menu icon that opens the heroes' window, with its red dot. */
export class HeroManageMenuIconView extends ConstMenuIconView {
  override onInit(item: MenuItemData): void {
    super.onInit(item);
    RedDotModule.Instance.bindingWithRedDotItemView(RedDotEnum.RED_DOT_TYPE_HERO_MANAGE, this.redDotItemView);
  }
  override onBtnPreClicked(): void {
    // The story may be pointing at the icon while it blocks other clicks.
    releaseClickBlocker();
    super.onBtnPreClicked();
  }
  override onBtnClicked(): unknown {
    return GameViewCtrl.Instance.showHeroManagementView();
  }
}

/** The icon of the heroes' window with the number of lined-up heroes. While places are free, a reminder appears from time to time. */
export class SelectHeroesMenuIconView extends HeroManageMenuIconView {
  numLabel!: Part<Label>;
  rightNumLabel!: Part<Label>;
  heroLineUpRedDotItemView!: Part<RedDotItemView>;
  /** The reminder that the line-up has free places. */
  notFullLineContent!: Part<Node>;
  notFullTipAnimation!: Part<ClipAnimation>;
  notFullTipBtn!: Part<BaseButton>;

  /** Seconds for which the reminder is visible. */
  private delayDisableTime = 10;
  /** Seconds for which the reminder is hidden before it appears again. */
  private delayReActiveTime = 20;
  /** The id of the main task that has to be completed before the reminder appears. */
  private currentLockMainTaskID = 0;
  private canShowTip = false;
  private isTipShowing = false;
  /** Seconds in the present cycle, in which the reminder appears and disappears once. */
  private currentTime = 0;
  private loopTimer: number | null = null;

  private readonly onLineUpChanged = (): void => {
    this.setNumString(team().StartingMax.Value);
    this.checkCanShowTip();
  };

  override onLoad(): void {
    this.notFullTipBtn.addClick(() => this.onNotFullTipBtnClick());
    team().StartingMax.addListener(this.onLineUpChanged);
    this.addEvent(EventEnum.TEAM_HERO_CHANGED, this.onLineUpChanged);
    this.addEvent(EventEnum.MAIN_TASK_COMPLETE, this.onMainTaskComplete);
    this.addEvent(EventEnum.MAP_PLACE_CHANGED, this.onMapPlaceChanged);
  }
  override onDestroy(): void {
    super.onDestroy();
    team().StartingMax.removeListener(this.onLineUpChanged);
  }
  /** Stops what `onInit` has begun, also if the icon was never shown. */
  override onDetach(): void {
    super.onDetach();
    stopTimer(this.loopTimer);
  }
  override onInit(item: MenuItemData): void {
    // Shows the line-up's red dot only while the icon's own dot is off.
    const { heroLineUpRedDotItemView: lineUpDot } = this;
    this.redDotItemView?.setShowRedDotCallback(isLit => {
      lineUpDot.node.visible = !isLit;
    });
    super.onInit(item);
    RedDotModule.Instance.bindingWithRedDotItemView(RedDotEnum.RED_DOT_TYPE_SELECT_HERO, lineUpDot);
    this.setNumString(team().StartingMax.Value);

    const settings = ConfigModule.getConfigAry('ClientConstConfig')?.[0];
    if (!settings) return;
    this.delayDisableTime = settings.SelectHeroMenuDisableTime || this.delayDisableTime;
    this.delayReActiveTime = settings.SelectHeroMenuReActiveTime || this.delayReActiveTime;
    this.currentLockMainTaskID = settings.ShowNotFullHeroMenuTip;
    if (services.MainTaskModule.isCompleteTaskId(this.currentLockMainTaskID)) this.startReminding();
  }
  override onBtnClicked(): unknown {
    this.onNotFullTipBtnClick();
    return team().isTeamFull() ? super.onBtnClicked() : GameViewCtrl.Instance.showHeroManagementView({ defaultIndex: 1 });
  }

  setNumString(max: number): void {
    const count = team().StartingHeroAry.length;
    this.numLabel.string = String(count);
    this.numLabel.colour = count >= max ? WHITE_COLOR : LESS_ZERO_RED_COLOR;
    this.rightNumLabel.string = String(max);
  }
  checkCanShowTip(): void {
    this.currentTime = 0;
    this.canShowTip = !team().isTeamFull();
  }
  onLoopCall(): void {
    this.currentTime++;
    if (this.canShowTip !== this.isTipShowing) this.controlNotFullTip((this.isTipShowing = this.canShowTip));
    if (this.currentTime >= this.delayDisableTime) this.controlNotFullTip(false);
    if (this.currentTime < this.delayDisableTime + this.delayReActiveTime) return;
    this.isTipShowing = false;
    this.currentTime = 0;
  }
  controlNotFullTip(show: boolean): void {
    if (show && (this.notFullLineContent.active || !TeamModule.Instance.getIsSafePlace())) return;
    this.notFullLineContent.active = show;
    if (show) void showBubble(this.notFullTipAnimation);
  }
  onNotFullTipBtnClick(): void {
    this.currentTime = this.delayDisableTime;
    this.controlNotFullTip(false);
  }
  onMainTaskComplete(taskID: number): void {
    if (this.currentLockMainTaskID > 0 && taskID >= this.currentLockMainTaskID) this.startReminding();
  }
  onMapPlaceChanged(): void {
    if (!TeamModule.Instance.getIsSafePlace()) this.controlNotFullTip(false);
  }

  private startReminding(): void {
    if (this.loopTimer !== null) return;
    this.checkCanShowTip();
    this.loopTimer = loopCall(() => this.onLoopCall(), 1);
  }
}
