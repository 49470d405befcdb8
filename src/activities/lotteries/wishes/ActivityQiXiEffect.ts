import type { ClipAnimation } from '#engine/animation/clipAnimation';
import type { SkeletonPlayer } from '#engine/animation/skeletonPlayer';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { RowTemplate } from '#engine/widgets/listRow';
import { type Toggle, ToggleEvent } from '#engine/widgets/toggle';
import { BaseComponent } from '#framework/base/BaseComponent';
import { pause } from '#ui/helpers/animationWaits';
import { flash, sound, spawnEffect } from '../common/effects';
import type { SpinningWheel } from '../common/SpinningWheel';
import { ActivityQiXiModule } from './ActivityQiXiModule';
import type { ActivityQiXiNormalBonusGridViewCell as Slot } from './wheelSlots';

const SECTORS = 8;
/** Seconds from the highlights to the sparks. */
const GLEAM = 0.47;
/** Seconds from the sparks to the rewards. */
const HOLD = 0.8;
/** Seconds from the sparks to the rewards when the player has become the leader. */
const LEADER_HOLD = 2.4;

/** The sector at an angle in degrees. A border belongs to the sector before it. */
export function sectorAt(angle: number): number {
  const sector = Math.ceil((angle * SECTORS) / 360 - 0.5);
  return ((sector % SECTORS) + SECTORS) % SECTORS;
}

/** The motion of the wish wheel. */
export class ActivityQiXiEffect extends BaseComponent {
  wheel!: Part<SpinningWheel>;
  normalBonusEffectPb!: Part<RowTemplate>;
  targetNode!: Part<Node>;
  arrow!: Part<ClipAnimation>;
  /** Light that flies from the grand reward to the leader's panel, which `topOneAnimations` then turn to the player. */
  bigRewardSp!: Part<SkeletonPlayer>;
  topOneAnimations!: Part<readonly ClipAnimation[]>;
  isSkipAnimationToggle!: Part<Toggle>;
  private curArea = -1;

  override onLoad(): void {
    const module = ActivityQiXiModule.Instance;
    const toggle = this.isSkipAnimationToggle;
    toggle.isOn = module.isSkip;
    toggle.node.on(ToggleEvent, () => (module.isSkip = toggle.isOn));
    this.bigRewardSp.on('TouXiang', this.updateHeadIcon, this);
  }

  /**
   * Plays a draw, and settles at the moment at which the rewards should show. `leaderCell` is the lucky slot if the draw has made the
   * player the leader.
   */
  async playEffect(target: number, hitCells: readonly Slot[], leaderCell: Slot | undefined): Promise<void> {
    const isSkipped = this.isSkipAnimationToggle.isOn;
    if (isSkipped) this.wheel.rotatePanelNode.angle = target;
    else await this.turn(target, hitCells, leaderCell);
    if (leaderCell) {
      flash(this.bigRewardSp, 'animation');
      if (!isSkipped) sound('LOTTERY_LIGHT_FLY_IN');
      await pause(this, LEADER_HOLD);
    } else if (!isSkipped) await pause(this, HOLD);
  }

  private async turn(target: number, hitCells: readonly Slot[], leaderCell: Slot | undefined): Promise<void> {
    sound('LOTTERY_WHEEL_SPIN_02');
    await this.wheel.spin(-1, target, angle => this.angleCheck(angle));
    for (const cell of [...hitCells, leaderCell]) cell?.playAnimation();
    sound('LOTTERY_REWARD_BLING');
    await pause(this, GLEAM);
    for (const cell of hitCells) {
      spawnEffect(this.normalBonusEffectPb, this.targetNode, cell.bonusItemView.node);
      sound('COMMON_REWARD_UNLOCK');
    }
  }
  /** The pointer ticks at every slot that passes. */
  private angleCheck(angle: number): void {
    const area = sectorAt(angle);
    if (area === this.curArea) return;
    this.curArea = area;
    this.arrow.play();
    sound('LOTTERY_POINTER_COLLIDE');
  }
  private updateHeadIcon(): void {
    for (const animation of this.topOneAnimations) animation.play();
  }
}
