/*
 * Adds to the shared tower page the daily rewards, a step of the beginners' guide and the skipping
 * of floors. fight() checks whether a higher floor is on offer, saves the line-up, asks the
 * player, and then either skips or falls back to the ordinary fight. A skip replaces the usual
 * climb with a quick one: the page is hidden, refilled for the new floor behind an effect, and
 * then unlocked and revealed through the shared climb object. The module holds the rewards of
 * skipped floors, so they can also be shown outside that sequence.
 */
import { tween } from '#engine/animation/tween';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import { AudioManager } from '#framework/audio/AudioManager';
import { AudioNames } from '#framework/lists/AudioNames';
import { TimeFormatType } from '#framework/text/CommonConst';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import { openSelectTeamView } from '#framework/util/lineUps';
import type { SelectTeamConfig, SelectTeamResult } from '#heroes/team/lineUp/BaseSelectTeamView';
import { TrialTowerModule } from '#modes/towers/TrialTowerModule';
import { pb } from '#protocol/pb';
import type { NoviceTarget } from '#tasks/core/NoviceTarget';
import { pause, playOnce } from '#ui/helpers/animationWaits';
import { askPlayer } from '#ui/helpers/askPlayer';
import { NoviceStartPoint } from '#ui/menu/NoviceStartPoint';
import type { BaseButton } from '#ui/views/BaseButton';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import { TRIAL_TOWER_FAST_EFFECT_PREFAB_PATH } from '../data/TrialTowerConst';
import { BaseTowerMainView } from './BaseTowerMainView';

export class TrialTowerMainView extends BaseTowerMainView implements NoviceTarget {
  rewardBtn!: Part<BaseButton>;
  /** Holds the effect for skipped floors. */
  fastSpineParent!: Part<Node>;

  protected readonly module = TrialTowerModule.Instance;
  protected readonly rankType = pb.USER_RANK_TYPE.USER_RANK_TYPE_INFTOWER;
  protected readonly couponTime = [TimeFormatType.MMSS, languages.trial_tower_counp_resume_time] as const;

  override onLoad(): void {
    super.onLoad();
    this.rewardBtn.addClick(() => GameViewCtrl.Instance.showTrailTowerDailyRewardView());
    this.module.skippedFloorRewards.showIn(this);
  }

  getNoviceStepNode(point: NoviceStartPoint, step: number): Node | undefined {
    return point === NoviceStartPoint.NoviceGoToTrialTower && step === 3 ? this.fightBtn.node : undefined;
  }

  async noviceStepNodeClickFunction(point: NoviceStartPoint, step: number): Promise<void> {
    // Reuses the node lookup as the test, so the guide can press the button just at the step where
    // it points to it.
    if (this.getNoviceStepNode(point, step)) await this.onFightBtnClick();
  }

  protected chooseFirstTeam(config: SelectTeamConfig): Promise<void> {
    // Passes a shallow copy, so fields set on it by the view don't end up in the caller's object.
    return openSelectTeamView({ ...config });
  }

  /** Starts the fight. If the server lets the player skip floors, offers that first. */
  protected override async fight(team?: SelectTeamResult): Promise<void> {
    const { Data: data } = this.module;
    // At floor 20, an offer of 20 or less, including the 0 set after a refusal, leads straight to
    // the ordinary fight.
    if (data.directFloor <= data.currentFloor) return super.fight(team);
    // The offer depends on the line-up, which was just changed.
    if (await this.whileBlocked(() => this.module.setTowerTeam(team?.attackStartUnits[0]))) return this.fight();
    // Reached when saving the team gave a falsy result. A truthy one starts fight() over without a
    // team, so that the offer is read again.
    const texts = { title: languages.common_tip, okTxt: languages.common_confirm, cancelTxt: languages.common_cancel };
    const content = Formatter.formatText(languages.trial_tower_direct_pass_tip, data.currentFloor, data.directFloor);
    const choice = await askPlayer({ ...texts, content, isMask: true });
    if (choice === 'ok') await this.whileBlocked(() => this.onConfirmDirectPassTower());
    // After a skip, or an answer that is neither ok nor cancel, no fight follows.
    if (choice !== 'cancel') return;
    // Drops the offer, so that the next call of fight() doesn't ask again.
    data.directFloor = 0;
    await super.fight();
  }

  private async onConfirmDirectPassTower(): Promise<void> {
    const { skippedFloorRewards } = this.module;
    const pass = await this.module.directPassTower();
    // The page may have gone while the request ran, so its nodes are touched only after this
    // check.
    if (!pass || !this.isValid) return;
    const floors = this.itemScroll.node;
    const progress = this.progressView.node;
    this.fightBtn.node.active = this.resumeCopupTimerView.node.active = false;
    // Made transparent rather than inactive, so the list and the bar can be filled before they
    // come into view.
    floors.opacity = progress.opacity = 0;
    this.progressView.updateView(pass.to, this.tower);
    // The current floor is drawn as locked, which gives unlockFloor() below something to open. An
    // offset of 0 places the list at that floor at once, without scrolling.
    this.climb.fillList(true, 0);
    AudioManager.Instance.playSoundWithPath(AudioNames.TOWER_MOVE_QUICKLY);
    void playOnce(this, this.fastSpineParent, TRIAL_TOWER_FAST_EFFECT_PREFAB_PATH, { animation: 'idle' });
    // The effect isn't awaited; this pause alone decides when the list reappears.
    await pause(this, 1.8);
    floors.opacity = 255;
    tween(progress).to(0.2, { opacity: 255 }, 'sineOut').start();
    this.refreshCoupon();
    await pause(this, 0.7);
    await this.climb.unlockFloor();
    // If the player was on another tab in the meantime, the rewards were shown there.
    if (skippedFloorRewards.isWaiting) void GameViewCtrl.Instance.showTrialTowerDirectRewardView(pass.from, pass.to, pass.rewards);
    // Runs whether or not the rewards were shown just above, and the reveal goes on without
    // waiting for that view to close.
    skippedFloorRewards.book({ banDisplayView: true });
    await this.climb.revealFloor();
    // revealFloor() leaves the main button alone, so it is brought up to date here, after being
    // hidden at the start of the skip.
    this.showMainButton();
  }
}
