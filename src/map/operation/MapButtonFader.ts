import { tween } from '#engine/animation/tween';
import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { services } from '#framework/services';
import { GivesWay } from '#ui/helpers/GivesWay';

/** Opacity of a button during fights, so that faces behind it are visible. */
const FAINT_OPACITY = 70;

/** Fades map buttons during fights, since a chest's button may cover fighters. The buttons still work. */
export class MapButtonFader extends GivesWay<boolean> {
  protected state = false;
  private isFight = false;

  override onLoad(): void {
    EventManager.Instance.on(EventEnum.EYES_ON_MAP, this.onEyesOnMap, this);
  }
  override onDestroy(): void {
    EventManager.Instance.off(EventEnum.EYES_ON_MAP, this.onEyesOnMap, this);
  }
  private onEyesOnMap(_isOnMap: boolean, isFight: boolean): void {
    this.isFight = isFight;
    this.check();
  }

  /** Returns true during fights. Always false during the tutorial, which may point at a button. */
  protected findState(): boolean {
    return this.isFight && !services.NoviceModule.isPlayingNovice();
  }
  protected show(isFaint: boolean): void {
    tween(this.node)
      .to(0.2, { opacity: isFaint ? FAINT_OPACITY : 255 })
      .start();
  }
}
