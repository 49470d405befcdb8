import { tween } from '#engine/animation/tween';
import { BaseComponent } from '#framework/base/BaseComponent';
import { EventEnum } from '#framework/lists/EventEnum';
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
  /** Of a menu that is faint as a whole while the player looks at the map. */
  isInMenu = false;
  private clearLooks = CLEAR_LOOKS;
  private isOnMap = false;
  private isFaint = false;

  override onLoad(): void {
    if (this.isInMenu)
      this.addEvent(EventEnum.EYES_ON_MAP, isOnMap => {
        this.isOnMap = isOnMap;
        this.choose();
      });
    this.schedule(() => {
      // Pages have such buttons too, and a panel hides the one that opened it.
      if (GameUIManager.Instance.hasShowingView()) return;
      const { left, bottom, width, height } = this.node;
      const hides = MapCover.hidesHero(this.node, { left, right: left + width, bottom, top: bottom + height });
      this.clearLooks = hides ? 0 : this.clearLooks + 1;
      this.choose();
    }, LOOK);
  }
  private choose(): void {
    const isFaint = this.clearLooks < CLEAR_LOOKS && !this.isOnMap && !services.NoviceModule.isPlayingNovice();
    if (isFaint === this.isFaint) return;
    this.isFaint = isFaint;
    tween(this.node)
      .to(0.2, { opacity: isFaint ? this.faint : 255 })
      .start();
  }
}
