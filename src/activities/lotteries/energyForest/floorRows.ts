/*
 * Shows the rewards of one floor and plays a draw on it. A refresh fills the row with reward cells
 * through a helper that is created once, and then marks them by comparing the floor's index with
 * the player's level. A draw picks a cell by index, runs the light over the cells up to it and
 * resolves on an event of the upper spine. Until the first refresh there are no cells, so marking
 * and playing do nothing.
 */
import type { ClipAnimation } from '#engine/animation/clipAnimation';
import type { SkeletonPlayer } from '#engine/animation/skeletonPlayer';
import { tween } from '#engine/animation/tween';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { RowTemplate } from '#engine/widgets/listRow';
import { setNodeBlack } from '#framework/util/looks';
import { waitTweenComplete } from '#framework/util/waits';
import type { pb } from '#protocol/pb';
import { untilEvent } from '#ui/helpers/animationWaits';
import { ReusedRows } from '#ui/helpers/ReusedRows';
import { GridViewCell } from '#ui/widgets/lists/GridViewCell';
import { flash, placeOver, sound } from '../common/effects';
import { firstOf } from '../common/loots';
import type { EnergyForestLotteryItemView } from './EnergyForestLotteryItemView';
import { EnergyForestLotteryModule, type ForestOutcome } from './EnergyForestLotteryModule';

const LAPS = 3;

/** A reward on a floor. */
export class EnergyForestLotteryFloorInfoBonus extends GridViewCell<pb.EnergyForestReward> {
  bonus!: Part<EnergyForestLotteryItemView>;
  isAdvanceNodes!: Part<readonly Node[]>;
  lowerSp!: Part<SkeletonPlayer>;
  hasClaimNode!: Part<ClipAnimation>;
  isGrand = false;

  override onRefresh({ Loot, IsGrand }: pb.EnergyForestReward): void {
    this.isGrand = IsGrand;
    this.bonus.setPropItemView(firstOf(Loot));
    this.lowerSp.node.active = false;
  }
  /** Darkens the reward if the player has passed its floor. A grand reward is also marked once the player has reached its floor. */
  mark(isReached: boolean, isPassed: boolean): void {
    for (const node of this.isAdvanceNodes) node.active = this.isGrand && isReached;
    this.hasClaimNode.node.active = this.isGrand && isPassed;
    setNodeBlack(this.bonus.node, isPassed);
  }
}

/** A floor below the crown. During a draw, a light runs across its rewards. */
export class EnergyForestLotteryFloorInfoGridViewCell extends GridViewCell<pb.EnergyForestLevel> {
  contentNode!: Part<Node>;
  bonusPb!: Part<RowTemplate>;
  lightAnimation!: Part<ClipAnimation>;
  upSpine!: Part<SkeletonPlayer>;
  private made: ReusedRows<EnergyForestLotteryFloorInfoBonus> | undefined;
  private levelIndex = -1;

  get slots(): readonly EnergyForestLotteryFloorInfoBonus[] {
    return this.made?.shown ?? [];
  }

  override onRefresh({ RewardInfos }: pb.EnergyForestLevel, levelIndex: number): void {
    this.levelIndex = levelIndex;
    this.lightAnimation.node.active = this.upSpine.node.active = false;
    this.made ??= new ReusedRows(this.contentNode, this.bonusPb, EnergyForestLotteryFloorInfoBonus);
    this.made.fill(RewardInfos, (slot, reward) => slot.onRefresh(reward));
    // The cells must be filled first, because mark reads the isGrand that each cell's onRefresh
    // has just stored.
    this.mark();
  }
  mark(): void {
    // curLevel counts from 1 and levelIndex from 0. With curLevel 3, floors 0 and 1 are passed,
    // and floor 2 is reached but not passed.
    const current = EnergyForestLotteryModule.Instance.Data.curLevel - 1;
    for (const slot of this.slots) slot.mark(this.levelIndex <= current, this.levelIndex < current);
  }
  /**
   * Only starts the clip. Its node is active only if mark has found the floor passed, so mark has
   * to run first with the new level.
   */
  playPassed(): void {
    this.slots.find(slot => slot.isGrand)?.hasClaimNode.play();
  }
  playAppear(): void {
    for (const slot of this.slots) slot.bonus.playAppear();
  }

  /** Plays a draw on this floor. Resolves at the moment when the rewards should appear. */
  async playDraw({ targetIndex, isBigReward }: ForestOutcome): Promise<void> {
    const target = this.slots[targetIndex];
    if (!target) return;
    const { lightAnimation: light, upSpine } = this;
    light.node.active = true;
    light.play('Normal');
    // With 4 rewards and target 2 this is 3 * 4 + 2 + 1 = 15 steps. The last has index 14, and 14
    // % 4 = 2, so the run ends on the target.
    if (!EnergyForestLotteryModule.Instance.skipAnim) await this.runLight(LAPS * this.slots.length + targetIndex + 1);
    placeOver(light.node, target.node);
    placeOver(upSpine.node, target.node);
    light.play('Close');
    flash(upSpine, isBigReward ? '2' : '1');
    if (isBigReward) flash(target.lowerSp, '2');
    sound('COMMON_REWARD_UNLOCK');
    await untilEvent(upSpine, 'play');
  }
  private runLight(steps: number): Promise<void> {
    const { node } = this.lightAnimation;
    // The light is moved in this node's coordinates, so the cells' world positions are converted
    // once before the run. playDraw has found a target by then, so places[0] exists.
    const places = this.slots.map(slot => this.node.toLocal(slot.node.worldPosition.x, slot.node.worldPosition.y));
    const run = tween(node);
    node.setPosition(places[0].x, places[0].y);
    for (let step = 0; step < steps; step++)
      run
        .call(() => sound('CHAMBER_LIGHT_ANIMATE'))
        .to(0.01, places[step % places.length])
        .delay(0.1);
    return waitTweenComplete(run);
  }
}
