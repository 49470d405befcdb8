/*
 * Places a level's chests along a progress bar and claims them. The lobby calls updateView with
 * the level, which turns targets and progress into shares of one common whole, so that chests and
 * bar line up. A press on a chest claims all that are ready in one request; afterwards only the
 * chest statuses are refreshed, and claimCompleteCall tells the lobby when none is left.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { RowTemplate } from '#engine/widgets/listRow';
import type { ProgressBar } from '#engine/widgets/progressBar';
import { BaseComponent } from '#framework/base/BaseComponent';
import { languages } from '#framework/text/languages';
import { Utils } from '#framework/util/Utils';
import { onePress } from '#ui/helpers/onePress';
import { ReusedRows } from '#ui/helpers/ReusedRows';
import { CommonChestIcon } from '#ui/widgets/props/CommonChestIcon';
import type { DragonNestLevelData } from './DragonNestLevelData';
import { DragonNestModule } from './DragonNestModule';

/** The bar's left end and length, and the height of the chests on it. */
export const stageBar = { left: -251, width: 551, y: -3 };
/**
 * The last chest is drawn larger than the others.
 */
const LAST_SCALE = 1.13;

/** The progress bar of a level, with its chests. */
export class DragonNestPlayProgressView extends BaseComponent {
  content!: Part<Node>;
  progressBar!: Part<ProgressBar>;
  progressItemPrefab!: Part<RowTemplate>;
  tittleText!: Part<Label>;
  /** Called when every chest is opened. */
  claimCompleteCall: (() => void) | undefined;
  private seasonID = 0;
  private chests: ReusedRows<CommonChestIcon> | undefined;
  /**
   * Shared by all chests, since the request isn't for a single chest.
   */
  private readonly claim = onePress(() => this.claimChests());

  updateView(seasonID: number, level: DragonNestLevelData): void {
    const { stageRewardData: stages } = level;
    const isEndless = level.isEndlessLevel();
    // An ordinary level measures in 1/10000 of the dragon's health, the endless one against the
    // highest chest target. That target is 0 without chests, and shareOf then gives 0 instead of
    // dividing by it.
    const whole = isEndless ? stages.getCurrentEndlessMaxDamage() : 10_000;
    const shareOf = (value: number): number => (whole ? value / whole : 0);
    this.seasonID = seasonID;
    this.chests ??= new ReusedRows(this.content, this.progressItemPrefab, CommonChestIcon);
    this.chests.fill(stages.itemData, (chest, { RewardStatus, Loots, Damage, HPPercent }, i) => {
      const target = isEndless ? Utils.convertNumWithKeepCount(Damage) : `${Math.floor(HPPercent / 100)}%`;
      const scale = i === stages.itemData.length - 1 ? LAST_SCALE : 1;
      // A chest at 5000 of 10000 has a share of 0.5 and stands at -251 + 551 * 0.5 = 24.5.
      chest.node.setPosition(stageBar.left + stageBar.width * shareOf(isEndless ? Damage : HPPercent), stageBar.y);
      chest.updateItem(RewardStatus, this.claim, undefined, Loots, true, target);
      chest.setBoxScale(scale, scale);
    });
    const reached = shareOf(isEndless ? stages.currentEndlessDamage : stages.currentStagePercent);
    this.progressBar.progress = reached;
    // Cut to one decimal, not rounded: a share of 0.4567 gives "45.67" and shows 45.6. Capped at
    // 100, because endless damage can go beyond the last chest.
    this.tittleText.string = `${languages.dragon_nest_reward_stage}${
      whole
        ? ` ${Math.min(100 * reached, 100)
            .toFixed(2)
            .slice(0, -1)}`
        : 0
    }%`;
  }

  private async claimChests(): Promise<void> {
    // Season 0, the value before the first updateView, sends no request.
    const stages = this.seasonID ? await DragonNestModule.Instance.getDragonNextStageReward() : undefined;
    if (!stages || !this.isValid) return;
    // Chests are matched by index, so the reply must keep the order in which updateView filled the
    // rows.
    for (const [i, { RewardStatus }] of stages.itemData.entries()) this.chests?.shown[i]?.updateRewardStatus(RewardStatus);
    if (stages.isAllClaimed()) this.claimCompleteCall?.();
  }
}
