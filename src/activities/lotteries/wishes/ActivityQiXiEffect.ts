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
/** Seconds between the slots' highlights and the sparks. */
const SPARK_DELAY = 0.47;
/** Seconds between the sparks and the rewards. */
const REWARD_DELAY = 0.8;
/** Seconds before the rewards if the player has become the leader. */
const LEADER_REWARD_DELAY = 2.4;

/** The sector at an angle in degrees. An angle on a border belongs to the lower sector. */
export function sectorAt(angle: number): number {
  const sector = Math.ceil((angle * SECTORS) / 360 - 0.5);
  return ((sector % SECTORS) + SECTORS) % SECTORS;
}

/** The animations of the wish wheel. */
export class ActivityQiXiEffect extends BaseComponent {
  wheel!: Part<SpinningWheel>;
  normalBonusEffectPb!: Part<RowTemplate>;
  targetNode!: Part<Node>;
  arrow!: Part<ClipAnimation>;
  /** The light that flies from the grand reward to the leader's panel. Then `topOneAnimations` turn the panel over. */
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
   * Plays a draw. Resolves at the moment when the rewards should appear. If the draw has made the player the leader, `leaderCell` is the
   * lucky slot.
   */
  async playEffect(target: number, hitCells: readonly Slot[], leaderCell: Slot | undefined): Promise<void> {
    const isSkipped = this.isSkipAnimationToggle.isOn;
    if (isSkipped) this.wheel.rotatePanelNode.angle = target;
    else await this.turn(target, hitCells, leaderCell);
    if (leaderCell) {
      flash(this.bigRewardSp, 'animation');
      if (!isSkipped) sound('LOTTERY_LIGHT_FLY_IN');
      await pause(this, LEADER_REWARD_DELAY);
    } else if (!isSkipped) await pause(this, REWARD_DELAY);
  }

  private async turn(target: number, hitCells: readonly Slot[], leaderCell: Slot | undefined): Promise<void> {
    sound('LOTTERY_WHEEL_SPIN_02');
    await this.wheel.spin(-1, target, angle => this.angleCheck(angle));
    for (const cell of [...hitCells, leaderCell]) cell?.playAnimation();
    sound('LOTTERY_REWARD_BLING');
    await pause(this, SPARK_DELAY);
    for (const cell of hitCells) {
      spawnEffect(this.normalBonusEffectPb, this.targetNode, cell.bonusItemView.node);
      sound('COMMON_REWARD_UNLOCK');
    }
  }
  /** Lets the pointer tick whenever it enters another sector. */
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
