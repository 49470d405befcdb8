import { tween } from '#engine/animation/tween';
import { BaseComponent } from '#framework/base/BaseComponent';
import { services } from '#framework/services';
import { GameUIManager } from '../views/GameUIManager';
import { MapCover } from './MapCover';

/** Seconds between two looks. */
const LOOK = 0.25;
/** Looks in which nobody stood below, after which it is whole again. */
const CLEAR_LOOKS = 4;

/** Stays faint while a hero's face is beneath it, but never while a lesson may point at it. */
export class SeeThrough extends BaseComponent {
  /** Its opacity then. */
  faint = 80;
  private clearLooks = CLEAR_LOOKS;
  private isVeiled = false;
  private isFaint = false;

  override onLoad(): void {
    this.schedule(() => {
      // Pages have such buttons too, and a panel hides the one that opened it.
      if (GameUIManager.Instance.hasShowingView()) return;
      const { left, bottom, width, height } = this.node;
      const hides = MapCover.hidesHero(this.node, { left, right: left + width, bottom, top: bottom + height });
      this.clearLooks = hides ? 0 : this.clearLooks + 1;
      this.choose();
    }, LOOK);
  }
  /** While the list around it is faint as a whole, it needn't be. */
  veil(isVeiled: boolean): void {
    this.isVeiled = isVeiled;
    this.choose();
  }
  private choose(): void {
    const isFaint = this.clearLooks < CLEAR_LOOKS && !this.isVeiled && !services.NoviceModule.isPlayingNovice();
    if (isFaint === this.isFaint) return;
    this.isFaint = isFaint;
    tween(this.node)
      .to(0.2, { opacity: isFaint ? this.faint : 255 })
      .start();
  }
}
