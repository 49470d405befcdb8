import { tween } from '#engine/animation/tween';
import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { services } from '#framework/services';
import { GivesWay } from '#ui/helpers/GivesWay';

/** Whose face is behind one is still seen. */
const FAINT = 70;

/** Buttons that can still be tapped: a chest appears where a foe has fallen, and others fight on there. */
export class FaintInFight extends GivesWay<boolean> {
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
    this.look();
  }

  /** A lesson may point at one. */
  protected choose(): boolean {
    return this.isFight && !services.NoviceModule.isPlayingNovice();
  }
  protected show(isFaint: boolean): void {
    tween(this.node)
      .to(0.2, { opacity: isFaint ? FAINT : 255 })
      .start();
  }
}
