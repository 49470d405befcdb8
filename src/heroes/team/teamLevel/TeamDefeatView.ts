/*
 * Shows the team's defeat and passes the player's answer on to the map: a revival or a return
 * home. `isAnswered` ties the steps together: `onShow` clears it, a successful revival sets it
 * before closing, and `onClose` sends the team home if it is still false. The return button and
 * the three shortcuts therefore only need to close the window; the shortcuts open their screen
 * afterwards.
 */
import type { ClipAnimation } from '#engine/animation/clipAnimation';
import type { SkeletonPlayer } from '#engine/animation/skeletonPlayer';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import { AudioManager } from '#framework/audio/AudioManager';
import { EventManager } from '#framework/bus/EventManager';
import { delayCall } from '#framework/clock/GameTime';
import { AudioNames } from '#framework/lists/AudioNames';
import { EventEnum } from '#framework/lists/EventEnum';
import { services } from '#framework/services';
import { languages } from '#framework/text/languages';
import { Utility } from '#framework/util/Utility';
import { goRecruit, goTrain } from '#heroes/team/detail/shortfall';
import { TeamModule } from '#heroes/team/TeamModule';
import { showBubble, showCrest } from '#heroes/team/widgets/motions';
import type { TeamAfterFight } from '#heroes/team/widgets/TeamAfterFight';
import { PropModule } from '#items/props/PropModule';
import { PropConsume } from '#items/records/PropConst';
import { PropUtils } from '#items/records/PropUtils';
import { pb } from '#protocol/pb';
import { untilEvent } from '#ui/helpers/animationWaits';
import { onePress, PressGuard } from '#ui/helpers/onePress';
import { tell } from '#ui/helpers/tell';
import type { BaseButton } from '#ui/views/BaseButton';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    TeamDefeatView: TeamDefeatView;
  }
}

/**
 * Worked out at each call, because the team's data need not exist when the module loads and the
 * gem count can change between showing the window and pressing the button.
 */
const price = (): number => TeamModule.Instance.Data.teamConst.RespawnGemCount;
const canPay = (): boolean => PropModule.Instance.getConsumePropCount(PropConsume.GreedDiamond) >= price();

/**
 * Tells the player that the team has been defeated. The team can be revived on the spot, for gems, or return home. The map stays paused
 * until then.
 */
export class TeamDefeatView extends BaseUIComponent {
  openingClip!: Part<ClipAnimation>;
  spine!: Part<SkeletonPlayer>;
  team!: Part<TeamAfterFight>;
  resurgenceBtn!: Part<BaseButton>;
  priceTxt!: Part<Label>;
  resurgenceTip!: Part<ClipAnimation>;
  returnBtn!: Part<BaseButton>;
  upgradeBtn!: Part<BaseButton>;
  pubBtn!: Part<BaseButton>;
  trainingBtn!: Part<BaseButton>;
  private isAnswered = false;

  override onLoad(): void {
    const guard = new PressGuard();
    // Once an answer stands, `isAnswered || act()` stops before the action. All five buttons share
    // one guard instead of having one each.
    const bind = (pressed: BaseButton, act: () => unknown) => pressed.addClick(onePress(() => this.isAnswered || act(), guard));
    const views = GameViewCtrl.Instance;
    bind(this.resurgenceBtn, () => this.onResurgenceBtnClicked());
    bind(this.returnBtn, () => this.onReturnBtnClicked());
    bind(this.upgradeBtn, () => this.returnThen(() => views.showHeroManagementView()));
    bind(this.pubBtn, () => this.returnThen(goRecruit));
    bind(this.trainingBtn, () => this.returnThen(goTrain));
  }
  override onShow(): void {
    // Needed when the same window is shown again: a flag left at true would disable every button
    // and keep `onClose` from sending the team home.
    this.isAnswered = false;
    this.priceTxt.string = String(price());
    // Only the colour tells that the gems fall short. The button still works, and a press then
    // explains what is missing.
    if (!canPay()) Utility.changeLabelColor(this.priceTxt);
    showCrest(this.spine, 'lose_appear', 'lose_idle');
    this.team.show(true);
    // Not awaited, so the sound and the hiding of the menu do not wait for the opening animation.
    void this.showInSteps();
    AudioManager.Instance.playSoundWithPath(AudioNames.TEAM_BATTLE_FAIL);
    EventManager.Instance.emit(EventEnum.HIDE_MENU_VIEW);

    const boss = services.BattleSettlement.getStartingHeroBossKiller();
    const trigger = pb.ACT_MANUAL_TRIGGER_EVENT.ACT_MANUAL_BOOS_TEAM_KILL_ALL;
    if (boss) void services.ActivityModule.triggerActivity(pb.ACTIVITY_TYPE.ACTIVITY_TYPE_LIMIT_PACKAGE, trigger, [boss.UnitID]);
  }
  /** If the window was closed without a choice, sends the team home. Otherwise, the map would stay paused. */
  override onClose(): void {
    EventManager.Instance.emit(EventEnum.SHOW_MENU_VIEW);
    // After a revival the flag is already true and the map gets no second order. Setting it below
    // makes a revival reply that arrives after closing go unused.
    if (!this.isAnswered) services.GameMapManager.CurMapManager?.teamDefeatBack();
    this.isAnswered = true;
  }

  async onResurgenceBtnClicked(): Promise<void> {
    if (!canPay()) return tell(languages.common_tip_prop_not_enough, PropUtils.getPropName(PropConsume.GreedDiamond));
    await TeamModule.Instance.resurgenceTeam((success, info) => {
      // A failed request leaves the window open for another choice. The reply can also come after
      // the window was closed and the team sent home, and must not act then.
      if (!success || this.isAnswered) return;
      // Has to come before `close`, since `onClose` reads the flag and would otherwise send the
      // revived team home.
      this.isAnswered = true;
      services.GameMapManager.CurMapManager?.onRespawnTeamUnit(info);
      this.close();
    });
  }
  /**
   * Leaves `isAnswered` false, which is what makes `onClose` order the return.
   */
  onReturnBtnClicked(): void {
    this.close();
  }
  private returnThen(open: () => unknown): void {
    this.onReturnBtnClicked();
    // Opened by a delayed call instead of directly, so that closing and the return home are
    // started first.
    delayCall(open, 1);
  }

  private async showInSteps(): Promise<void> {
    // Hidden first, because an earlier showing may have left the tip active.
    this.resurgenceTip.node.active = false;
    this.openingClip.play('TeamDefeatView1_appear');
    // If the wait does not succeed, the tip stays hidden and its bubble is not played.
    if (!(await untilEvent(this.openingClip))) return;
    this.resurgenceTip.node.active = true;
    await showBubble(this.resurgenceTip);
  }
}
