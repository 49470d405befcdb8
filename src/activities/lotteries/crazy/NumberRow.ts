import type { ClipAnimation } from '#engine/animation/clipAnimation';
import type { SkeletonPlayer } from '#engine/animation/skeletonPlayer';
import { tween } from '#engine/animation/tween';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import { BaseComponent } from '#framework/base/BaseComponent';
import { waitTweenComplete } from '#framework/util/waits';
import { pause } from '#ui/helpers/animationWaits';
import { flash, sound } from '../common/effects';

/** The numbers that can be drawn: floors by which the player moves up or down the tower. */
export const MOVES = [-2, -1, 1, 2, 3] as const;
/** Times that the light crosses the row before it stops. */
const LAPS = 6;

export class CrazyLotteryNumItemView extends BaseComponent {
  layerLabel!: Part<readonly Label[]>;
  selectNode!: Part<Node>;
  normalNode!: Part<Node>;
  numSk!: Part<SkeletonPlayer>;
  floorAnim!: Part<ClipAnimation>;
  value = 0;

  setNum(value: number): void {
    this.value = value;
    for (const label of this.layerLabel) label.string = value > 0 ? `+${value}` : String(value);
  }
  setSelect(isLit: boolean): void {
    this.selectNode.active = isLit;
    this.normalNode.active = !isLit;
  }
  async playHit(): Promise<void> {
    this.setSelect(true);
    flash(this.numSk, 'animation');
    this.floorAnim.play('An_CrazyLotteryNumItemView_Floor_Light');
    sound('COMMON_REWARD_UNLOCK');
    await pause(this, 0.7);
    this.setSelect(false);
  }
}

/** The row of five numbers, with a light that runs across them. */
export class NumberRow extends BaseComponent {
  numItemViews!: Part<readonly CrazyLotteryNumItemView[]>;

  override onLoad(): void {
    for (const [i, cell] of this.numItemViews.entries()) cell.setNum(MOVES[i]);
  }
  /** Runs the light to the cell that shows `move`. Does nothing if there is none. */
  async play(move: number, isSkipped: boolean): Promise<void> {
    const target = this.numItemViews.findIndex(cell => cell.value === move);
    if (target < 0) return;
    if (!isSkipped) await this.runLight(target);
    await this.numItemViews[target].playHit();
  }
  private runLight(target: number): Promise<void> {
    const cells = this.numItemViews;
    let lit = 0;
    const onStep = (progress: number): void => {
      const next = Math.floor((LAPS * cells.length + target) * progress) % cells.length;
      if (next === lit) return;
      cells[lit].setSelect(false);
      cells[next].setSelect(true);
      lit = next;
      sound('CHAMBER_LIGHT_ANIMATE');
    };
    return waitTweenComplete(tween(this.node).to(1.5 + 0.5 * Math.random(), {}, { easing: 'sineOut', onStep }));
  }
}
