import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { Rewards } from '#items/rewards/RewardManager';
import { gainsOf, type RewardGrid } from '#modes/core/RewardGrid';
import type { RunResult } from '#modes/core/RunResult';
import type { BaseButton } from '#ui/views/BaseButton';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import { currentRun, RunMapManager } from './RunMapManager';

/** The result of a run. Every button leads back to the world map. */
abstract class RunResultView extends BaseUIComponent {
  result!: Part<RunResult>;
  returnBtn!: Part<BaseButton>;

  protected readonly run = currentRun(RunMapManager);
  private isLeaving = false;

  override onLoad(): void {
    this.returnBtn.addClick(() => this.leave());
  }

  protected async leave(then?: () => unknown): Promise<void> {
    if (this.isLeaving) return;
    this.isLeaving = true;
    this.close();
    await this.run?.quitMap();
    then?.();
  }
}

/** Shows the rewards one after the other. */
export function reveal(loot: RewardGrid, rewards: Rewards): void {
  loot.show(gainsOf(rewards), { appear: true, delay: 0.067, disableEquipControl: true, disableRuneControl: true });
}

export abstract class RunWinView extends RunResultView {
  /** The result's value: a time or a score. */
  scoreText!: Part<Label>;
  tittleText!: Part<Label>;
  loot!: Part<RewardGrid>;

  protected async showWin(caption: string, value: string, rewards: Rewards): Promise<void> {
    this.tittleText.string = caption;
    this.scoreText.string = value;
    this.loot.show([]);
    void GameViewCtrl.Instance.closeConfirmPopup();
    if (await this.result.show('win')) reveal(this.loot, rewards);
  }
}

export abstract class RunLoseView extends RunResultView {
  upgradeBtn!: Part<BaseButton>;
  pubBtn!: Part<BaseButton>;
  trainingBtn!: Part<BaseButton>;

  override onLoad(): void {
    super.onLoad();
    const views = GameViewCtrl.Instance;
    this.upgradeBtn.addClick(() => this.leave(() => views.showHeroManagementView()));
    this.pubBtn.addClick(() => this.leave(() => views.showPubMainView()));
    this.trainingBtn.addClick(() => this.leave(() => views.showTrainingGroundView()));
  }

  /** Shows the defeat. Resolves at the moment for the rewards, with false if the view is closed by then. */
  protected showLoss(): Promise<boolean> {
    this.run?.onLossShown();
    return this.result.show('lose');
  }
}
