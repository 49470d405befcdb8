/*
 * Shows the result of a won floor and leads on to the next one. The tower's data already describes
 * the next floor, and from it the view decides whether to offer a fight, a box or just a way out.
 * If a fight is possible, a countdown continues without any press. Continuing stores the floor to
 * be fought and closes the view; the close callback does the rest.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import { GameTime } from '#framework/clock/GameTime';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import { formatterTime } from '#framework/text/utilsTexts';
import type { Rewards } from '#items/rewards/RewardManager';
import { gainsOf, type RewardGrid } from '#modes/core/RewardGrid';
import { TrialTowerModule } from '#modes/towers/TrialTowerModule';
import type { BaseButton } from '#ui/views/BaseButton';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import { TRIAL_TOWER_AUTO_NEXT_FLOOR_TIME } from '../data/TrialTowerConst';
import { foughtTower } from '../TowerBattleModule';
import { TowerResultView } from './TowerResultView';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    TrialTowerBattleWinView: TrialTowerBattleWinView;
  }
}

export class TrialTowerBattleWinView extends TowerResultView {
  rewards!: Part<RewardGrid>;
  battleTime!: Part<Label>;
  confirmBtn!: Part<BaseButton>;
  enterNextBtn!: Part<BaseButton>;
  openBoxBtn!: Part<BaseButton>;
  nextFloorTip!: Part<Label>;
  countdown!: Part<Node>;

  /**
   * Whole seconds, lowered by the timer in offerNextStep.
   */
  private secondsLeft = TRIAL_TOWER_AUTO_NEXT_FLOOR_TIME;
  private timer: number | null = null;

  override onLoad(): void {
    // Builds the handler for a button. The flag is stored before the view closes, because the
    // trial tower's map manager reads it in the close callback.
    const choose = (continues: boolean) => (): void => {
      TrialTowerModule.Instance.Isagin = continues;
      if (continues) this.continueClimb();
      else this.close();
    };
    this.confirmBtn.addClick(choose(false));
    this.openBoxBtn.addClick(choose(false));
    this.enterNextBtn.addClick(choose(true));
  }

  override async onShow(floor: number, rewards: Rewards, closeCallback: () => unknown, seconds: number): Promise<void> {
    this.open(floor, closeCallback);
    this.battleTime.string = Formatter.formatText(languages.trial_tower_battle_time, formatterTime(seconds));
    // Doesn't wait for the result animation, so the buttons are set up and the countdown begins
    // while it still plays.
    this.offerNextStep();
    if (await this.result.show('win')) this.rewards.show(gainsOf(rewards), { appear: true, delay: 0.05 });
  }

  override onClose(): void {
    // Stopped before the callback runs. A timer left running would call continueClimb on a closed
    // view and ask for a fight that the player has declined.
    this.timer = GameTime.stopTimer(this.timer);
    super.onClose();
  }

  /** Offers the next floor, which the tower's data already holds. */
  private offerNextStep(): void {
    const tower = foughtTower();
    const next = tower?.currentTowerItemData;
    // False at the top of the tower, without a next floor, or if its cost can't be paid. Then the
    // confirm button alone remains.
    const canClimb = !!next && !tower.isMaxFloor && next.isCostEnough(false, false);
    // A treasure floor or a resting tower can't be fought right away, so the box button takes the
    // place of both others.
    const mustStop = canClimb && (next.isTreasure || tower.isResting);
    const canFight = canClimb && !mustStop;
    this.openBoxBtn.node.active = mustStop;
    this.confirmBtn.node.active = !mustStop;
    this.enterNextBtn.node.active = this.countdown.active = canFight;
    if (!canFight) return;
    this.showSeconds();
    // The first number is shown above, before the timer ticks. Starting from 3, the player sees 3,
    // 2 and 1, and the climb continues on the third tick; 0 is never shown.
    this.timer = GameTime.loopCall(() => (--this.secondsLeft > 0 ? this.showSeconds() : this.continueClimb()), 1);
  }

  private showSeconds(): void {
    this.nextFloorTip.string = Formatter.formatText(languages.trial_tower_next_tower_time_tip, this.secondsLeft);
  }

  /**
   * Reached by the button and by the countdown. The current floor is already the next one, so the
   * hub will find its floor asked for.
   */
  private continueClimb(): void {
    const tower = foughtTower();
    if (tower) tower.autoFightFloor = tower.currentFloor;
    // Popups opened over this view would otherwise remain when it closes by the countdown.
    void GameViewCtrl.Instance.closeTotalTipView();
    void GameViewCtrl.Instance.closeConfirmPopup();
    this.close();
  }
}
