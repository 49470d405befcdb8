/*
 * Draws the level, the count and the bar, with different pictures once enough clips are owned.
 * `playAnimation` first has `setUI` draw the final state, then sets count and bar back to zero and
 * runs both up in the same time.
 */
import { tween } from '#engine/animation/tween';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { Sprite } from '#engine/widgets/sprite';
import { BaseComponent } from '#framework/base/BaseComponent';
import { Utility } from '#framework/util/Utility';
import { playOnce } from '#ui/helpers/animationWaits';
import { teamImagePath } from './heroPictures';

const ROLL_SECONDS = 0.3;

/** Shows a hero's level, and a progress bar of the clips for the next level. */
export class HeroLvProgressBarView extends BaseComponent {
  proVal!: Part<Label>;
  lvlTxt!: Part<Label>;
  pro!: Part<Sprite>;
  lvlImg!: Part<Sprite>;
  effectParent!: Part<Node>;

  setUI(level: number, owned: number, needed: number): void {
    const isFull = owned >= needed;
    this.lvlTxt.string = String(level);
    this.proVal.string = `${owned}/${needed}`;
    // 5 of 20 fills 0.25 of the bar, and 30 of 20 stops at 1. For 0 of 0 the division gives NaN,
    // which `|| 0` turns into an empty bar.
    this.pro.fillRange = Math.min(1, owned / needed || 0);
    void this.setSpriteFrame(this.pro, teamImagePath(isFull ? 'hero_jindu_bg_03' : 'hero_jindu_bg_02'));
    void this.setSpriteFrame(this.lvlImg, teamImagePath(isFull ? 'bth_hero_lv_01' : 'bth_hero_lv_02'));
  }
  resetUI(): void {
    this.setUI(0, 0, 0);
  }
  updateLvProgressEffect(show: boolean): void {
    this.effectParent.active = show;
    if (show) void playOnce(this, this.effectParent, 'Common/Prefabs/Effect/effectHeroLvProgress', { animation: 'HeroLvProgressBar_idle' });
  }
  /** Animates the bar from zero. */
  playAnimation(level: number, owned: number, needed: number): void {
    this.setUI(level, owned, needed);
    // The target of the tween, which has to be read before the bar is emptied.
    const { fillRange } = this.pro;
    this.proVal.string = `0/${needed}`;
    this.pro.fillRange = 0;
    Utility.playRollNumAnimation(this.proVal, `{0}/${needed}`, 0, owned, ROLL_SECONDS, true);
    tween(this.pro).to(ROLL_SECONDS, { fillRange }).start();
  }
}
