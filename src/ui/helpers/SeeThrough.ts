import { tween } from '#engine/animation/tween';
import { Component } from '#engine/component';
import { services } from '#framework/services';
import { GameUIManager } from '../views/GameUIManager';
import { MapCover } from './MapCover';

/** Seconds between two looks. */
const PACE = 0.25;
/** Looks in which nobody stood below, after which it is whole again. */
const CLEAR_LOOKS = 4;

/** Stays faint while a hero's face is beneath it, but never while a lesson may point at it. */
export class SeeThrough extends Component {
  /** Its opacity then. */
  faint = 80;
  private wait = 0;
  private clearLooks = CLEAR_LOOKS;
  private isVeiled = false;
  private isFaint = false;

  override update(dt: number): void {
    this.wait -= dt;
    // Pages have such buttons too, and a panel hides the one that opened it.
    if (this.wait > 0 || GameUIManager.Instance.hasShowingView()) return;
    this.wait = PACE;
    const { left, bottom, width, height } = this.node;
    const hides = MapCover.hidesHero(this.node, { left, right: left + width, bottom, top: bottom + height });
    this.clearLooks = hides ? 0 : this.clearLooks + 1;
    this.choose();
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
